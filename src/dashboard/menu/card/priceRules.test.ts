import { calendarPage } from '@/dashboard/common/dishPage';
import { wireOrderTotal } from '@/dashboard/data/testing/wire';
import type { UserSubsidyInformation } from '@/dashboard/state/records';
import { makeDish, makeLocation } from '@/dashboard/state/testing/dishes';
import { makePages, makeService } from '../testing/pages';
import { selectPriceDisplay } from './priceRules';

/** The dish costs 12.00 with the company's price and 13.50 with service fees. */
function getPrice(
  subsidy: UserSubsidyInformation,
  {
    administrator = false,
    fullyLoaded = false,
    isOpenForOrders = true,
    isSample = false,
    orderTotal = {},
  } = {},
) {
  const location = makeLocation({
    isCompanyAdmin: administrator,
    pantrioShowPricesFullyLoaded: fullyLoaded,
  });
  const item = makeDish({ isOpenForOrders, isSample, location });
  const service = makeService({ items: [item], subsidy });
  const store = makePages({ profile: { assignedLocations: [location] }, service });
  const state = store.getState();
  const { calendar } = state.dashboard;
  const total = { ...state, dashboard: { ...state.dashboard, calendar: { ...calendar, orderTotal } } };
  const price = selectPriceDisplay(total, calendarPage, item);
  if (!price.showPrice) return 'nothing';
  return price.showCrossedOutPrice ? [price.basePrice, price.displayPrice] : price.displayPrice;
}

const percent = { subsidyPct: 70, subsidyType: 'partial_percentage' } as const;
const buyIn = { lowestLevelSubsidyRuleAmount: 1500, userBuyIn: 500 };

test.each<[string, ReturnType<typeof getPrice>, Parameters<typeof getPrice>]>([
  ['the company pays all', 'nothing', [{}]],
  ['the company pays nothing', '$13.50', [{ subsidyType: 'none' }]],
  ['the company pays 70 %', ['$13.50', '$4.05'], [percent]],
  [
    'it pays 70 %, and prices are shown as it pays them',
    ['$12.00', '$3.60'],
    [percent, { fullyLoaded: true }],
  ],
  ['little is left of its part', ['$13.50', '$12.50'], [{ ...percent, remainingOrderableAmount: 100 }]],
  ['nothing is left of its part', '$13.50', [{ ...percent, remainingOrderableAmount: 0 }]],
  [
    'the order total knows better what is left',
    ['$13.50', '$12.50'],
    [percent, { orderTotal: wireOrderTotal({ remaining_orderable_amount: 100 }) }],
  ],
  [
    'the order total is overdrawn',
    '$13.50',
    [percent, { orderTotal: wireOrderTotal({ remaining_orderable_amount: -50 }) }],
  ],
  ['ordering is closed', 'nothing', [percent, { isOpenForOrders: false }]],
  ['the whole buy-in is to pay', '$5.00', [{ ...buyIn, remainingOrderableAmount: 2000 }]],
  ['a part of the buy-in is to pay', '$2.00', [{ ...buyIn, remainingOrderableAmount: 1700 }]],
  [
    'the buy-in is more than the dish costs',
    '$13.50',
    [{ ...buyIn, remainingOrderableAmount: 4000, userBuyIn: 2500 }],
  ],
  ['the buy-in is paid', 'Free Add-On', [{ ...buyIn, remainingOrderableAmount: 1500 }]],
  [
    'it is paid, and an administrator looks',
    null,
    [{ ...buyIn, remainingOrderableAmount: 1500 }, { administrator: true }],
  ],
  [
    'it is paid, and an administrator orders more than the company pays',
    '$5.00',
    [{ ...buyIn, remainingOrderableAmount: 700 }, { administrator: true }],
  ],
  [
    'it is paid, and a partial subsidy covers the dish',
    'Free Add-On',
    [{ ...buyIn, remainingOrderableAmount: 1350, subsidyType: 'partial_dollar' }],
  ],
  [
    'it is paid, and little is left of a partial subsidy',
    '$6.50',
    [{ ...buyIn, remainingOrderableAmount: 700, subsidyType: 'partial_dollar' }],
  ],
  [
    'an administrator orders more than the company pays',
    '$8.75',
    [{ remainingOrderableAmount: 325 }, { administrator: true }],
  ],
  ['an administrator orders what the company pays', 'Free', [{}, { administrator: true }]],
  ['an administrator looks at a sample', 'nothing', [{}, { administrator: true, isSample: true }]],
  ['nothing more can be ordered with the buy-in', 'nothing', [{ ...buyIn, remainingOrderableAmount: 1100 }]],
])('%s: %j', (_, shown, given) => {
  expect(getPrice(...given)).toEqual(shown);
});
