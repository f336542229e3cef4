import { updateOrderLocally, updateSubsidyRemainingAmount } from '@/dashboard/data/calendar/calendarActions';
import type { MealDetailsMealService } from '@/dashboard/data/meal_details/mealDetailsFormatters';
import {
  updateOrderLocally as updateMealDetailsOrder,
  updateSubsidyRemainingAmount as updateMealDetailsService,
} from '@/dashboard/data/meal_details/mealDetailsSlice';
import type { MenuItem, UserOrder, UserSubsidyInformation } from '@/dashboard/state/records';
import { makeDish } from '@/dashboard/state/testing/dishes';
import { makeUser } from '@/dashboard/state/testing/makers';
import { makeStore } from '@/dashboard/state/testing/store';

/** A lunch at the makers' own office, fully paid by the company up to 20 dollars. */
export function makeService({
  items = [makeDish()],
  subsidy = {},
  ...fields
}: Partial<Omit<MealDetailsMealService, 'items'>> & {
  items?: MenuItem[];
  subsidy?: UserSubsidyInformation;
} = {}): MealDetailsMealService {
  const figures = { lowestLevelSubsidyRuleAmount: 2000, remainingOrderableAmount: 2000, ...subsidy };
  return {
    hasBothRFAndPT: false,
    isAfterMealAndOrderingClosed: false,
    isDelivered: false,
    items: { pantrio: items },
    locationId: 12,
    locationNameToDisplay: 'Harbour Office',
    mealIds: [7],
    meals: [],
    mealType: 'Lunch',
    mealVendors: [],
    numPeople: 20,
    portioningMap: {},
    recommendationMap: { entree: {}, sides: {} },
    subsidyAvailable: figures,
    time: '2024-05-06T19:00:00Z',
    timezone: 'America/Los_Angeles',
    userSubsidyInformation: { canOrderInMeal: true, subsidyType: 'full', userBuyIn: 0, ...figures },
    weeklyMealLimits: null,
    ...fields,
  };
}

/** The calendar and the meal details page with the same service and the same orders. */
export function makePages({
  orders = [],
  profile,
  service = makeService(),
}: {
  orders?: UserOrder[];
  profile?: Parameters<typeof makeUser>[0];
  service?: MealDetailsMealService;
} = {}) {
  const store = makeStore({ user: makeUser(profile) });
  store.dispatch(updateSubsidyRemainingAmount([{ ...service, deliveryStatus: {} }]));
  store.dispatch(updateOrderLocally({ item: null, orders }));
  store.dispatch(updateMealDetailsService([service]));
  store.dispatch(updateMealDetailsOrder({ item: null, orders }));
  return store;
}
