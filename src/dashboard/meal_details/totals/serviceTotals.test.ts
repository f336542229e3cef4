import { shouldShowOrderFlyout } from './serviceTotals';

// Monday evening in Los Angeles, Tuesday in London.
jest.useFakeTimers({ now: new Date('2024-05-07T03:00:00Z') });

const lunch = { time: '2024-05-06T19:00:00Z', timezone: 'America/Los_Angeles' };
const items = [{ cost: 450 }];
const ordered = { mealsServiceDetails: lunch, orderTotal: { daily_user_charge: 0, items }, userOrders: [{}] };
const unbilled = {
  isOrderTotalOutdated: true,
  isPlacingOrderLoading: null,
  orderTotal: {},
  originalUserOrders: [{}],
};

test.each([
  ['a charge of 0, today where the meal is served', {}, true],
  ['a day that is over there', { mealsServiceDetails: { ...lunch, timezone: 'Europe/London' } }, false],
  ['no charge', { orderTotal: { items } }, false],
  ['no dishes', { orderTotal: { daily_user_charge: 0, items: [] } }, false],
  ['no order lines', { userOrders: [] }, false],
  ['a first order whose total failed', unbilled, true],
  ['a first order whose total is on its way', { ...unbilled, isPlacingOrderLoading: 5 }, false],
  [
    'only orders of other services',
    { orderTotal: { items, subtotal_other_services: 1, weekly_user_charge: 0 }, userOrders: [] },
    true,
  ],
])('the bar with %s', (_, change, isShown) => {
  const page = { ...ordered, ...change } as Parameters<typeof shouldShowOrderFlyout>[0];
  expect(shouldShowOrderFlyout(page)).toBe(isShown);
});
