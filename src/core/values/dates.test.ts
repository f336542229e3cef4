/** @jest-environment ./src/core/testing/deviceZoneEnvironment.js */

import {
  addMonth,
  addWeeks,
  DATE_FORMATS,
  formatDate,
  formatDateWithTimezone,
  formatTime,
  getAllDatesInTheRange,
  getAllDaysInTheWeek,
  getDateValueOrToday,
  getIsoMonthStartAndEnd,
  getMonthYearFromDate,
  getMonthYears,
  getNextISOWeek,
  getTimeAgo,
  getToday,
  getWeekEnd,
  getWeekStart,
  isBeforeToday,
  isDateAWeekend,
  isDateWithinRange,
  isDaySameOrAfter,
  isDaySameOrBefore,
  isSameDay,
  isToday,
  subtractMonth,
  TIME_FORMATS,
  timeDuration,
  timeZoneAwareTime,
  toDateObject,
} from './dates';

declare const setDeviceZone: (zone: string) => void;

const DATA = DATE_FORMATS.YYYYMMDD;
const LOS_ANGELES = 'America/Los_Angeles';

afterEach(() => jest.useRealTimers());

const setNow = (instant: string) => jest.useFakeTimers({ now: new Date(instant) });

// Far west, clock changes at different times, a half-hour offset, far east; in Beirut a summer day starts at 1:00.
describe.each(['America/Los_Angeles', 'America/New_York', 'Asia/Beirut', 'Asia/Kolkata', 'Pacific/Auckland'])(
  'on a device in %s',
  (deviceZone) => {
    beforeAll(() => setDeviceZone(deviceZone));
    afterAll(() => setDeviceZone('UTC'));

    it('keeps a calendar day the same day, whatever is done with it', () => {
      const days = getAllDatesInTheRange({ startDate: '2024-03-01', endDate: '2024-11-30', format: DATA });
      expect(days).toHaveLength(275);
      for (const day of days) {
        expect(formatDate(day, DATA)).toBe(day);
        expect(getDateValueOrToday(day).format(DATA)).toBe(day);
        expect(formatDate(toDateObject(day), DATA)).toBe(day);
        expect(formatDateWithTimezone({ date: day, format: DATA, timezoneValue: LOS_ANGELES })).toBe(day);
        expect(timeZoneAwareTime({ time: day, timezone: 'Asia/Tokyo' }).format(DATA)).toBe(day);
      }
    });

    it('steps by calendar days and weeks while the clocks change', () => {
      let value = getDateValueOrToday('2024-03-01');
      const seen = [value.format(DATA)];
      while (seen.length < 275) seen.push((value = value.add(1, 'day')).format(DATA));
      expect(seen.at(-1)).toBe('2024-11-30');
      expect(new Set(seen).size).toBe(275);
      expect(addWeeks('2024-03-04', 36).diff('2024-03-04', 'days')).toBe(252);
    });

    it('shows a meal on the day and at the time of its location', () => {
      const meal = { date: '2024-05-07T02:30:00Z', timezoneValue: LOS_ANGELES };
      expect(formatDateWithTimezone({ ...meal, format: DATA })).toBe('2024-05-06');
      expect(formatDateWithTimezone({ ...meal, format: TIME_FORMATS.HHMMSS })).toBe('19:30:00');
      const value = timeZoneAwareTime({ time: meal.date, timezone: LOS_ANGELES });
      expect(value.day()).toBe(1);
      expect(value.isSame('2024-05-06', 'day')).toBe(true);
    });

    it('takes today from the device, or from the zone that is asked for', () => {
      setNow('2024-05-07T05:00:00Z');
      const today = { 'America/Los_Angeles': '2024-05-06' }[deviceZone] ?? '2024-05-07';
      expect(getToday(DATA)).toBe(today);
      expect(isToday(today)).toBe(true);
      expect(isBeforeToday(today)).toBe(false);
      expect(isBeforeToday('2024-05-05')).toBe(true);
      expect(isToday('2024-05-06', LOS_ANGELES)).toBe(true);
      expect(isToday('2024-05-07T05:30:00Z', 'Europe/Berlin')).toBe(true);
      expect(isBeforeToday('2024-05-06T21:00:00Z', 'Europe/Berlin')).toBe(true);
      // A meal of this evening, while it is already tomorrow on some devices.
      expect(
        timeZoneAwareTime({ time: '2024-05-07T01:00:00Z', timezone: LOS_ANGELES }).isBefore(
          getToday(),
          'day',
        ),
      ).toBe(false);
    });

    it.each([
      ['2024-05-12', '2024-05-06', '2024-05-12'],
      ['2024-05-13', '2024-05-13', '2024-05-19'],
      ['2024-03-10', '2024-03-04', '2024-03-10'],
    ])('puts %s into the week from %s to %s', (day, monday, sunday) => {
      const week = getAllDaysInTheWeek(day).map((value) => value.format(DATA));
      expect(week).toEqual(getAllDatesInTheRange({ startDate: monday, endDate: sunday, format: DATA }));
      expect(getWeekStart(day).format(DATA)).toBe(monday);
      expect(getWeekEnd(day).format(DATA)).toBe(sunday);
      expect(getNextISOWeek(day).startDate).toBe(addWeeks(monday, 1).format(DATA));
    });

    it.each([
      ['2024-06-15', '2024-05-27', '2024-06-30', 5],
      ['2024-09-01', '2024-08-26', '2024-10-06', 6],
      ['2024-03-31', '2024-02-26', '2024-03-31', 5],
    ])('covers the month of %s with the weeks from %s to %s', (day, startDate, endDate, numOfWeeks) => {
      expect(getIsoMonthStartAndEnd(day)).toEqual({ startDate, endDate, numOfWeeks });
    });

    it('describes a month by its own first and last day', () => {
      expect(getMonthYearFromDate('2024-02-29')).toEqual({
        month: 2,
        year: 2024,
        label: 'February 2024',
        value: '2024-02',
        startDate: '2024-02-01',
        endDate: '2024-02-29',
      });
    });
  },
);

it.each([
  [DATE_FORMATS.MMDD, '03/05'],
  [DATE_FORMATS.MDD, '3/05'],
  [DATE_FORMATS.MMDDYY, '03/05/24'],
  [DATE_FORMATS.MMMDo, 'Mar 5th'],
  [DATE_FORMATS.MMMMDO, 'March 5th'],
  [DATE_FORMATS.MMMDDYYYY, 'Mar 05, 2024'],
  [DATE_FORMATS.ddddMMDD, 'Tuesday, 03/05'],
  [`${DATE_FORMATS.MMDD}, ${TIME_FORMATS.hhmmA}`, '03/05, 12:07 AM'],
  [TIME_FORMATS.hmmA, '12:07 AM'],
  ['[Rated:] M/D/YY', 'Rated: 3/5/24'],
  ['dddd, MMMM D - h:mma', 'Tuesday, March 5 - 12:07am'],
])('writes "%s" as "%s"', (format, text) => {
  expect(formatDateWithTimezone({ date: '2024-03-05T00:07:00Z', format, timezoneValue: 'UTC' })).toBe(text);
});

it('ends the days of a month as they are spoken', () => {
  const days = getAllDatesInTheRange({ startDate: '2024-01-01', endDate: '2024-01-31', format: 'Do' });
  expect(days.filter((day) => !day.endsWith('th'))).toEqual([
    '1st',
    '2nd',
    '3rd',
    '21st',
    '22nd',
    '23rd',
    '31st',
  ]);
});

it.each([
  ['13:05:00', TIME_FORMATS.hh, TIME_FORMATS.HHMMSS, '01'],
  ['13:05:00', TIME_FORMATS.mm, TIME_FORMATS.HHMMSS, '05'],
  ['00:00:00', TIME_FORMATS.hmmA, TIME_FORMATS.HHMMSS, '12:00 AM'],
  ['01:30 PM', TIME_FORMATS.HHMMSS, TIME_FORMATS.hhmmA, '13:30:00'],
  ['1:30 PM', TIME_FORMATS.HHMMSS, TIME_FORMATS.hhmmA, '13:30:00'],
  ['12:15 AM', TIME_FORMATS.HHMMSS, TIME_FORMATS.hhmmA, '00:15:00'],
  ['17:30:00', TIME_FORMATS.hhmmA, TIME_FORMATS.HHMM, '05:30 PM'],
  ['', TIME_FORMATS.hhmmA, TIME_FORMATS.HHMM, ''],
])('turns the time "%s" into "%s"', (time, output, input, text) => {
  expect(formatTime(time, output, input)).toBe(text);
});

it('compares days', () => {
  expect(isSameDay('2024-05-06', '2024-05-06')).toBe(true);
  expect(isDaySameOrAfter('2024-05-06', '2024-05-07')).toBe(false);
  expect(isDaySameOrBefore('2024-05-06', '2024-05-06')).toBe(true);
  const range = { startDate: '2024-05-06', endDate: '2024-05-10' };
  const within = ['2024-05-05', '2024-05-06', '2024-05-10', '2024-05-11'].filter((date) =>
    isDateWithinRange({ date, ...range }),
  );
  expect(within).toEqual(['2024-05-06', '2024-05-10']);
  expect(['2024-05-10', '2024-05-11', '2024-05-12', '2024-05-13'].filter(isDateAWeekend)).toEqual([
    '2024-05-11',
    '2024-05-12',
  ]);
  expect(getAllDatesInTheRange({ ...range, format: DATA, specificDay: 0 })).toEqual([]);
});

it('shortens a step that leads past the end of a month', () => {
  expect(addMonth('2024-01-31').format(DATA)).toBe('2024-02-29');
  expect(subtractMonth('2024-03-31').format(DATA)).toBe('2024-02-29');
});

it('measures the time until a deadline', () => {
  const now = timeZoneAwareTime({ time: '2024-05-06T10:00:00Z', timezone: LOS_ANGELES });
  expect(timeZoneAwareTime({ time: '2024-05-06T11:01:01.900Z', timezone: 'UTC' }).diff(now, 'seconds')).toBe(
    3661,
  );
  expect(now.isSameOrAfter('2024-05-06T10:00:00Z')).toBe(true);
  expect(
    [90_061, 3600, -59]
      .map((seconds) => timeDuration(seconds, 'seconds'))
      .map((d) => [d.hours(), d.minutes()]),
  ).toEqual([
    [1, 1],
    [1, 0],
    [0, 0],
  ]);
});

it('offers twelve months, the next one only when it is wanted', () => {
  setNow('2024-01-31T12:00:00Z');
  const months = getMonthYears({ excludeNextMonth: true }).map((month) => month.value);
  expect(months).toHaveLength(12);
  expect([months[0], months[1], months[11]]).toEqual(['2024-01', '2023-12', '2023-02']);
  expect(getMonthYears({ excludeNextMonth: false })[0]!.label).toBe('February 2024');
});

it.each([
  ['2024-05-06T11:59:30Z', 'just now'],
  ['2024-05-06T09:00:00Z', '3 hours ago'],
  ['2024-05-06T14:00:00Z', 'in 2 hours'],
  ['2024-05-03T09:00:00Z', '3 days ago'],
  ['2024-05-06', 'today'],
  ['2024-05-05', '1 day ago'],
])('tells how long ago %s was: %s', (date, text) => {
  setNow('2024-05-06T12:00:00Z');
  expect(getTimeAgo(date)).toBe(text);
});

it('shows a time in the zone of the device when the given one is unknown', () => {
  const view = { date: '2024-05-06T12:00:00Z', format: TIME_FORMATS.hmmA, timezoneValue: 'Mars/Olympus' };
  expect(formatDateWithTimezone(view)).toBe('12:00 PM');
});
