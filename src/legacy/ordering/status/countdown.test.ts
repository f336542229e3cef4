import { getCountdown, getTimeRemainingBgColor } from './countdown';

const NOW = Date.parse('2026-03-10T15:00:00Z');
const inHours = (hours: number) => new Date(NOW + hours * 3_600_000).toISOString();
const [NEUTRAL, WARNING, ERROR] = ['#f7f3ef', '#FFEABF', '#FFDBCC'];
const sameDay = { isSdoEnabled: true };
const both = { isSdoEnabled: true, isLastMinuteOrderingEnabled: true };

beforeAll(() => jest.useFakeTimers({ now: NOW }));

test.each([
  ['a normal meal, three days ahead', 72, {}, [3, 0, 0], false, NEUTRAL],
  ['a normal meal, seconds not rounded up', 53.512, {}, [2, 5, 30], false, WARNING],
  ['a normal meal on its last day', 23.99, {}, [0, 23, 59], false, ERROR],
  ['a normal meal after its lock', -1.5, {}, [-1, -1, -30], false, ERROR],
  ['advance ordering, a day ahead', 24, sameDay, [1, 0, 0], true, NEUTRAL],
  ['advance ordering on its last day', 10, sameDay, [0, 10, 0], true, WARNING],
  ['same-day ordering', -1, sameDay, [0, 4, 0], false, ERROR],
  ['same-day and last-minute ordering', -1, both, [0, 6, 0], false, ERROR],
  ['a last-minute window without an end', -1, { ...both, lastMinuteEndTime: null }, [0, 4, 0], false, ERROR],
])('%s', (_name, lockHours, ordering, [days, hours, minutes], isAdvanceOrdering, background) => {
  const countdown = getCountdown({
    time: inHours(100),
    timezone: 'America/New_York',
    lockTime: inHours(lockHours),
    sdoLockTime: inHours(4),
    lastMinuteEndTime: inHours(6),
    ...ordering,
  });
  expect(countdown).toEqual({ days, hours, minutes, isAdvanceOrdering });
  expect(getTimeRemainingBgColor(countdown).backgroundColor).toBe(background);
});
