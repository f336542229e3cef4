/** @jest-environment ./src/core/testing/deviceZoneEnvironment.js */

import { startCalendar } from '@/dashboard/data/testing/calendar';
import { selectIsCalendarDatePast } from './calendarViewSelectors';

declare const setDeviceZone: (zone: string) => void;

afterEach(() => jest.useRealTimers());

// The lunch is served in Los Angeles at noon.
test.each([
  ['Asia/Tokyo', '2024-05-06T17:00:00-07:00', { byPhone: true, byOffice: false }],
  ['Pacific/Honolulu', '2024-05-07T01:00:00-07:00', { byPhone: false, byOffice: true }],
])("a phone in %s takes the office's day once the menus are there", async (zone, now, expected) => {
  setDeviceZone(zone);
  jest.useFakeTimers({ advanceTimers: true, now: new Date(now) });
  const { load, store } = startCalendar();
  const byPhone = selectIsCalendarDatePast(store.getState());
  await load();
  expect({ byPhone, byOffice: selectIsCalendarDatePast(store.getState()) }).toEqual(expected);
});
