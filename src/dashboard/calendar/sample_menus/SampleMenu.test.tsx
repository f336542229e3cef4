import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { navigate } from '@/core/navigation/navigation';
import { resetCalendarDailyView } from '@/dashboard/data/calendar/calendarActions';
import { makeLocation } from '@/dashboard/state/testing/dishes';
import { makeUser } from '@/dashboard/state/testing/makers';
import { serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { updateViewByMenus } from '@/dashboard/state/user/userSlice';
import { SampleMenu } from './SampleMenu';

jest.mock('@/core/navigation/navigation', () => ({
  ...jest.requireActual<object>('@/core/navigation/navigation'),
  navigate: jest.fn(),
}));

const GET_SAMPLES = 'GET /api/v5/dashboard/sample_menus';

const sample = (id: number, menu_name: string, company_id: number, location_id: number) => ({
  id,
  company_id,
  location_id,
  menu_name,
  cp_name: 'Green Fork',
  meal_type: 'Dinner',
  // Monday evening there, and already Tuesday nearly everywhere else.
  time: '2024-05-07T07:30:00Z',
  timezone: 'Pacific/Honolulu',
});
const samples = [sample(1, 'Tapas', 9, 20), sample(2, 'Mezze', 3, 13), sample(3, 'Luau', 3, 12)];

jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
const answersToArrive = () => jest.advanceTimersByTimeAsync(100);

async function openCalendar(isCompanyAdmin = true) {
  const sent = serve({ [GET_SAMPLES]: samples, 'PATCH /api/v5/dashboard/me/': {} });
  const assignedLocations = [
    makeLocation({
      companyId: 9,
      companyName: 'Birch',
      isCompanyAdmin,
      locationId: 20,
      locationName: 'Barn',
    }),
    makeLocation({ companyName: 'Acme', locationId: 11, locationName: 'Annex' }),
    makeLocation({ companyName: 'Acme' }),
    makeLocation({ companyName: 'Acme', locationId: 13, locationName: 'Hill Office' }),
  ];
  const store = makeStore({ user: makeUser({ assignedLocations }) });
  render(
    <Provider store={store}>
      <SampleMenu />
    </Provider>,
  );
  await act(answersToArrive);
  return { loads: () => sent.filter(({ request }) => request === GET_SAMPLES).length, store };
}

const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
const menus = () => screen.getAllByText(/^(Tapas|Mezze|Luau)$/).map(({ props }) => props.children);

test('nothing is asked for somebody who administers no location', async () => {
  const { loads } = await openCalendar(false);
  expect(loads()).toBe(0);
  expect(screen.toJSON()).toBeNull();
});

test('the banner comes back, with one load, after a change of view', async () => {
  const { loads, store } = await openCalendar();
  act(() => {
    store.dispatch(resetCalendarDailyView());
    void store.dispatch(updateViewByMenus({ dash3ViewMenuBy: 'weekly_locations' }));
  });
  expect(await screen.findByText('You have 3 sample menus awaiting review:')).toBeOnTheScreen();
  expect(loads()).toBe(2);
});

test('each opening starts at the company with the lowest id, at its first location with samples', async () => {
  await openCalendar();
  press('View sample menus');
  expect(menus()).toEqual(['Luau']);
  press('Hill Office');
  expect(menus()).toEqual(['Mezze']);
  press('Company: Acme');
  press('Birch');
  expect(menus()).toEqual(['Tapas']);
  press('Close');
  press('View sample menus');
  expect(menus()).toEqual(['Luau']);
});

test('a menu is listed under its local date, and opens with that date', async () => {
  await openCalendar();
  press('View sample menus');
  expect(screen.getByRole('header', { name: 'Mon, 05/06' })).toBeOnTheScreen();
  press(/^View Luau/);
  expect(screen.queryByText('Luau')).toBeNull();
  expect(navigate).toHaveBeenCalledWith('Meal Details', {
    date: '2024-05-06',
    locationId: 12,
    mealType: 'Dinner',
    previousScreenName: 'calendar',
    time: '21:30:00',
  });
});
