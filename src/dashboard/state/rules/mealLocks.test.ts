/*
 * Checks how the ordering flags of a meal follow from its phase, its times and the clock. One base
 * meal holds all the times; the tables override a few of its fields through flagsOf, which asks
 * for a Pantrio dish because a Refectra dish gets only two flags. The clock is frozen before each
 * test. A test that needs another moment must set it before it asks for the flags, since they
 * depend on the time of the call.
 */
import type { MealLockFlags } from '../records';
import { getMealLockAndDeliveryFlags, type MealOrderingState } from './mealLocks';

const DELIVERY = '2024-05-06T19:00:00Z';
/**
 * Ninety minutes after the delivery, so last-minute ordering outlasts the meal unless a case says
 * otherwise.
 */
const LAST_MINUTE_END = '2024-05-06T20:30:00Z';

/**
 * In Los Angeles these times are 15:00 on the day before, then 09:00, 12:00 and 13:30 on the day
 * itself. All differ, so a test can tell which one was used.
 */
const meal: MealOrderingState = {
  time: DELIVERY,
  timezone: 'America/Los_Angeles',
  lockTime: '2024-05-05T22:00:00Z',
  sdoLockTime: '2024-05-06T16:00:00Z',
  lastMinuteEndTime: LAST_MINUTE_END,
  isSdoEnabled: false,
  isLastMinuteOrderingEnabled: false,
  orderingPhase: 'normal',
  isSample: false,
};

// 08:00 in Los Angeles: the normal deadline has passed, the same-day one has not.
beforeEach(() => jest.useFakeTimers({ now: new Date('2024-05-06T15:00:00Z') }));

const flagsOf = (fields: Partial<MealOrderingState>) =>
  getMealLockAndDeliveryFlags({ item: { ...meal, ...fields }, productType: 'pantrio' });

// The clock is the same in all rows, so only the fields decide. A locked sample takes no orders
// and still does not count as locked. Without a phase a meal is neither open nor locked.
test.each<[string, Partial<MealOrderingState>, MealLockFlags]>([
  ['normal', {}, { isOpenForOrders: true, isOpenForLastMinOrders: false, isLocked: false }],
  [
    'last minute',
    { orderingPhase: 'lmo', isLastMinuteOrderingEnabled: true },
    { isOpenForOrders: true, isOpenForLastMinOrders: true, isLocked: false },
  ],
  [
    'last minute, but not offered',
    { orderingPhase: 'lmo' },
    { isOpenForOrders: true, isOpenForLastMinOrders: false, isLocked: false },
  ],
  ['locked', { orderingPhase: 'locked' }, { isOpenForOrders: false, isLocked: true }],
  ['locked sample', { orderingPhase: 'locked', isSample: true }, { isOpenForOrders: false, isLocked: false }],
  ['unknown', { orderingPhase: null }, { isOpenForOrders: false, isLocked: false }],
])('a meal in the phase "%s"', (_phase, fields, flags) => {
  expect(flagsOf(fields)).toMatchObject(flags);
});

// The times are formatted without a conversion, so they also show that the deadline is in the
// meal's zone: 22:00 UTC becomes 15:00.
test.each([
  [{}, '05/05 15:00'],
  [{ isSdoEnabled: true }, '05/06 09:00'],
  [{ isSdoEnabled: true, isLastMinuteOrderingEnabled: true }, '05/06 13:30'],
])('the last way to order that is offered sets the deadline: %j', (fields, deadline) => {
  expect(flagsOf(fields).lockTime?.format('MM/DD HH:mm')).toBe(deadline);
});

/**
 * The phase stays "normal", so last-minute ordering is offered but has not begun.
 */
const lastMinute = { isLastMinuteOrderingEnabled: true };

// The start is the deadline itself, and only while that is still ahead: one second before 22:00 it
// is given, at 22:00 sharp it is not. With same-day ordering the deadline moves to 16:00. A
// missing deadline counts as now, which is not ahead either.
test.each<[string, Partial<MealOrderingState>, string, string | null]>([
  ['after the deadline', lastMinute, '2024-05-05T21:59:59Z', '2024-05-05T22:00:00Z'],
  [
    'after the same-day deadline',
    { ...lastMinute, isSdoEnabled: true },
    '2024-05-06T15:00:00Z',
    '2024-05-06T16:00:00Z',
  ],
  [
    'when its phase says so, once the phone has passed the deadline',
    lastMinute,
    '2024-05-05T22:00:00Z',
    null,
  ],
  ['when its phase says so, without a deadline', { ...lastMinute, lockTime: null }, DELIVERY, null],
  ['never, if it is not offered', {}, '2024-05-05T21:59:59Z', null],
])('last-minute ordering begins %s', (_, fields, loadedAt, start) => {
  jest.setSystemTime(Date.parse(loadedAt));
  expect(flagsOf(fields).lastMinuteStart).toBe(start === null ? undefined : Date.parse(start));
});

/**
 * Ends 34 minutes before the delivery.
 */
const endingBeforeTheMeal = { ...lastMinute, lastMinuteEndTime: '2024-05-06T18:26:00Z' };

// Both the delivery and, if offered, the end of last-minute ordering must have come; the exact
// moment counts as come. A missing end counts as now, so in the last row only the delivery keeps
// the meal from being over.
test.each<[string, Partial<MealOrderingState>, string, number, boolean]>([
  ['a second before the delivery', {}, DELIVERY, -1000, false],
  ['in the second of the delivery', {}, DELIVERY, 0, true],
  ['after the delivery, last-minute orders still run', lastMinute, DELIVERY, 1000, false],
  ['in the second in which last-minute ordering ends', lastMinute, LAST_MINUTE_END, 0, true],
  [
    'last-minute ordering has ended, the delivery is a second away',
    endingBeforeTheMeal,
    DELIVERY,
    -1000,
    false,
  ],
  ['last-minute ordering had ended before the delivery', endingBeforeTheMeal, DELIVERY, 0, true],
  [
    'nobody knows when last-minute ordering ends',
    { ...lastMinute, lastMinuteEndTime: null },
    DELIVERY,
    -1000,
    false,
  ],
])('a meal is over only once it is served and closed: %s', (_moment, fields, time, offset, isOver) => {
  jest.setSystemTime(Date.parse(time) + offset);
  expect(flagsOf(fields).isAfterMealAndOrderingClosed).toBe(isOver);
});

test('only its status makes a meal delivered, and a Refectra dish has no more flags than that and its end', () => {
  jest.setSystemTime(Date.parse(DELIVERY) + 1000);
  const item = meal;
  // A Pantrio flag that had a value would make this comparison fail.
  expect(
    getMealLockAndDeliveryFlags({ dashboardStatus: 'Delivered', item, productType: 'refectra' }),
  ).toEqual({
    isAfterMealAndOrderingClosed: true,
    isDelivered: true,
  });
  // The delivery time has passed here, yet the status still decides.
  expect(
    getMealLockAndDeliveryFlags({ dashboardStatus: 'In Transit', item, productType: 'pantrio' }).isDelivered,
  ).toBe(false);
  expect(getMealLockAndDeliveryFlags({ item: null })).toEqual({});
});
