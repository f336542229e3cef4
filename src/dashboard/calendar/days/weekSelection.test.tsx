import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';

import {
  resetCalendarDailyView,
  updateSubsidyRemainingAmount,
} from '@/dashboard/data/calendar/calendarActions';
import { fetchLocationUserMealServices } from '@/dashboard/data/calendar/calendarLoading';
import { answersToArrive, GET_PROFILE, startCalendar } from '@/dashboard/data/testing/calendar';
import { makeService } from '@/dashboard/menu/testing/pages';
import { heldAnswer, refusal } from '@/dashboard/state/testing/server';
import { DEFAULT_SCHEDULE } from '@/dashboard/state/user/scheduleSettings';
import { saveScheduleSettings } from '@/dashboard/state/user/scheduleSlice';
import type { V3Dispatch } from '@/dashboard/state/v3State';
import { openLinkedDay, pickDay } from './chosenDay';
import { followToday } from './followToday';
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
])('a week that comes only when it is asked for again %s', async (_what, date, meanwhile) => {
  const { answers, calendar, start, store } = openStrip({ today: TUESDAY, week: refusal(503) });
  await start();
  act(() => void meanwhile(store.dispatch));
  answers[weekQuery('2024-05-06', '2024-05-12')] = officeDays;
  await act(() => store.dispatch(fetchLocationUserMealServices({ refetch: true })));
  expect(calendar().filters.date).toBe(date);
  expect(calendar().locationUserMealServices).toMatchObject(officeDays);
});

const [WEDNESDAY, FRIDAY, SUNDAY, MONDAY] = ['2024-05-08', '2024-05-10', '2024-05-12', '2024-05-13'];

test.each<[what: string, chosenOn: string, chosen: string, back: string, week: object, date: string]>([
  ['on a Saturday without meals', FRIDAY, FRIDAY, SATURDAY, {}, MONDAY],
  ['on a Saturday with a lunch', FRIDAY, FRIDAY, SATURDAY, { [SATURDAY]: lunch }, SATURDAY],
  [
    'on a Saturday with a lunch elsewhere',
    FRIDAY,
    FRIDAY,
    SATURDAY,
    { [SATURDAY]: { primary_location: ['Lunch'] }, '2024-05-15': lunch },
    '2024-05-15',
  ],
  ['on the Sunday after a lunch', SATURDAY, SATURDAY, SUNDAY, { [SATURDAY]: lunch }, MONDAY],
  ['at a weekend that is not known', FRIDAY, FRIDAY, '2024-05-18', {}, '2024-05-20'],
  ['after a weekend with the Monday', SUNDAY, MONDAY, '2024-05-14', {}, '2024-05-14'],
  ['on the day on which an older one was chosen', FRIDAY, '2024-05-09', FRIDAY, {}, '2024-05-09'],
  ['on the day after that', FRIDAY, '2024-05-09', SATURDAY, {}, MONDAY],
  ['on the day after a later one was chosen', TUESDAY, FRIDAY, WEDNESDAY, {}, WEDNESDAY],
  ['before the next office day', TUESDAY, FRIDAY, WEDNESDAY, officeDays, '2024-05-09'],
  ['in a week whose office days are not known', TUESDAY, FRIDAY, MONDAY, officeDays, '2024-05-15'],
])('whoever returns %s finds the right day', async (_what, chosenOn, chosen, back, week, date) => {
  const { calendar, start, store } = openStrip({ today: chosenOn, week });
  await start((dispatch) => dispatch(pickDay(chosen)));
  jest.setSystemTime(new Date(`${back}T12:00`));
  await act(() => store.dispatch(followToday));
  await act(answersToArrive);
  expect(calendar().filters.date).toBe(date);
});

test('whoever returns on a day at home finds the next office day as it was, without a load', async () => {
  const { calendar, sent, start, store } = openStrip({ today: TUESDAY });
  await start();
  const before = { requests: sent.length, state: calendar() };
  jest.setSystemTime(new Date(`${WEDNESDAY}T12:00`));
  await act(() => store.dispatch(followToday));
  expect({ requests: sent.length, state: calendar() }).toEqual(before);
});

test.each([
  ['another day', MONDAY],
  ['the day on show', FRIDAY],
])('%s that is chosen after the return stays, and takes orders', async (_what, date) => {
  const { calendar, start, store } = openStrip({ today: FRIDAY, week: {} });
  await start((dispatch) => dispatch(pickDay(FRIDAY)));
  jest.setSystemTime(new Date('2024-05-14T12:00'));
  const following = store.dispatch(followToday);
  expect(calendar().isDayOutdated).toBe(true);
  act(() => store.dispatch(pickDay(date)));
  expect(calendar().isDayOutdated).toBe(false);
  await act(() => following);
  expect(calendar().filters.date).toBe(date);
});

test('a refused profile is asked for again every few seconds, once for all calls, until it leads to today', async () => {
  const { answers, calendar, sent, start, store } = openStrip({ today: FRIDAY, week: {} });
  await start((dispatch) => dispatch(pickDay(FRIDAY)));
  jest.useFakeTimers({ now: new Date('2024-05-14T12:00') });
  const profile = answers[GET_PROFILE];
  answers[GET_PROFILE] = refusal(503);
  const before = sent.length;
  await act(() => Promise.all([store.dispatch(followToday), store.dispatch(followToday)]));
  await act(() => jest.advanceTimersByTimeAsync(11_000));
  expect(sent.slice(before).map(({ request }) => request)).toEqual(Array(4).fill(GET_PROFILE));
  expect(calendar()).toMatchObject({ filters: { date: FRIDAY }, isDayOutdated: true });
  answers[GET_PROFILE] = profile;
  await act(() => jest.advanceTimersByTimeAsync(5_000));
  expect(calendar()).toMatchObject({ filters: { date: '2024-05-14' }, isDayOutdated: false });
});

test('an answer that a phone has held back overnight leads to the new today', async () => {
  const { answers, calendar, start, store } = openStrip({ today: TUESDAY, week: {} });
  await start((dispatch) => dispatch(pickDay(FRIDAY)));
  const { answer, send } = heldAnswer();
  const profile = answers[GET_PROFILE];
  answers[GET_PROFILE] = answer;
  jest.setSystemTime(new Date(`${WEDNESDAY}T23:00`));
  const following = store.dispatch(followToday);
  jest.setSystemTime(new Date('2024-05-09T08:00'));
  send(profile);
  await act(() => following);
  expect(calendar().filters.date).toBe('2024-05-09');
});

test.each([
  ['the new today', WEDNESDAY, followToday],
  ['a week that is not known', MONDAY, followToday],
  ['the day of a link', TUESDAY, openLinkedDay(WEDNESDAY)],
])('the old dishes are gone before %s has loaded: an open dialog could order them', async (_to, back, go) => {
  const { calendar, start, store } = openStrip({ today: TUESDAY, week: {} });
  await start((dispatch) => dispatch(pickDay(FRIDAY)));
  store.dispatch(updateSubsidyRemainingAmount([{ ...makeService(), deliveryStatus: {} }]));
  jest.setSystemTime(new Date(`${back}T12:00`));
  await act(async () => store.dispatch(go));
  expect(calendar().mealsServices).toEqual([]);
  await act(answersToArrive);
});

test.each([
  ['before', openLinkedDay(FRIDAY), undefined],
  ['after', undefined, openLinkedDay(FRIDAY)],
])('the day of a link stays that arrives just %s the return', async (_when, before, after) => {
  const { calendar, start, store } = openStrip({ today: FRIDAY, week: {} });
  await start();
  jest.setSystemTime(new Date('2024-05-14T12:00'));
  if (before) act(() => store.dispatch(before));
  const following = store.dispatch(followToday);
  if (after) act(() => store.dispatch(after));
  await act(() => following);
  expect(calendar().filters.date).toBe(FRIDAY);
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

test('a week that was not answered says nothing about its days, and the next one opens none', async () => {
  const { answers, calendar, start } = openStrip({ today: TUESDAY, week: refusal(500) });
  const strip = await start();
  expect(strip.current.isLoading).toBe(false);
  expect(strip.current.locationUserMealServicesForSelectedWeek).toEqual({});
  answers[weekQuery('2024-05-13', '2024-05-19')] = officeDays;
  act(() => strip.current.onNext());
  await act(answersToArrive);
  expect(calendar().filters.date).toBe(TUESDAY);
});
