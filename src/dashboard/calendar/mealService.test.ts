import { getMealDetailsParams } from '@/dashboard/common/mealDetailsRoute';
import { makeDish } from '@/dashboard/state/testing/dishes';
import { getElsewhereNotice } from './daily/elsewhereNotice';
import { checkIsVisible } from './daily/useItemsInViewport';
import { isOpenAtTheLastMinute } from './service_card/mealServiceItems';
import { getDailyViewMealStatus, getMealServiceStatus } from './service_card/mealStatus';

test.each([
  ['On Track', ['In Transit', 'Delivered'], true],
  ['Partially Delayed', ['Running Late', 'In Transit'], true],
  ['Delayed', ['Running Late', 'Running Late'], true],
  [null, ['Being Prepped', 'Being Prepped'], true],
  [null, ['Delivered', 'Ready for Delivery'], false],
  ['Delayed', ['In Transit', undefined], false],
  ['Partially Delayed', ['Delivered', 'In Transit'], false],
])('sums deliveries up as %s: %j, meal ahead: %s', (status, deliveries, isMealAhead) => {
  expect(getMealServiceStatus(deliveries, isMealAhead)).toBe(status);
});

describe('on the day of a late dinner', () => {
  const service = {
    deliveryStatus: { 7: { cp: 'Green Fork', dashboardStatus: 'In Transit' }, 8: { cp: 'Ember' } },
    locationId: 12,
    mealIds: [7, 8],
    mealType: 'Dinner',
    // Half past eleven in the evening there, and already the next day in UTC.
    time: '2024-05-07T06:30:00Z',
    timezone: 'America/Los_Angeles',
  };
  beforeEach(() => jest.useFakeTimers({ now: new Date('2024-05-07T05:00:00Z') }));
  afterEach(() => jest.useRealTimers());

  test('only what the user ordered counts', () => {
    const order = { item: 812, meal: 7, names: [''], quantity: 1 };
    const statusFor = (userOrders: (typeof order)[]) =>
      getDailyViewMealStatus({ activeProductType: 'pantrio', mealService: service, userOrders });
    expect(statusFor([])).toBeNull();
    expect(statusFor([order])).toBe('On Track');
    jest.setSystemTime(new Date('2024-05-06T05:00:00Z'));
    expect(statusFor([order])).toBeNull();
  });

  test('its details are requested for the date and time at its office', () => {
    expect(getMealDetailsParams(service)).toMatchObject({ date: '2024-05-06', time: '23:30:00' });
  });

  test('last-minute orders begin at the meal time, and never for samples', () => {
    const open = makeDish({ isOpenForLastMinOrders: true });
    expect(isOpenAtTheLastMinute({ ...service, items: { pantrio: [open] } })).toBe(false);
    jest.setSystemTime(new Date(service.time));
    expect(isOpenAtTheLastMinute({ ...service, items: { pantrio: [open] } })).toBe(true);
    expect(isOpenAtTheLastMinute({ ...service, items: { pantrio: [{ ...open, isSample: true }] } })).toBe(
      false,
    );
  });
});

const hasOrder = { userOrderForDay: [{ meal_type: 'Lunch' }] };
const notInOffice = { noMealServiceForTheScheduledLocation: true };

test.each([
  ['an order elsewhere', { noMealServiceForTheSelectedLocation: true, ...hasOrder }, 'orders'],
  ['a meal elsewhere', { noMealServiceForTheSelectedLocation: true }, 'none'],
  ['an order on a day at home', { ...notInOffice, isOffSchedule: true, ...hasOrder }, 'orders'],
  ['an office day without a meal', notInOffice, 'primaryLocation'],
  ['a day at home', { ...notInOffice, isOffSchedule: true }, undefined],
  ['a meal at the office', hasOrder, undefined],
])('for %s the notice links to the right screen', (_what, places, leadsTo) => {
  expect(getElsewhereNotice(places)?.leadsTo).toBe(leadsTo);
});

test.each([
  ['just below the window', { margin: 150, top: 900 }, true],
  ['too far below', { margin: 150, top: 1000 }, false],
  ['far below, but drawn so far', { margin: 250, top: 1000 }, true],
  ['above, with its end near', { margin: 150, top: -200 }, true],
  ['above and gone', { margin: 150, top: -300 }, false],
])('draws what is %s', (_what, place, isVisible) => {
  expect(checkIsVisible({ height: 100, windowHeight: 800, ...place })).toBe(isVisible);
});
