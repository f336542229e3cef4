import { fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';

import { Tabs } from './Tabs';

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
  fireEvent(screen.getByRole('tab', { name: 'Invoices' }), 'layout', { nativeEvent: { layout: { x: 380 } } });
  fireEvent.press(screen.getByRole('tab', { name: 'Upcoming' }));
  fireEvent.press(screen.getByRole('tab', { name: 'Invoices' }));
  expect(onChange.mock.calls).toEqual([['upcoming'], ['invoices']]);
  expect(scrollTo.mock.calls.map(([to]) => to)).toMatchObject([{ x: 0 }, { x: 320 }]);
});

it('starts with the selected tab in sight', () => {
  const scrollTo = jest.spyOn(ScrollView.prototype, 'scrollTo').mockImplementation();
  render(<Tabs items={ITEMS} onChange={jest.fn()} selected="invoices" />);
  fireEvent(screen.getByRole('tab', { name: 'Invoices' }), 'layout', { nativeEvent: { layout: { x: 380 } } });
  expect(scrollTo.mock.lastCall).toMatchObject([{ animated: false, x: 320 }]);
});
