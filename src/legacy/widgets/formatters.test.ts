/*
 * Pins the exact text of each date format, the round trip of a month, and the limits between the
 * rating colours.
 */
import * as dates from './dateFormatters';
import { ratingColor } from './meals/ratingColor';

/**
 * Built from local parts, because the formatters use the device's zone. Month 2 is March.
 */
const TUESDAY = new Date(2021, 2, 9, 13, 5).getTime();

test.each([
  ['longDate', 'Tuesday, March 09 2021'],
  ['longDateShortDay', 'Tue, March 09 2021'],
  ['longDateNoYear', 'Tuesday, March 09'],
  ['longDateNoYearWithTime', 'Tuesday, March 9 - 1:05PM'],
  ['dayNameDay', 'Tue 09'],
  ['dayOfWeek', '9th'],
  ['monthDay', 'Mar 9th'],
  ['formatTime', '1:05PM'],
  ['getDayAndDate', 'Tue 9'],
] as const)('%s writes %s', (name, text) => {
  expect({ ...dates }[name](TUESDAY)).toBe(text);
});

test("a meal's time is that of its own zone", () => {
  // New York is five hours behind UTC on this day, so 23:00 becomes 18:00.
  expect(dates.formatTimeWithTimezone('2021-03-09T23:00:00Z', 'America/New_York', 'h:mma')).toBe('6:00pm');
});

test('a month is written and read again', () => {
  expect(dates.datePickerFormat({ month: 3, year: 2021 })).toBe('March 2021');
  expect(dates.fromDatePickerFormat('March 2021')).toEqual({ month: 3, year: 2021 });
});

// A limit belongs to the higher band: 19.9 has the first colour and 20 the second.
test.each([
  [0, '#ff4900'],
  [19.9, '#ff4900'],
  [20, '#fe9000'],
  [40, '#eade73'],
  [79, '#b1ce60'],
  [80, '#26c034'],
  [120, '#26c034'],
  [-1, undefined],
  [null, undefined],
])('the colour of score %s is %s', (score, colour) => {
  expect(ratingColor(score)).toBe(colour);
});
