/*
 * Checks that seconds split into whole days plus the remaining hours and minutes, and that days
 * round down below zero.
 */
import { formatDuration } from './durations';

test.each([
  [86_400 + 3600 + 60 + 1, { days: 1, hours: 1, minutes: 1 }],
  [3600, { days: 0, hours: 1, minutes: 0 }],
])('%i seconds', (seconds, parts) => {
  expect(formatDuration(seconds)).toEqual(parts);
});

test('a deadline that has just passed is a negative number of days away', () => {
  expect(formatDuration(-1).days).toBe(-1);
});
