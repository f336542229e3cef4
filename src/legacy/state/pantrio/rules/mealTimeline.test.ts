import { makePantrioMeal } from '../../testing/pantrioMakers';
import type { PantrioMeal } from '../pantrioRecords';
import { getMealLockAndDeliveryFlags, getMealStatusText, getOrderButtonText } from './mealTimeline';

const at = (time: string) => `2026-03-11T${time}-07:00`;

const SAME_DAY = { isSdoEnabled: true, sdoLockTime: at('10:00') };
const LAST_MINUTE = { isLastMinuteOrderingEnabled: true, lastMinuteEndTime: at('13:00') };
const KINDS: Record<string, Partial<PantrioMeal>> = {
  plain: {},
  'same-day': SAME_DAY,
  'last-minute': LAST_MINUTE,
  'same-day and last-minute': { ...SAME_DAY, ...LAST_MINUTE },
  'endless last-minute': { isLastMinuteOrderingEnabled: true, lastMinuteEndTime: null },
  'switched-off': { ...SAME_DAY, ...LAST_MINUTE, isSdoEnabled: false, isLastMinuteOrderingEnabled: false },
  sample: { ...LAST_MINUTE, isSample: true, locksSoon: true },
};

// Every meal locks at 08:00 and is delivered at 12:00.
test.each([
  ['plain', '07:59', 'open', 'Place Order'],
  ['plain', '08:00', '', 'Place Order'],
  ['plain', '08:00:00.001', 'locked', 'View'],
  ['plain', '12:00', 'delivered', 'Rate Now'],
  ['switched-off', '09:00', 'locked', 'View'],
  ['same-day', '09:00', 'open', 'Place Order'],
  ['same-day', '11:00', 'locked', 'View'],
  ['same-day', '12:30', 'locked delivered', 'Rate Now'],
  ['last-minute', '07:00', 'open', 'Place Order'],
  ['last-minute', '09:00', 'open lastMinute', 'Place Order'],
  ['last-minute', '12:30', 'open lastMinute delivered', 'Place Order'],
  ['last-minute', '13:01', 'locked delivered', 'Rate Now'],
  ['same-day and last-minute', '09:00', 'open', 'Place Order'],
  ['same-day and last-minute', '11:00', 'open lastMinute', 'Place Order'],
  ['endless last-minute', '09:00', 'locked', 'View'],
  ['sample', '07:00', '', 'Review Menu'],
  ['sample', '09:00', '', 'Review Menu'],
  ['sample', '14:00', '', 'Review Menu'],
])('a %s meal at %s is "%s" and offers "%s"', (kind, time, phase, button) => {
  const meal = makePantrioMeal({ lockTime: at('08:00'), time: at('12:00'), ...KINDS[kind] });
  const flags = getMealLockAndDeliveryFlags({ meal, now: at(time) });
  const words = [
    flags.isOpenForOrders && 'open',
    flags.isOpenForLastMinOrders && 'lastMinute',
    flags.isLocked && 'locked',
    flags.isDelivered && 'delivered',
    flags.locksSoon && 'locksSoon',
  ];
  expect(words.filter(Boolean).join(' ')).toBe(phase);
  expect(getOrderButtonText({ ...flags, itemsOrdered: 0 })).toBe(button);
});

test("the times are in the meal's zone, and no meal has no flags", () => {
  const meal = makePantrioMeal({ time: '2026-03-11T16:00:00Z', timezone: 'America/New_York' });
  expect(getMealLockAndDeliveryFlags({ meal }).deliveryTime.format('h:mm A')).toBe('12:00 PM');
  expect(getMealLockAndDeliveryFlags({ meal: null })).toEqual({});
});

test('the texts tell whether the user has ordered', () => {
  expect(getOrderButtonText({ itemsOrdered: 1 })).toBe('Update Order');
  expect(getMealStatusText({ status: 'Delivered', itemsOrdered: 0 })).toBe('Done');
  expect(getMealStatusText({ status: 'Delivered', itemsOrdered: 1 })).toBe('Delivered');
  expect(getMealStatusText({ status: 'Locked', itemsOrdered: 0 })).toBe('Locked');
});
