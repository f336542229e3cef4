import { act, screen } from '@testing-library/react-native';

import { navigationRef } from '@/core/navigation/navigation';
import { GET_UPCOMING, getPast, goBack, press, settle, showOrders } from './testing/showOrders';

const mockTrack = jest.fn();
jest.mock('@/dashboard/common/useTrackAnalytics', () => ({ useTrackAnalytics: () => mockTrack }));

const answers = { [GET_UPCOMING]: [], [getPast('2024-05', 31)]: [] };
const tab = (name: string) => screen.getByRole('tab', { name });

test('a link’s sub-tab is shown once and silently; one that is picked is reported and stays', async () => {
  const { requests } = await showOrders(answers, 'past');
  expect(screen.getByText("You don't have orders for this month.")).toBeOnTheScreen();
  expect(requests(GET_UPCOMING)).toHaveLength(0);

  await press('Past', 'tab');
  await press('Upcoming', 'tab');
  expect(mockTrack.mock.calls).toEqual([['app3_orders_upcoming_click']]);
  const service = { date: '2024-05-07', locationId: 12, mealType: 'Lunch', time: '12:00:00' };
  act(() => navigationRef.navigate('Meal Details', service));
  await goBack();
  expect(screen.getByText('No upcoming orders')).toBeOnTheScreen();
});

test.each([
  ['past', 'Past'],
  ['receipts', 'Upcoming'],
])('a link to "%s" while the tab is open shows %s', async (name, shown) => {
  await showOrders(answers);
  act(() => navigationRef.navigate('Orders', { tab: name }));
  await settle();
  expect(tab(shown)).toBeSelected();
  expect(navigationRef.getCurrentRoute()?.params).toEqual({});
});
