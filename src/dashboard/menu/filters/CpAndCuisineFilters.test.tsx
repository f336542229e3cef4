import { NavigationRouteContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { PAGE_NAME } from '@/core/navigation/navigation';
import { selectCalendarFilter } from '@/dashboard/data/calendar/calendarSelectors';
import { selectMealDetailsFilters } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { GET_MENUS, startCalendar } from '@/dashboard/data/testing/calendar';
import { wireLocationEntry, wireMeal, wireService } from '@/dashboard/data/testing/wire';
import { makeLocation } from '@/dashboard/state/testing/dishes';
import { setCalendarFilter } from '@/dashboard/state/user/calendarActions';
import { makePages, makeService } from '../testing/pages';
import { CpAndCuisineFilters } from './CpAndCuisineFilters';

const mockTrack = jest.fn();
jest.mock('@/dashboard/common/useTrackAnalytics', () => ({ useTrackAnalytics: () => mockTrack }));

const partners = (count: number) =>
  Array.from({ length: count }, (_, index) => ({
    id: index + 10,
    isFavorite: false,
    name: `Partner ${index + 10}`,
  }));

function show(store: ReturnType<typeof makePages>, page: string = PAGE_NAME.calendar) {
  render(
    <Provider store={store}>
      <NavigationRouteContext value={{ key: 'page', name: page }}>
        <CpAndCuisineFilters />
      </NavigationRouteContext>
    </Provider>,
  );
}

test("offers the day's partners once it has loaded, and only those of the chosen location", async () => {
  const meals = partners(2).map((vendor) => wireMeal({ id: vendor.id, vendor }));
  const { load, store } = startCalendar({
    answers: { [GET_MENUS]: [wireLocationEntry(wireService({ meals }))] },
  });
  show(store);
  expect(screen.getByTestId('quick-filters-loading')).toBeOnTheScreen();
  await act(load);
  fireEvent.press(screen.getByText('Partner 11'));
  expect(selectCalendarFilter(store.getState()).quickFilter).toEqual({ type: 'cp', value: '11-false' });
  expect(mockTrack).not.toHaveBeenCalled();

  act(() => void store.dispatch(setCalendarFilter(['selectedLocation', 34])));
  expect(screen.queryByText('Partner 11')).toBeNull();
});

test('a choice is removed when a reload brings the menus of another office', async () => {
  const menusOf = (vendors: object[]) => [
    wireLocationEntry(wireService({ meals: vendors.map((vendor, id) => wireMeal({ id, vendor })) })),
  ];
  const { answers, calendar, load, store } = startCalendar({
    answers: { [GET_MENUS]: menusOf(partners(4).slice(0, 3)) },
  });
  await load();
  show(store);
  fireEvent.press(screen.getByText('Partner 11'));
  answers[GET_MENUS] = menusOf(partners(4).slice(1));
  await act(load);
  expect(calendar().filters.quickFilter.value).toBe('11-false');
  answers[GET_MENUS] = menusOf(partners(4).slice(2));
  await act(load);
  expect(calendar().filters.quickFilter).toEqual({ type: null, value: 'All' });
});

test.each([
  ['stays at an office that offers it', [11, 12], '11-false'],
  ['goes at one that lacks it', [12, 13], 'All'],
  ['goes where it would be the only one, which has no "All" beside it', [11], 'All'],
  ['goes where the menus name no partner', [null], 'All'],
  ['waits while there is nothing to choose from', [], '11-false'],
])('a choice %s', async (_, ids, value) => {
  const office = (location_id: number, served: (number | null)[]) => {
    const meals = served.map((partner) => {
      const vendor = partners(4).find(({ id }) => id === partner) ?? null;
      return wireMeal({ id: location_id + Number(partner), vendor });
    });
    return wireLocationEntry(wireService({ location_id, meals }));
  };
  const { calendar, load, store } = startCalendar({
    answers: { [GET_MENUS]: [office(12, [10, 11]), office(34, ids)] },
    profile: { assignedLocations: [12, 34].map((locationId) => makeLocation({ locationId })) },
  });
  await load();
  store.dispatch(setCalendarFilter(['selectedLocation', 12]));
  show(store);
  fireEvent.press(screen.getByText('Partner 11'));
  act(() => void store.dispatch(setCalendarFilter(['selectedLocation', 34])));
  expect(calendar().filters.quickFilter.value).toBe(value);
});

test('on the meal details page it sets that filter and reports the tap, also for a pill far down the row', () => {
  const store = makePages({ service: makeService({ mealVendors: partners(30) }) });
  show(store, PAGE_NAME.mealDetails);
  expect(screen.queryByText('Partner 39')).toBeNull();
  fireEvent.scroll(screen.getByText('All'));
  fireEvent.press(screen.getByText('Partner 39'));
  expect(selectMealDetailsFilters(store.getState()).quickFilter.value).toBe('39-false');
  expect(selectCalendarFilter(store.getState()).quickFilter.type).toBeNull();
  expect(mockTrack).toHaveBeenCalledWith('app3_mealdetails_quickfilter_click', { filter_category: 'cp' });
});
