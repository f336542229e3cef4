/*
 * Covers how `Card` changes from a plain view into a button, which of its styles wins, and what
 * `OutlinedTabSelector` shows and passes on through the card it is built from.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { Text } from '../Text';
import { Card } from './Card';
import { OutlinedTabSelector } from './OutlinedTabSelector';

it('is a button only with an onClick, and a disabled one hears no press', () => {
  const onClick = jest.fn();
  const { rerender } = render(<Card title="Lunch" />);
  expect(screen.queryByRole('button')).toBeNull();
  rerender(<Card disabled onClick={onClick} title="Lunch" />);
  // A disabled card keeps its role and name, so the query still finds it and only the press is
  // dropped.
  fireEvent.press(screen.getByRole('button', { name: 'Lunch' }));
  expect(onClick).not.toHaveBeenCalled();
  rerender(<Card onClick={onClick} title="Lunch" />);
  fireEvent.press(screen.getByRole('button', { name: 'Lunch' }));
  expect(onClick).toHaveBeenCalledTimes(1);
});

it("puts the caller's style after its own, and no title row without a title", () => {
  render(
    <Card isSelected style={{ borderColor: 'green' }} testID="card">
      <Text>Content</Text>
    </Card>,
  );
  // `isSelected` sets a border colour too, so green proves that the caller's style comes later.
  // The width of 1 stays from the base style.
  expect(screen.getByTestId('card')).toHaveStyle({ borderColor: 'green', borderWidth: 1 });
  // The pattern also matches an empty text, so a title row drawn for '' would be counted.
  expect(screen.getAllByText(/.*/)).toHaveLength(1);
});

it('tells screen readers which chip is chosen, and shows its text before the custom component', () => {
  const onClick = jest.fn();
  render(<OutlinedTabSelector customComponent={<Text>+1</Text>} isSelected onClick={onClick} text="Thai" />);
  const chip = screen.getByRole('button', { selected: true });
  expect(screen.getAllByText(/.+/).map(({ props }) => props.children)).toEqual(['Thai', '+1']);
  fireEvent.press(chip);
  expect(onClick).toHaveBeenCalled();
});
