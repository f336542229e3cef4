/*
 * Taps the second of two fields twice, closing the picker the first time and choosing a time the
 * second. Android's dialog answers come from a mock of the library's native module, one queued
 * before each tap.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';

import { DateTimePickers } from './dateTimePickers';

const openDialog: jest.Mock = jest.requireMock(
  '@react-native-community/datetimepicker/src/specs/NativeModuleDatePicker',
).default.open;

test('a chosen time reaches the field that was tapped, and closing the picker changes nothing', async () => {
  // Months count from 0: the field holds 10 March and the choice is 12 March, so handing back the
  // old value would fail.
  const [value, timestamp] = [new Date(2026, 2, 10), new Date(2026, 2, 12).getTime()];
  const fields = ['From', 'Until'].map((label) => ({ label, onChange: jest.fn(), text: '', value }));
  render(
    <DateTimePickers fields={fields} fieldStyle={{}} mode="date" renderField={() => null} rowStyle={{}} />,
  );
  const tap = () => act(async () => fireEvent.press(screen.getByRole('button', { name: 'Until' })));

  openDialog.mockResolvedValueOnce({ action: 'dismissedAction' });
  await tap();
  openDialog.mockResolvedValueOnce({ action: 'dateSetAction', timestamp });
  await tap();
  // On iOS the choice arrives as a change event of the wheels.
  if (Platform.OS === 'ios')
    fireEvent(screen.getByTestId('picker-wheels'), 'change', { nativeEvent: { timestamp } });

  expect(fields.map(({ onChange }) => onChange.mock.calls)).toEqual([[], [[timestamp]]]);
});
