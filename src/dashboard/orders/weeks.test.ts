import { generateUpcomingOrderInterval, getStartOfWeeksInRange, getWeeksOfDays } from './weeks';

test.each([
  ['2026-03-02', '2026-03-02', '2026-06-07'],
  ['2026-11-01', '2026-10-26', '2027-01-31'],
])('from %s on there are fourteen weeks, across a change of the clocks', (today, startDate, endDate) => {
  expect(generateUpcomingOrderInterval(today)).toEqual({ endDate, startDate });
  const mondays = getStartOfWeeksInRange(startDate, endDate);
  expect(mondays.map((monday) => new Date(monday).getUTCDay())).toEqual(Array(14).fill(1));
});

test('a month has only the weeks with orders, the first of which may begin in the month before', () => {
  const days = ['2026-03-01', '2026-03-09', '2026-03-15', '2026-03-31', '2026-04-06'];
  expect(getWeeksOfDays(days, { startDate: '2026-03-01', endDate: '2026-03-31' })).toEqual([
    { monday: '2026-02-23', days: ['2026-03-01'] },
    { monday: '2026-03-09', days: ['2026-03-09', '2026-03-15'] },
    { monday: '2026-03-30', days: ['2026-03-31'] },
  ]);
});
