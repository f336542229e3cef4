import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';

import {
  resetCalendarDailyView,
  updateSubsidyRemainingAmount,
} from '@/dashboard/data/calendar/calendarActions';
import { fetchLocationUserMealServices } from '@/dashboard/data/calendar/calendarLoading';
import { answersToArrive, startCalendar } from '@/dashboard/data/testing/calendar';
import { makeService } from '@/dashboard/menu/testing/pages';
import { refusal } from '@/dashboard/state/testing/server';
import { DEFAULT_SCHEDULE } from '@/dashboard/state/user/scheduleSettings';
import { saveScheduleSettings } from '@/dashboard/state/user/scheduleSlice';
import type { V3Dispatch } from '@/dashboard/state/v3State';
import { openLinkedDay, pickDay } from './chosenDay';
import { useWeekdaySelectionState } from './useWeekdaySelectionState';

const TUESDAY = '2024-05-07';
const SATURDAY = '2024-05-11';
const lunch = { scheduled_location: ['Lunch'], day_on_schedule: true };
/** Office days are Thursday and, in the week after, Wednesday. */
const officeDays = { '2024-05-09': lunch, '2024-05-15': lunch };

const weekQuery = (monday: string, sunday: string) =>
  `GET /api/v5/dashboard/location_user_meal_services/?start_date=${monday}&end_date=${sunday}&use_user_schedule=true`;

/** The strip of days of a user with a schedule who opens the calendar on that day. */
function openStrip({ today, week = officeDays }: { today: string; week?: unknown }) {
  jest.useFakeTimers({
    doNotFake: ['setTimeout', 'queueMicrotask', 'nextTick', 'setImmediate'],
    now: new Date(`${today}T12:00`),
  });
  const { answers, calendar, sent, store } = startCalendar({
    answers: {
      [weekQuery('2024-05-06', '2024-05-12')]: week,
      [weekQuery('2024-05-13', '2024-05-19')]: week,
    },
    profile: { dash3ViewMenuBy: 'daily_schedule', mySchedule: 5 },
  });
  const schedule = { ...DEFAULT_SCHEDULE, id: 5 };
  store.dispatch(saveScheduleSettings.fulfilled(schedule, 'save', { payload: schedule }));
  store.dispatch(resetCalendarDailyView());
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const start = async (before?: (dispatch: V3Dispatch) => void) => {
    before?.(store.dispatch);
    const { result } = renderHook(() => useWeekdaySelectionState({ isActive: true }), { wrapper });
    await act(answersToArrive);
    return result;
  };
  return { answers, calendar, sent, start, store };
}

afterEach(() => jest.useRealTimers());

test.each<
  [
    what: string,
    today: string,
    before: ((dispatch: V3Dispatch) => void) | undefined,
    date: string,
    days: string[],
  ]
>([
  ['the first office day from today on', TUESDAY, undefined, '2024-05-09', ['2024-05-06', '2024-05-10']],
  ['past a weekend', SATURDAY, undefined, '2024-05-15', ['2024-05-13', '2024-05-17']],
  [
    'a link',
    TUESDAY,
    (dispatch) => dispatch(openLinkedDay('2024-05-14')),
    '2024-05-14',
    ['2024-05-13', '2024-05-17'],
  ],
  [
    'a link to a weekend',
    TUESDAY,
    (dispatch) => dispatch(openLinkedDay(SATURDAY)),
    SATURDAY,
    ['2024-05-06', '2024-05-12'],
  ],
  [
    'a link to no day',
    TUESDAY,
    (dispatch) => dispatch(openLinkedDay('2024-02-31')),
    '2024-05-09',
    ['2024-05-06', '2024-05-10'],
  ],
  [
    'a day that was picked',
    TUESDAY,
    (dispatch) => dispatch(pickDay('2024-05-08')),
    '2024-05-08',
    ['2024-05-06', '2024-05-10'],
  ],
  [
    'today, when it was tapped',
    TUESDAY,
    (dispatch) => dispatch(pickDay(TUESDAY)),
    TUESDAY,
    ['2024-05-06', '2024-05-10'],
  ],
])('opens on %s', async (_what, today, before, date, [first, last]) => {
  const { calendar, start } = openStrip({ today });
  const strip = await start(before);
  expect(calendar().filters.date).toBe(date);
  expect(strip.current.selectedDate).toBe(date);
  expect(strip.current.daysInCurrentWeek.at(0)).toBe(first);
  expect(strip.current.daysInCurrentWeek.at(-1)).toBe(last);
});

test.each<[what: string, date: string, meanwhile: (dispatch: V3Dispatch) => unknown]>([
  ['opens the first office day', '2024-05-09', () => undefined],
  ['leaves a day that was tapped meanwhile', '2024-05-08', (dispatch) => dispatch(pickDay('2024-05-08'))],
  [
    'leaves today, when somebody may be ordering',
    TUESDAY,
    (dispatch) => dispatch(updateSubsidyRemainingAmount([{ ...makeService(), deliveryStatus: {} }])),
  ],
])('a week that loads only at the second attempt %s', async (_what, date, meanwhile) => {
  const { answers, calendar, start, store } = openStrip({ today: TUESDAY, week: refusal(503) });
  await start();
  act(() => void meanwhile(store.dispatch));
  answers[weekQuery('2024-05-06', '2024-05-12')] = officeDays;
  await act(() => store.dispatch(fetchLocationUserMealServices({ refetch: true })));
  expect(calendar().filters.date).toBe(date);
  expect(calendar().locationUserMealServices).toMatchObject(officeDays);
});

test('the old dishes are gone before the day of a link has loaded: an open dialog could order them', async () => {
  const { calendar, start, store } = openStrip({ today: TUESDAY, week: {} });
  await start((dispatch) => dispatch(pickDay('2024-05-10')));
  store.dispatch(updateSubsidyRemainingAmount([{ ...makeService(), deliveryStatus: {} }]));
  await act(async () => store.dispatch(openLinkedDay('2024-05-08')));
  expect(calendar().mealsServices).toEqual([]);
  await act(answersToArrive);
});

test('asks once for a week, and the arrows change only the week on show', async () => {
  const { calendar, sent, start } = openStrip({ today: TUESDAY, week: {} });
  const strip = await start();
  expect(sent).toHaveLength(1);
  act(() => strip.current.onNext());
  expect(strip.current.isLoading).toBe(true);
  await act(answersToArrive);
  expect(strip.current).toMatchObject({ currentWeek: '05/13', isLoading: false, selectedDate: TUESDAY });
  expect(calendar().filters.date).toBe(TUESDAY);
  act(() => strip.current.onDateChange(TUESDAY));
  expect(strip.current.currentWeek).toBe('05/06');
  await act(answersToArrive);
});

test("a week that failed to load shows nothing about its days, and the next one doesn't change the selected day", async () => {
  const { answers, calendar, start } = openStrip({ today: TUESDAY, week: refusal(500) });
  const strip = await start();
  expect(strip.current.isLoading).toBe(false);
  expect(strip.current.locationUserMealServicesForSelectedWeek).toEqual({});
  answers[weekQuery('2024-05-13', '2024-05-19')] = officeDays;
  act(() => strip.current.onNext());
  await act(answersToArrive);
  expect(calendar().filters.date).toBe(TUESDAY);
});
