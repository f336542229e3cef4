import { fireEvent, render, screen } from '@testing-library/react-native';

import { OvCheckbox } from './OvCheckbox';
import { OvSwitch } from './OvSwitch';
import { ToggleSwitch } from './ToggleSwitch';

const items = [
  { id: 0, label: 'Rating' },
  { id: 1, label: 'Ordering' },
];

it('a press on the toggle asks its caller once, and the caller selects', () => {
  const toggleSwitch = jest.fn();
  render(<ToggleSwitch selectedItem={0} switchItemsData={items} toggleSwitch={toggleSwitch} />);
  fireEvent.press(screen.getByRole('button', { name: /: Rating selected$/ }));
  expect(toggleSwitch).toHaveBeenCalledTimes(1);
  screen.getByRole('button', { name: /: Rating selected$/ });
  screen.rerender(<ToggleSwitch selectedItem={1} switchItemsData={items} toggleSwitch={toggleSwitch} />);
  screen.getByRole('button', { name: /: Ordering selected$/ });
});

it.each([
  [true, [[false]]],
  [false, [[true]]],
])('a switch and a checkbox that are %s report the opposite', (isOn, reports) => {
  const [toggleSwitch, onValueChange] = [jest.fn(), jest.fn()];
  render(<OvSwitch isEnabled={isOn} toggleSwitch={toggleSwitch} />);
  fireEvent.press(screen.getByRole('switch', { checked: isOn }));
  render(<OvCheckbox label="Thai" onValueChange={onValueChange} value={isOn} />);
  fireEvent.press(screen.getByText('Thai'));
  fireEvent.press(screen.getByRole('checkbox', { name: 'Thai', checked: isOn }));
  expect(toggleSwitch.mock.calls).toEqual(reports);
  expect(onValueChange.mock.calls).toEqual(reports);
});

it('a disabled switch stays as it is', () => {
  const toggleSwitch = jest.fn();
  render(<OvSwitch disabled isEnabled toggleSwitch={toggleSwitch} />);
  fireEvent.press(screen.getByRole('switch', { checked: true, disabled: true }));
  expect(toggleSwitch).not.toHaveBeenCalled();
});
