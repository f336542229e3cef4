import type { WeeklyMeal } from '@/dashboard/state/records';
import { getPortioningDetailsForAMeal } from './portioning';
import { getMenuStatusForWeeklyView, type WeeklyMenuStatus } from './weeklyMenuStatus';

/** Monday evening in Los Angeles, and already Tuesday in UTC. */
const NOW = Date.parse('2024-05-06T18:00:00-07:00');
const TODAY = '2024-05-06T12:00:00-07:00';

const inSeconds = (seconds: number) => new Date(NOW + seconds * 1000).toISOString();
const open = { lockTime: inSeconds(200 * 60) };
const countdown = { hours: 3, minutes: 20, orderByTime: null };
const lastMinute = (seconds: number) => ({
  isLastMinuteOrderingEnabled: true,
  lastMinuteEndTime: inSeconds(seconds),
});

test.each<[string, Partial<WeeklyMeal>, Partial<WeeklyMenuStatus>, time?: string]>([
  ['on its last day', open, { action: 'Place Order', countdown }],
  [
    'with two days left and an order',
    { lockTime: inSeconds(2 * 86_400 + 30), orderCount: 1 },
    { action: 'Update Order', countdown: { hours: 0, minutes: 0, orderByTime: '05/08, 06:00 PM' } },
  ],
  [
    'open on the same day',
    { isSdoEnabled: true, sdoLockTime: open.lockTime },
    { action: 'Place Order', countdown },
  ],
  ['with less than a minute left', { lockTime: inSeconds(59) }, { delivery: 'beingPrepped' }],
  ['open at the last minute', lastMinute(0), { action: 'Place Order', delivery: 'beingPrepped' }],
  [
    'after the last minute',
    { ...lastMinute(-1), dashboardStatus: 'Ready for Delivery' },
    { delivery: 'inTransit' },
  ],
  [
    'sold out',
    { ...open, mealAvailability: 'sold_out' },
    { availability: 'soldOut', countdown, isVeiled: true },
  ],
  [
    'delivered before its deadline',
    { ...open, dashboardStatus: 'Delivered', mealAvailability: 'limited' },
    { action: 'Place Order', countdown, delivery: 'delivered' },
  ],
  [
    'served to everybody',
    { ...open, mealAvailability: 'limited', productType: 'refectra' },
    { delivery: 'beingPrepped' },
  ],
  [
    'sold out yesterday',
    { dashboardStatus: 'Running Late', mealAvailability: 'sold_out' },
    { action: 'Rate Now', delivery: 'runningLate' },
    '2024-05-05T18:30:00-07:00',
  ],
])('the card of a meal %s', (...[, fields, status, time = TODAY]) => {
  const meal: WeeklyMeal = {
    dashboardStatus: 'Order Prep',
    id: 7,
    lockTime: inSeconds(-3600),
    productType: 'pantrio',
    timezone: 'America/Los_Angeles',
    vendor: { id: 4, name: 'Green Fork' },
    ...fields,
  };
  expect(getMenuStatusForWeeklyView(meal, time, NOW)).toEqual({
    action: 'View Menu',
    isVeiled: false,
    ...status,
  });
});

test.each([
  [
    { entrees: { totalOz: 10 }, other: { totalOz: 1 }, perPersonOz: 7.5, sides: { totalOz: 5 }, totalOz: 16 },
    [63, 38, 8],
  ],
  [{ sides: { totalOz: 5 }, totalOz: 10 }, [0, 50, 0]],
  [{ entrees: { totalOz: 10 }, totalOz: 0 }, [0, 0, 0]],
  [null, [0, 0, 0]],
])('summarises the portioning %j', (portioning, [entreesPercentage, sidesPercentage, totalPpOz]) => {
  expect(getPortioningDetailsForAMeal(portioning)).toEqual({ entreesPercentage, sidesPercentage, totalPpOz });
});
