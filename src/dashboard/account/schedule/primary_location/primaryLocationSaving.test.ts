import { wireProfile } from '@/dashboard/state/testing/makers';
import { refusal, serve } from '@/dashboard/state/testing/server';
import { fetchScheduleSettings } from '@/dashboard/state/user/scheduleSlice';
import { selectMenusViewType } from '@/dashboard/state/user/userSelectors';
import { makeScheduleStore, SCHEDULE, SCHEDULES, wireDay, wireSchedule } from '../testing/schedules';
import { savePrimaryLocation } from './primaryLocationSaving';

const PROFILE = 'GET /api/v5/dashboard/me/';
const weekdays = [2, 3, 4, 5, 6].map((day) => wireDay(day, 13));
const absences = [{ end_date: '2026-04-03', start_date: '2026-04-01' }];

test('somebody without a schedule gets Monday to Friday, and the calendar by schedule', async () => {
  const store = makeScheduleStore({ mySchedule: null });
  const sent = serve({
    [PROFILE]: wireProfile(),
    [`POST ${SCHEDULES}`]: wireSchedule({ primary_location_id: 13 }),
  });
  expect(await store.dispatch(savePrimaryLocation(13))).toBe(true);
  expect(sent[1]?.body).toEqual({
    default_product_view: 'refectra',
    out_of_office_days: [],
    primary_location_id: 13,
    work_days: weekdays,
  });
  expect(selectMenusViewType(store.getState())).toBe('schedule');
  expect(store.getState().dashboard.myScheduleSettings.showToast).toBe(false);
});

/** Somebody whose schedule, if there was one, was loaded at the start. */
async function start(mySchedule: number | null) {
  const store = makeScheduleStore({ mySchedule });
  serve({ [`GET ${SCHEDULE}`]: wireSchedule() });
  await store.dispatch(fetchScheduleSettings());
  return store;
}

test.each([
  [
    'changed keeps its hours, and its days at a former office move',
    9,
    [wireDay(2, 12), wireDay(4, 99, '09:00:00', '17:00:00')],
    [wireDay(2, 12), wireDay(4, 13, '09:00:00', '17:00:00')],
  ],
  ['created without days gets Monday to Friday', null, [], weekdays],
])('a schedule that another device has since %s', async (_, mySchedule, workDays, expected) => {
  const store = await start(mySchedule);
  const schedule = wireSchedule({
    out_of_office_days: absences,
    primary_location_id: 99,
    work_days: workDays,
  });
  const sent = serve({
    [PROFILE]: wireProfile({ my_schedule: 9 }),
    [`GET ${SCHEDULE}`]: schedule,
    [`PUT ${SCHEDULE}`]: schedule,
  });
  await store.dispatch(savePrimaryLocation(13));
  expect(sent[2]?.body).toEqual({ ...schedule, primary_location_id: 13, work_days: expected });
});

test.each([
  ['the profile cannot be loaded', 9, [PROFILE]],
  ['the schedule cannot be loaded', 9, [PROFILE, `GET ${SCHEDULE}`]],
  ['the save is refused', null, [PROFILE, `POST ${SCHEDULES}`]],
])('when %s, an error is shown and nothing else happens', async (_, mySchedule, requests) => {
  const store = await start(mySchedule);
  const sent = serve({
    [PROFILE]: wireProfile({ my_schedule: mySchedule }),
    [requests.at(-1) ?? '']: refusal(500),
  });
  expect(await store.dispatch(savePrimaryLocation(13))).toBe(false);
  expect(sent.map(({ request }) => request)).toEqual(requests);
  expect(store.getState().dashboard.APP.errors).toHaveLength(1);
  expect(selectMenusViewType(store.getState())).toBe('locations');
});
