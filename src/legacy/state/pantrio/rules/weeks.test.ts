/** @jest-environment ./src/core/testing/deviceZoneEnvironment.js */

import { getWeekRange, timeZoneAwareTime } from '@/core/values/dates';
import { getDateKey, getDayOfWeek, getEndOfWeek, getStartOfWeek, isDateInWeek } from './weeks';

declare const setDeviceZone: (zone: string) => void;

describe.each(['America/Los_Angeles', 'Pacific/Auckland'])('on a phone in %s', (zone) => {
  beforeEach(() => setDeviceZone(zone));

  // America's clocks change on that Sunday.
  test.each([
    ['2026-03-02', 1],
    ['2026-03-08', 0],
  ])('%s lies in the week from March 2 to March 8', (day, weekday) => {
    expect([getStartOfWeek(day), getEndOfWeek(day)].map(getDateKey)).toEqual(['2026-03-02', '2026-03-08']);
    expect(getWeekRange(day)).toEqual({ startDate: '2026-03-02', endDate: '2026-03-08' });
    expect(getDayOfWeek(day)).toBe(weekday);
    expect(isDateInWeek(day, '2026-03-04')).toBe(true);
    expect(isDateInWeek(day, '2026-03-09')).toBe(false);
    expect(isDateInWeek(day, '2026-03-01')).toBe(false);
  });

  test('a time in another zone has the week of that zone', () => {
    const sundayNight = timeZoneAwareTime({
      time: '2026-03-15T23:30:00-04:00',
      timezone: 'America/New_York',
    });
    expect(getStartOfWeek(sundayNight).toDate().toISOString()).toBe('2026-03-09T04:00:00.000Z');
    expect(getEndOfWeek(sundayNight).toDate().toISOString()).toBe('2026-03-16T03:59:59.999Z');
  });
});
