import { fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';

import { Accordion } from './Accordion';
import { Tabs } from './Tabs';
import { Text } from './Text';

const ITEMS = [
  { label: 'Upcoming', value: 'upcoming' },
  { label: 'Past', value: 'past' },
  { label: 'Invoices', value: 'invoices' },
];

it('scrolls towards every pressed tab and reports it, the selected one too', () => {
  const scrollTo = jest.spyOn(ScrollView.prototype, 'scrollTo').mockImplementation();
  const onChange = jest.fn();
  render(<Tabs items={ITEMS} onChange={onChange} selected="upcoming" />);
  expect(screen.getByRole('tab', { name: 'Upcoming', selected: true })).toBeTruthy();
  fireEvent.press(screen.getByRole('tab', { name: 'Upcoming' }));
  fireEvent.press(screen.getByRole('tab', { name: 'Invoices' }));
  expect(onChange.mock.calls).toEqual([['upcoming'], ['invoices']]);
  expect(scrollTo.mock.calls.map(([to]) => to)).toMatchObject([{ x: -60 }, { x: 140 }]);
});

it('draws what an accordion holds only while it is open, and leaves opening to the caller', () => {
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
