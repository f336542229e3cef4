import { refusal, serve } from '@/dashboard/state/testing/server';
import { selectMenusViewType } from '@/dashboard/state/user/userSelectors';
import { makeScheduleStore, SCHEDULE, SCHEDULES, wireDay, wireSchedule } from '../testing/schedules';
import { savePrimaryLocation } from './primaryLocationSaving';

const weekdays = [2, 3, 4, 5, 6].map((day) => wireDay(day, 13));
const absences = [{ end_date: '2026-04-03', start_date: '2026-04-01' }];

test('somebody without a schedule gets Monday to Friday, and the calendar by schedule', async () => {
  const store = makeScheduleStore({ mySchedule: null });
  const sent = serve({ [`POST ${SCHEDULES}`]: wireSchedule({ primary_location_id: 13 }) });
  expect(await store.dispatch(savePrimaryLocation(13))).toBe(true);
  expect(sent[0]?.body).toEqual({
    default_product_view: 'refectra',
    out_of_office_days: [],
    primary_location_id: 13,
    work_days: weekdays,
  });
  expect(selectMenusViewType(store.getState())).toBe('schedule');
  expect(store.getState().dashboard.myScheduleSettings.showToast).toBe(false);
});

test.each([
  [
    'keeps its hours, and its days at a former office move',
    [wireDay(2, 12), wireDay(4, 99, '09:00:00', '17:00:00')],
    [wireDay(2, 12), wireDay(4, 13, '09:00:00', '17:00:00')],
  ],
  ['without days gets Monday to Friday', [], weekdays],
])('a schedule, loaded now if the start could not, %s', async (_, stored, expected) => {
  const store = makeScheduleStore({ mySchedule: 9 });
  const schedule = wireSchedule({ out_of_office_days: absences, primary_location_id: 99, work_days: stored });
  const sent = serve({ [`GET ${SCHEDULE}`]: schedule, [`PUT ${SCHEDULE}`]: schedule });
  await store.dispatch(savePrimaryLocation(13));
  expect(sent[1]?.body).toEqual({ ...schedule, primary_location_id: 13, work_days: expected });
});

test.each([
  ['the save is refused', null, `POST ${SCHEDULES}`],
  ['the schedule cannot be loaded', 9, `GET ${SCHEDULE}`],
])('when %s, that is told and nothing else happens', async (_, mySchedule, request) => {
  const store = makeScheduleStore({ mySchedule });
  const sent = serve({ [request]: refusal(500) });
  expect(await store.dispatch(savePrimaryLocation(13))).toBe(false);
  expect(sent).toMatchObject([{ request }]);
  expect(store.getState().dashboard.APP.errors).toHaveLength(1);
  expect(selectMenusViewType(store.getState())).toBe('locations');
});
