/*
 * Renders the section with a mock for `onExpand` to show that it keeps no open state of its own: a
 * press only calls the mock, and the content appears once the caller renders again with
 * `isExpanded`. The second test puts a button into the header and checks which pressable gets each
 * press.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Pressable } from 'react-native';

import { Text } from '../Text';
import { Accordion } from './Accordion';

it('draws its content only while it is open, and leaves opening to the caller', () => {
  const onExpand = jest.fn();
  const section = (isExpanded: boolean) => (
    <Accordion isExpanded={isExpanded} onExpand={onExpand} title="Week of March 9th">
      <Text>Chili</Text>
    </Accordion>
  );
  const { rerender } = render(section(false));
  fireEvent.press(screen.getByRole('button', { name: 'Week of March 9th', expanded: false }));
  expect(onExpand).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Chili')).toBeNull();
  rerender(section(true));
  expect(screen.getByText('Chili')).toBeTruthy();
});

it('leaves the buttons of its header within reach', () => {
  const [onExpand, rate] = [jest.fn(), jest.fn()];
  const faces = <Pressable accessibilityLabel="Happy" accessibilityRole="button" onPress={rate} />;
  render(<Accordion hasControlsInHeader headerContent={faces} isExpanded={false} onExpand={onExpand} />);
  fireEvent.press(screen.getByRole('button', { name: 'Happy' }));
  expect([rate, onExpand].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  // With controls in the header, only the arrow has the button role and an expanded state, so this
  // query finds the arrow.
  fireEvent.press(screen.getByRole('button', { expanded: false }));
  expect(onExpand).toHaveBeenCalledTimes(1);
});
