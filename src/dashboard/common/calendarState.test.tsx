import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';

import { resetCalendarDailyView } from '@/dashboard/data/calendar/calendarActions';
import { fetchLocationUserMealServices } from '@/dashboard/data/calendar/calendarLoading';
import { answersToArrive, DATE, GET_MENUS, GET_WEEK, startCalendar } from '@/dashboard/data/testing/calendar';
import { makeLocation } from '@/dashboard/state/testing/dishes';
import { heldAnswer, refusal } from '@/dashboard/state/testing/server';
import { getCalendarDisplayText } from './useCalendarFiltersState';
import { useCalendarState } from './useCalendarState';
import { useLocationMealServicesState, useMyLocationsViewState } from './useDailyViewState';

test.each([
  ['2024-05-08', 'May 2024'],
  ['2024-01-31', 'January - February 2024'],
  ['2025-01-01', 'December 2024 - January 2025'],
])('the week of %s is headed %s', (date, expected) => {
  expect(getCalendarDisplayText(date)).toBe(expected);
});

const week = { startDate: '2024-05-06', endDate: '2024-05-12', locationId: '12', useUserSchedule: false };

type Start = Parameters<typeof startCalendar>[0];

/** Loads the day as the calendar's body does, and the week as the strip of days does. */
async function openDay(start: Start) {
  const calendar = startCalendar(start);
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={calendar.store}>{children}</Provider>
  );
  const { result } = renderHook(
    () => {
      const { isLoading } = useCalendarState();
      return { isLoading, ...useMyLocationsViewState(), list: useLocationMealServicesState(12) };
    },
    { wrapper },
  );
  await act(async () => {
    void calendar.store.dispatch(fetchLocationUserMealServices(week));
    await answersToArrive();
  });
  return { ...calendar, result };
}

test.each([
  ['served', { [GET_WEEK]: { [DATE]: { 12: ['Lunch'] } } }, true, false],
  // The menus have loaded, whatever the week says.
  ['left out of the week, but served', { [GET_WEEK]: {} }, true, false],
  ['left out of the week', { [GET_MENUS]: [], [GET_WEEK]: {} }, false, true],
  ['of a week that failed', { [GET_MENUS]: [], [GET_WEEK]: refusal(500) }, true, true],
])('a day that is %s', async (_, answers, hasServices, isListEmpty) => {
  const { result } = await openDay({ answers });
  expect(result.current).toMatchObject({
    doesDayHaveMealServices: hasServices,
    list: { isLoading: false, isMealServicesEmpty: isListEmpty },
  });
});

test('an empty list says nothing before the week has answered', async () => {
  const { answer, send } = heldAnswer();
  const { result } = await openDay({ answers: { [GET_MENUS]: [], [GET_WEEK]: answer } });
  expect(result.current.list).toMatchObject({ isLoading: true, isMealServicesEmpty: false });
  await act(async () => {
    send({});
    await answersToArrive();
  });
  expect(result.current.doesDayHaveMealServices).toBe(false);
});

test('resetting the calendar loads the day again, even if nothing else has changed', async () => {
  const { calendar, sent, store } = await openDay({});
  const countLoads = () => sent.filter(({ request }) => request === GET_MENUS).length;
  expect(countLoads()).toBe(1);
  await act(async () => {
    store.dispatch(resetCalendarDailyView({ doNotClearDate: true }));
    await answersToArrive();
  });
  expect(countLoads()).toBe(2);
  expect(calendar()).toMatchObject({ isLoading: false, loadedDate: DATE });
});

test('the weekly view chooses the primary location before it loads', async () => {
  const locations = [makeLocation({ locationId: 11, isPrimaryLocation: false }), makeLocation()];
  const { sent } = await openDay({
    profile: { assignedLocations: locations, dash3ViewMenuBy: 'weekly_locations' },
  });
  const weekly = sent.map(({ request }) => request).filter((request) => request.includes('weekly_'));
  expect(weekly).toHaveLength(2);
  expect(weekly.every((request) => request.includes('location_id=12&'))).toBe(true);
  expect(sent.some(({ request }) => request === GET_MENUS)).toBe(false);
});
