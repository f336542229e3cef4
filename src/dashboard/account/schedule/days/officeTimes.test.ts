import { convertTimeStampTo24Hour, getFormattedTime, getHourMinuteAndPeriod, parseTime } from './officeTimes';

test.each([
  ['00:00:00', '12', '00', 'AM'],
  ['02:30:00', '02', '30', 'AM'],
  ['12:30:00', '12', '30', 'PM'],
  ['13:05:00', '01', '05', 'PM'],
  ['23:59:00', '11', '59', 'PM'],
])('%s is %s:%s %s, and comes back from a picker as it was', (stored, hour, minute, period) => {
  const parts = getHourMinuteAndPeriod(stored);
  expect(parts).toEqual({ hour, minute, period });
  expect(getFormattedTime(convertTimeStampTo24Hour(parseTime(parts).getTime()))).toBe(stored);
});
