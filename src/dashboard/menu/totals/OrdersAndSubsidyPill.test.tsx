import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import type { UserCompanyInfo, UserSubsidyInformation, WeeklyMealService } from '@/dashboard/state/records';
import { makeDish, makeLocation, makeOrder } from '@/dashboard/state/testing/dishes';
import { makeCompany } from '@/dashboard/state/testing/makers';
import { makePages, makeService } from '../testing/pages';
import { OrdersAndSubsidyPill } from './OrdersAndSubsidyPill';

const ordered = [makeOrder(3)];
const buyIn = { userBuyIn: 300 };

const guest = (subsidyType: string, maxBudgetCents: number): Partial<UserCompanyInfo> => ({
  assignedLocations: [makeLocation({ isGuest: true })],
  companies: [makeCompany({ guestMealServiceLimits: [{ mealType: 'Lunch', maxBudgetCents }] })],
  guestSubsidyType: subsidyType,
});

interface Case {
  dish?: Parameters<typeof makeDish>[0];
  orders?: typeof ordered;
  profile?: Partial<UserCompanyInfo>;
  subsidy?: UserSubsidyInformation;
}

function show({ dish, orders, profile, subsidy }: Case) {
  const service = makeService({ items: [makeDish(dish)], subsidy });
  render(
    <Provider store={makePages({ orders, profile, service })}>
      <OrdersAndSubsidyPill mealService={service} />
    </Provider>,
  );
}

it.each<[string, Case]>([
  ['0 dishes ordered, 0% of the subsidy used', {}],
  // Boxes of one dish count as one.
  [
    '1 dish ordered, 37% of the subsidy used',
    { orders: ordered, subsidy: { remainingOrderableAmount: 1250 } },
  ],
  ['0 dishes ordered, 0% of the subsidy used', { subsidy: { remainingOrderableAmount: 9000 } }],
  ['0 dishes ordered, 100% of the subsidy used', { subsidy: { lowestLevelSubsidyRuleAmount: 0 } }],
  ['0 dishes ordered', { subsidy: { subsidyType: 'none' } }],
  ['0 dishes ordered', { dish: { isOpenForOrders: false } }],
  ['0 dishes ordered, $15.00 remaining', { profile: guest('unsubsidized', 1500) }],
  ['0 dishes ordered', { profile: guest('unsubsidized', 0) }],
  ['0 dishes ordered, 0% of the subsidy used', { profile: guest('company_subsidy', 1500) }],
  ['0 dishes ordered', { subsidy: buyIn }],
  ['1 dish ordered, side available', { orders: ordered, subsidy: buyIn }],
  [
    '1 dish ordered, order complete',
    { orders: ordered, subsidy: { ...buyIn, remainingOrderableAmount: 100 } },
  ],
  [
    '1 dish ordered',
    {
      orders: ordered,
      profile: { assignedLocations: [makeLocation({ isCompanyAdmin: true })] },
      subsidy: buyIn,
    },
  ],
])('says "%s"', (label, given) => {
  show(given);
  screen.getByLabelText(label);
});

it('a tap shows the percentage, and the next one hides it', () => {
  show({ subsidy: { remainingOrderableAmount: 1250 } });
  const pill = screen.getByRole('button', { name: /37%/ });
  fireEvent.press(pill);
  screen.getByText('37%');
  screen.getByText('Subsidy Used');
  fireEvent.press(pill);
  expect(screen.queryByText('Subsidy Used')).toBeNull();
});

it("in the weekly view shows the backend's count, and the subsidy to every guest", () => {
  const { mealIds, mealType, mealVendors, time, timezone, ...service } = makeService();
  const weekly: WeeklyMealService = {
    ...service,
    companyId: 3,
    deliveryStatus: {},
    isGuest: true,
    mealIds,
    meals: [],
    mealType,
    mealVendors,
    orderCount: 4,
    time,
    timezone,
  };
  render(
    <Provider store={makePages({ profile: guest('unsubsidized', 1500) })}>
      <OrdersAndSubsidyPill isWeeklyView mealService={weekly} />
    </Provider>,
  );
  screen.getByLabelText('4 dishes ordered, 0% of the subsidy used');
});
