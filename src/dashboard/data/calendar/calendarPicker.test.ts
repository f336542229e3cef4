import { makeLocation } from '@/dashboard/state/testing/dishes';
import { heldAnswer, refusal } from '@/dashboard/state/testing/server';
import { setCalendarFilter } from '@/dashboard/state/user/calendarActions';
import { startCalendar } from '../testing/calendar';
import { fetchCalendarMealServiceData, selectCalendarPicker } from './calendarPickerSlice';

const request = (month: string, locations: string) =>
  `GET /api/v5/dashboard/location_user_meal_services/?start_date=${month}-01&end_date=${month}-28${locations}&use_user_schedule=false`;
const ask = (month: string) =>
  fetchCalendarMealServiceData({ startDate: `${month}-01`, endDate: `${month}-28` });

test.each([
  ['All', '&location_id=12,34'],
  [34, '&location_id=34'],
  [null, ''],
] as const)('with the location %s the picker asks for%s', async (location, locations) => {
  const profile = { assignedLocations: [makeLocation(), makeLocation({ locationId: 34 })] };
  const { sent, store } = startCalendar({ profile });
  store.dispatch(setCalendarFilter(['selectedLocation', location]));
  await store.dispatch(ask('2024-05'));
  expect(sent.map((one) => one.request)).toEqual([request('2024-05', locations)]);
});

test('an answer or failure for a month that the picker has left changes nothing', async () => {
  const [late, failed] = [heldAnswer(), heldAnswer()];
  const june = { '2024-06-03': { 12: ['Lunch'] } };
  const { store } = startCalendar({
    answers: {
      [request('2024-04', '')]: late.answer,
      [request('2024-05', '')]: failed.answer,
      [request('2024-06', '')]: june,
    },
  });
  await store.dispatch(ask('2024-03'));
  expect(selectCalendarPicker(store.getState()).error).toContain('404');
  const older = [store.dispatch(ask('2024-04')), store.dispatch(ask('2024-05'))];
  await store.dispatch(ask('2024-06'));
  late.send({ '2024-04-01': { 12: ['Lunch'] } });
  failed.send(refusal(500));
  await Promise.all(older);
  expect(selectCalendarPicker(store.getState())).toMatchObject({ data: june, error: null, isLoading: false });
});
