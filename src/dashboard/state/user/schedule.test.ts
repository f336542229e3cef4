import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { makeUser } from '../testing/makers';
import { heldAnswer, refusal, serve } from '../testing/server';
import { makeStore } from '../testing/store';
import { DEFAULT_SCHEDULE } from './scheduleSettings';
import { fetchScheduleSettings, hideSuccessToast, saveScheduleSettings } from './scheduleSlice';
import { selectUserCompanyInfo } from './userSelectors';

const SCHEDULE_9 = '/api/v5/dashboard/user_schedule/9';
const edited = { ...DEFAULT_SCHEDULE, primaryLocationId: 12 };
const saved = {
  id: 9,
  primary_location_id: 12,
  default_product_view: 'refectra',
  work_days: [],
  out_of_office_days: [],
};

function start(mySchedule: number | null) {
  const store = makeStore({ user: makeUser({ mySchedule }) });
  return { store, schedule: () => store.getState().dashboard.myScheduleSettings };
}

test('the first save creates the schedule, the next one changes it', async () => {
  const { schedule, store } = start(null);
  const sent = serve({ 'POST /api/v5/dashboard/user_schedule': saved, [`PUT ${SCHEDULE_9}`]: saved });
  await store.dispatch(fetchScheduleSettings());
  expect(sent).toEqual([]);

  await store.dispatch(saveScheduleSettings({ payload: edited }));
  expect(selectUserCompanyInfo(store.getState())).toMatchObject({
    mySchedule: 9,
    myScheduleCreatedAt: getToday(DATE_FORMATS.YYYYMMDD),
  });
  expect(schedule()).toMatchObject({ data: { id: 9 }, isSaving: false, showToast: true });

  store.dispatch(hideSuccessToast());
  await store.dispatch(saveScheduleSettings({ hideToast: true, payload: schedule().data }));
  expect(schedule().showToast).toBe(false);
  expect(sent.map(({ request }) => request)).toEqual([
    'POST /api/v5/dashboard/user_schedule',
    `PUT ${SCHEDULE_9}`,
  ]);
  expect(sent[0]!.body).toEqual({
    primary_location_id: 12,
    default_product_view: 'refectra',
    work_days: [],
    out_of_office_days: [],
  });
});

test('a schedule that failed to load is never overwritten by the defaults shown for it', async () => {
  const { schedule, store } = start(9);
  const sent = serve({ [`GET ${SCHEDULE_9}`]: refusal(500), [`PUT ${SCHEDULE_9}`]: saved });
  await store.dispatch(fetchScheduleSettings());
  expect(schedule()).toMatchObject({ data: DEFAULT_SCHEDULE, error: expect.stringContaining('500') });
  expect(store.getState().dashboard.APP.errors).toEqual([]);

  const result = await store.dispatch(saveScheduleSettings({ payload: edited }));
  expect(saveScheduleSettings.rejected.match(result)).toBe(true);
  expect(store.getState().dashboard.APP.errors).toHaveLength(1);
  expect(sent).toHaveLength(1);
});

test('a refused save keeps the schedule and tells the user', async () => {
  const { schedule, store } = start(9);
  serve({ [`GET ${SCHEDULE_9}`]: saved, [`PUT ${SCHEDULE_9}`]: refusal(503) });
  await store.dispatch(fetchScheduleSettings());
  await store.dispatch(saveScheduleSettings({ payload: { ...schedule().data, primaryLocationId: 13 } }));
  expect(schedule()).toMatchObject({
    data: { id: 9, primaryLocationId: 12 },
    isSaving: false,
    showToast: false,
  });
  expect(store.getState().dashboard.APP.errors).toMatchObject([{ stack: '503', isBlocker: undefined }]);
});

test('a schedule counts although a newer load of it has failed', async () => {
  const { schedule, store } = start(9);
  const late = heldAnswer();
  const answers = [late.answer, refusal(500)];
  serve({ [`GET ${SCHEDULE_9}`]: () => answers.shift() });
  const load = store.dispatch(fetchScheduleSettings());
  await store.dispatch(fetchScheduleSettings());
  late.send(saved);
  await load;
  expect(schedule().data.id).toBe(9);
});

test('a load that answers after a save brings back nothing old', async () => {
  const { schedule, store } = start(9);
  const late = heldAnswer();
  const answers = [saved, late.answer];
  serve({
    [`GET ${SCHEDULE_9}`]: () => answers.shift(),
    [`PUT ${SCHEDULE_9}`]: { ...saved, primary_location_id: 13 },
  });
  await store.dispatch(fetchScheduleSettings());
  const load = store.dispatch(fetchScheduleSettings());
  await store.dispatch(saveScheduleSettings({ payload: schedule().data }));
  late.send(saved);
  await load;
  expect(schedule()).toMatchObject({ data: { primaryLocationId: 13 }, isLoading: false });
});
