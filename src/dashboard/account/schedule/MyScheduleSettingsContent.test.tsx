import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { loadWeeklyCalendar } from '@/dashboard/data/calendar/weeklyViewCalendarSlice';
import { wireProfile } from '@/dashboard/state/testing/makers';
import { heldAnswer, noNetwork, refusal, serve } from '@/dashboard/state/testing/server';
import { fetchScheduleSettings } from '@/dashboard/state/user/scheduleSlice';
import { markOutdated } from '@/platform/absence';
import { nervousThumb } from '@/ui/testing/nervousThumb';
import { MyScheduleSettingsContent } from './MyScheduleSettingsContent';
import { makeScheduleStore, SCHEDULE, SCHEDULES, wireDay, wireSchedule } from './testing/schedules';

jest.mock('@react-native-community/datetimepicker', () => 'DateTimePicker');

type Store = ReturnType<typeof makeScheduleStore>;

const button = (name: string | RegExp) => screen.getAllByRole('button', { name }).at(-1)!;
const press = (name: string | RegExp) => fireEvent.press(button(name));
const drawerSave = () => screen.getAllByRole('button', { name: 'Save' })[0]!;
/** Also looks for hidden elements, because a closing drawer is hidden some time before it is removed. */
const untilGone = (text: string) =>
  waitFor(() => expect(screen.queryByText(text, { includeHiddenElements: true })).not.toBeOnTheScreen());
const day = (fromToday: number) => getToday().add(fromToday, 'day');
const wireDate = (fromToday: number) => day(fromToday).format(DATE_FORMATS.YYYYMMDD);

function draw(store: Store) {
  render(
    <Provider store={store}>
      <MyScheduleSettingsContent />
    </Provider>,
  );
}

async function open(
  stored: object | null,
  answers = {},
  store = makeScheduleStore({ mySchedule: stored && 9 }),
) {
  const sent = serve({
    [`GET ${SCHEDULE}`]: stored && wireSchedule(stored),
    [`POST ${SCHEDULES}`]: wireSchedule(),
    [`PUT ${SCHEDULE}`]: wireSchedule(),
    ...answers,
  });
  draw(store);
  await screen.findByText('Your Primary Location');
  const save = async () => {
    press('Save');
    await screen.findByText('Thank you for the update!');
    return sent.find(({ body }) => body)?.body;
  };
  return { save, sent, store };
}

async function chooseLocation(picker: RegExp, name: string) {
  press(picker);
  fireEvent.press(screen.getByLabelText(name));
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Close' })).not.toBeOnTheScreen());
}

function turnWheels(field: string, to: Date) {
  press(field);
  fireEvent(screen.getByTestId('picker-wheels'), 'valueChange', { nativeEvent: { timestamp: to.getTime() } });
}

const at = (hours: number, minutes = 0) => new Date(2026, 4, 5, hours, minutes);

test('the first location brings Monday to Friday, and Sunday comes last', async () => {
  const { save } = await open(null);
  expect(screen.queryByText('Days in Office')).not.toBeOnTheScreen();
  expect(screen.queryByText('Set Default Calendar View')).not.toBeOnTheScreen();
  expect(button('Save')).toBeDisabled();
  await chooseLocation(/^Primary location/, 'Mill');
  ['Su, Sunday', 'Sa, Saturday', 'W, Wednesday'].forEach(press);
  expect(await save()).toMatchObject({
    primary_location_id: 13,
    work_days: [2, 3, 5, 6, 7, 1].map((weekday) => wireDay(weekday, 13)),
  });
});

test.each([
  ['days without a primary location', { primary_location_id: null }, [wireDay(2, 12)]],
  ['a day without a place', { work_days: [wireDay(2, null)] }, [wireDay(2, 12)]],
  ['neither', { primary_location_id: null, work_days: [wireDay(2, null)] }, [wireDay(2, 13)]],
  ['a primary location without days', { work_days: [] }, []],
])('a stored schedule with %s gets no other days', async (_, stored, days) => {
  const { save } = await open(stored);
  await chooseLocation(/^Primary location/, 'Mill');
  expect(await save()).toMatchObject({ work_days: days });
});

test('only a change can be saved, and only when every day is at one of the offices', async () => {
  await open({ work_days: [wireDay(1, 12), wireDay(2, 12)] });
  await chooseLocation(/^Location on Monday/, 'Mill');
  expect(button('Save')).toBeEnabled();
  await chooseLocation(/^Location on Monday/, 'Harbour Office');
  expect(button('Save')).toBeDisabled();
  screen.unmount();

  await open({ work_days: [wireDay(2, 99)] });
  press('F, Friday');
  expect(button('Save')).toBeDisabled();
  await chooseLocation(/^Location on Monday: Select Location/, 'Mill');
  expect(button('Save')).toBeEnabled();
});

test('choosing one time fills in the other, the end must be later, and "Cancel" drops the choice', async () => {
  const { save } = await open({});
  press('Hours on Monday: All day');
  press('All Day');
  expect(drawerSave()).toBeDisabled();
  turnWheels('Time Off', at(9));
  expect(button('Time In')).toHaveAccessibilityValue({ text: '12:00 AM' });
  turnWheels('Time In', at(9));
  expect(screen.getByText('End time must be after start time.')).toBeOnTheScreen();
  expect(drawerSave()).toBeDisabled();
  press('Cancel');
  await untilGone('Update Time in Office');

  press('Hours on Monday: All day');
  turnWheels('Time In', at(13, 5));
  fireEvent.press(drawerSave());
  await untilGone('Update Time in Office');
  expect(screen.getByText('01:05 PM - 11:59 PM')).toBeOnTheScreen();
  expect(await save()).toMatchObject({ work_days: [wireDay(2, 12, '13:05:00', '23:59:00')] });
});

test('"All Day" saves no times, also for a day that had one', async () => {
  const { save } = await open({ work_days: [wireDay(2, 12, '09:00:00')] });
  press('Hours on Monday: All day');
  fireEvent.press(drawerSave());
  await untilGone('Update Time in Office');
  expect(await save()).toMatchObject({ work_days: [wireDay(2, 12)] });
});

test('an absence may not touch another, and a double tap removes only one', async () => {
  const range = (start: number, end: number) => ({ end_date: wireDate(end), start_date: wireDate(start) });
  const { save } = await open({ out_of_office_days: [range(-9, -9), range(5, 7)] });
  const tap = nervousThumb();
  tap(() => press(`Remove ${day(-9).format(DATE_FORMATS.MMDDYYYY)}`));
  tap(() => press(/^Remove/));

  press('Select Out Of Office Days');
  const isFree = (start: number, end: number) => {
    turnWheels('Start Date', day(start).toDate());
    turnWheels('End Date', day(end).toDate());
    return screen.queryByText('Date is already selected') === null;
  };
  expect([isFree(1, 4), isFree(1, 5), isFree(6, 6), isFree(7, 9), isFree(4, 9)]).toEqual([
    true,
    false,
    false,
    false,
    false,
  ]);
  expect(drawerSave()).toBeDisabled();
  turnWheels('Start Date', day(2).toDate());
  fireEvent.press(drawerSave());
  await untilGone('Add Out Of Office Dates');
  expect(await save()).toMatchObject({ out_of_office_days: [range(5, 7), range(2, 2)] });
});

test('a failed load says so, leaves the calendar its schedule, and can be repeated', async () => {
  const store = makeScheduleStore({ mySchedule: 9 });
  const answers = [wireSchedule(), refusal(500), wireSchedule()];
  serve({ [`GET ${SCHEDULE}`]: () => answers.shift() });
  await store.dispatch(fetchScheduleSettings());
  draw(store);
  await screen.findByText('Something went wrong');
  expect(store.getState().dashboard.myScheduleSettings.data.id).toBe(9);
  press('Refresh');
  await screen.findByText('Monday');
});

test('a page that was opened without a network loads by itself afterwards', async () => {
  const answers = [noNetwork, wireSchedule()];
  serve({
    [`GET ${SCHEDULE}`]: () => answers.shift(),
    'GET /api/v5/dashboard/me/': wireProfile({ my_schedule: 9 }),
  });
  draw(makeScheduleStore({ mySchedule: 9 }));
  await screen.findByText('Something went wrong');
  await act(async () => markOutdated());
  await screen.findByText('Monday');
});

test('a double tap saves once; a failure keeps the edits and reloads nothing', async () => {
  const held = heldAnswer();
  const { sent, store } = await open({}, { [`PUT ${SCHEDULE}`]: held.answer });
  press('F, Friday');
  const save = button('Save');
  await act(async () => [save, save].forEach((target) => fireEvent.press(target)));
  await act(async () => held.send(refusal(500)));
  await waitFor(() => expect(button('Save')).toBeEnabled());
  expect(screen.getByText('Friday')).toBeOnTheScreen();
  expect(sent.map(({ request }) => request)).toEqual([`GET ${SCHEDULE}`, `PUT ${SCHEDULE}`]);
  expect(store.getState().dashboard.APP.errors).toMatchObject([{ isBlocker: undefined }]);
});

test('an edit stays on a schedule that was changed elsewhere meanwhile', async () => {
  const answers = [wireSchedule(), wireSchedule({ primary_location_id: 13 })];
  const { save } = await open({}, { [`GET ${SCHEDULE}`]: () => answers.shift() });
  press('F, Friday');
  await act(async () => markOutdated());
  await screen.findByRole('button', { name: /^Primary location.*Mill/ });
  expect(await save()).toMatchObject({
    primary_location_id: 13,
    work_days: [wireDay(2, 12), wireDay(6, 12)],
  });
});

test('a first schedule that was stored without an answer can be changed after the outage', async () => {
  const { save } = await open(null, {
    [`GET ${SCHEDULE}`]: wireSchedule(),
    'GET /api/v5/dashboard/me/': wireProfile({ my_schedule: 9 }),
  });
  await act(async () => markOutdated());
  await screen.findByText('Monday');
  press('F, Friday');
  expect(await save()).toMatchObject({ id: 9, work_days: [wireDay(2, 12), wireDay(6, 12)] });
});

test('a save shows only its own outcome, whatever the one before it showed', async () => {
  const answers = [refusal(500), wireSchedule(), refusal(500)];
  const { save, store } = await open({}, { [`PUT ${SCHEDULE}`]: () => answers.shift() });
  const getToasts = () => store.getState().dashboard.APP.errors.filter(({ isBlocker }) => !isBlocker);
  const saveInVain = async () => {
    press('F, Friday');
    await act(async () => press('Save'));
    await waitFor(() => expect(getToasts()).toHaveLength(1));
    await waitFor(() => expect(button('Save')).toBeEnabled());
  };
  await saveInVain();
  await save();
  expect(getToasts()).toEqual([]);
  await saveInVain();
  expect(screen.queryByText('Thank you for the update!')).not.toBeOnTheScreen();
});

test('a save reloads the weekly calendar, and its toast disappears with the screen', async () => {
  const store = makeScheduleStore({ dash3ViewMenuBy: 'weekly_schedule', mySchedule: 9 });
  const before = serve({});
  await store.dispatch(
    loadWeeklyCalendar({ endDate: wireDate(6), startDate: wireDate(0), useUserSchedule: true }),
  );
  const { save, sent } = await open({}, {}, store);
  press('F, Friday');
  await save();
  await waitFor(() => expect(sent.slice(2)).toEqual(before));
  expect(screen.queryByText('Friday')).not.toBeOnTheScreen();
  screen.unmount();
  expect(store.getState().dashboard.myScheduleSettings.showToast).toBe(false);
});
