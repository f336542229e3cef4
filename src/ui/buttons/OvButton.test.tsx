import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';

import { colors } from '../theme/theme';
import { OvButton } from './OvButton';

const getLook = () => StyleSheet.flatten(screen.getByRole('button').props.style);

it('calls its caller on a press, and tells what it is', () => {
  const onClick = jest.fn();
  render(<OvButton label="Save" onClick={onClick} variant="primary" />);
  fireEvent.press(screen.getByRole('button', { name: 'Save', disabled: false, busy: false }));
  expect(onClick).toHaveBeenCalledTimes(1);
});

it('ignores presses while disabled, in the background its caller gave it', () => {
  const onClick = jest.fn();
  render(
    <OvButton
      disabled
      label="Save"
      onClick={onClick}
      style={{ backgroundColor: 'gold' }}
      variant="primary"
    />,
  );
  fireEvent.press(screen.getByRole('button', { name: 'Save', disabled: true }));
  expect(onClick).not.toHaveBeenCalled();
  expect(getLook()).toMatchObject({ backgroundColor: 'gold', opacity: 0.8 });
});

it('shows that it is busy in place of the label, and still takes presses', () => {
  const onClick = jest.fn();
  render(<OvButton isLoading label="Save" onClick={onClick} variant="primary" />);
  expect(screen.queryByText('Save')).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'Save', busy: true }));
  expect(onClick).toHaveBeenCalledTimes(1);
});

it('keeps its colours while it waits for an answer, although it takes no presses', () => {
  render(<OvButton disabled isLoading label="Save" variant="primary" />);
  screen.getByRole('button', { name: 'Save', busy: true, disabled: true });
  expect(getLook()).toMatchObject({ backgroundColor: colors.primary.p500, opacity: 1 });
});

it('is a bare button without a variant that it knows', () => {
  render(<OvButton label="Upcoming" variant="tab" />);
  expect(getLook()).not.toHaveProperty('backgroundColor');
  expect(getLook()).not.toHaveProperty('borderWidth');
  expect(StyleSheet.flatten(screen.getByText('Upcoming').props.style)).toMatchObject({
    color: colors.secondary.s900,
    fontFamily: 'Metric-Regular',
    fontSize: 14,
  });
});

it.each([
  [undefined, colors.secondary.s900],
  ['gold', 'gold'],
])('draws the outline in the colour %s', (borderColor, drawn) => {
  render(<OvButton borderColor={borderColor} label="Cancel" variant="outline" />);
  expect(getLook()).toMatchObject({ borderColor: drawn, borderWidth: 1 });
});
