/*
 * Checks how the subsidy rules turn a price and a remaining amount into what the user pays, and
 * how that amount moves as units are added and removed. It also looks up the figures of a day in
 * an order total and decides whether and how the subsidy is shown. Amounts are in cents, and the
 * records are built by small helpers that vary only the figures a case is about.
 */
import type { MealService, OrderTotalMealType, SubsidyType } from '../records';
import { makeDish } from '../testing/dishes';
import {
  calculateSubsidizedMealItemPrice,
  checkIfSubsidyInformationShouldBeVisible,
  getIsItemAffordable,
  getMealServiceRemainingSubsidy,
  getMealServicesWithOriginalSubsidy,
  getOriginalSubsidyForMealService,
  getSubsidyFromOrderTotal,
  getSubsidyInformationTypeFromMealService,
  isSubsidizedMeal,
} from './subsidy';

/**
 * Left without a second argument, both prices are equal, so such a case doesn't depend on which of
 * the two the code reads.
 */
const priced = (effective: number, priceWithServiceFees = effective) => ({
  price: { base: effective, effective, priceWithServiceFees },
});

// The columns after the name are the subsidy type, the price, the percentage, the amount left and
// the expected payment. Half of 1099 is 549.5, which is rounded down to 549. With 75 % off 1000
// but only 100 left, the discount alone would give 250, yet the user pays 900.
test.each<[string, SubsidyType | undefined, number, number | undefined, number | undefined, number]>([
  ['fully subsidised', 'full', 1099, undefined, 0, 0],
  ['half of an odd price', 'partial_percentage', 1099, 50, 2000, 549],
  ['half a cent is rounded down', 'partial_percentage', 999, 50, 1000, 499],
  // In binary, 1 - 0.8 is a little less than 0.2.
  ['a cent less than by hand', 'partial_percentage', 1000, 80, 1000, 199],
  ['the subsidy pays no more than is left', 'partial_dollar', 1000, 75, 100, 900],
  ['one cent left', 'partial_dollar', 1000, 75, 1, 999],
  ['nothing left', 'partial_percentage', 1000, 20, 0, 1000],
  ['no percentage known', 'partial_dollar', 1000, undefined, 500, 1000],
  ['not subsidised', 'none', 1000, 50, 500, 1000],
  ['no subsidy type', undefined, 1000, 50, 500, 1000],
])('the price of one unit: %s', (_case, subsidyType, price, subsidyPct, remainingOrderableAmount, pays) => {
  const record = { item: priced(price), remainingOrderableAmount, subsidyPct, subsidyType };
  expect(calculateSubsidizedMealItemPrice(record)).toBe(pays);
});

// Without a subsidy type the item counts as unsubsidised, so the shown price comes back unchanged
// and only the choice between the two prices is tested.
test('service fees show in the price unless the location shows prices with everything included', () => {
  const item = priced(1000, 1150);
  expect(calculateSubsidizedMealItemPrice({ item })).toBe(1150);
  expect(calculateSubsidizedMealItemPrice({ item, pantrioShowPricesFullyLoaded: true })).toBe(1000);
});

// The limit itself is still affordable. Only a full and a partial dollar subsidy are held to the
// amount left, so 401 passes for the other two.
test.each<[SubsidyType | undefined, number, boolean]>([
  ['full', 400, true],
  ['partial_dollar', 401, false],
  ['partial_percentage', 401, true],
  [undefined, 401, true],
])('with 400 left of a subsidy "%s", a dish of %i is affordable: %s', (subsidyType, price, isAffordable) => {
  const userSubsidyInformation = { subsidyType, remainingOrderableAmount: 400 };
  expect(getIsItemAffordable({ item: priced(price), userSubsidyInformation })).toBe(isAffordable);
});

describe('the subsidy moves with the order', () => {
  const dish = makeDish({ mealId: 7, ...priced(700) });
  type Service = Pick<MealService, 'mealIds' | 'subsidyAvailable' | 'userSubsidyInformation'>;
  const other: Service = {
    mealIds: [9],
    subsidyAvailable: {},
    userSubsidyInformation: { remainingOrderableAmount: 900 },
  };
  // Leaving out the loaded amount gives a service whose starting amount isn't recorded yet, which
  // the first change has to do itself.
  const serviceWith = (remaining: number, loaded?: number): Service[] => [
    {
      mealIds: [7, 8],
      subsidyAvailable: loaded === undefined ? {} : { remainingOrderableAmount: loaded },
      userSubsidyInformation: { remainingOrderableAmount: remaining },
    },
    other,
  ];
  // The dish belongs to meal 7, so only the first service may change.
  const move = (
    mealsServices: Service[],
    action: 'increased' | 'decreased',
    subsidyType: SubsidyType = 'full',
  ) => getMealServiceRemainingSubsidy({ action, item: dish, mealsServices, subsidyType });
  const left = ([service]: Service[]) => service?.userSubsidyInformation.remainingOrderableAmount;

  test.each([
    ['as it was loaded', serviceWith(500, 500)],
    ['though nothing was loaded', serviceWith(500)],
  ])('down to nothing, never below, and back to no more than before, %s', (_case, before) => {
    // The dish costs 700 with 500 left, so adding it stops at 0 instead of -200. Taking it away
    // would give 700, which is capped at the 500 from before.
    const added = move(before, 'increased');
    expect(left(added)).toBe(0);
    expect(left(move(added, 'decreased'))).toBe(500);
    expect(left(getMealServicesWithOriginalSubsidy({ item: dish, mealsServices: added }))).toBe(500);
    // Compares identity, not content: a service that doesn't serve the dish must stay the same
    // object.
    expect(added[1]).toBe(other);
    // The input must not be changed in place, or an undo would have nothing to go back to.
    expect(left(before)).toBe(500);
  });

  test('a partial subsidy waits for the next order total', () => {
    const before = serviceWith(500, 500);
    // The very same array comes back, not an equal copy.
    expect(move(before, 'increased', 'partial_dollar')).toBe(before);
  });

  test('what was loaded stays on record', () => {
    expect(getOriginalSubsidyForMealService({ item: dish, mealsServices: serviceWith(0, 500) })).toBe(500);
  });
});

describe('the order total of one company, day and meal type', () => {
  const dinner: OrderTotalMealType = {
    num_items: 1,
    subtotal: 900,
    items: [],
    remaining_orderable_amount: 300,
    subsidy_remaining: null,
  };
  // The day's key is the local date of the meal, one day before the UTC date in the query below.
  const totalWith = (figures: OrderTotalMealType) => ({
    companies: [
      {
        id: 3,
        name: 'Acme',
        subtotal: 900,
        subsidy: 0,
        days: { '2024-05-06': { subtotal: 900, subsidy: 0, meal_types: { Dinner: figures } } },
      },
    ],
  });
  // 23:30 in California.
  const query = {
    companyId: 3,
    date: '2024-05-07T06:30:00Z',
    mealServiceTimezone: 'America/Los_Angeles',
    mealType: 'Dinner',
  };
  // What a failed lookup gives: the full shape with nothing in it, so callers needn't handle a
  // missing result.
  const nothing = { subsidyForMealService: {}, subtotal: undefined, weeklyLimits: null };

  test('a late dinner is found on its own local day, with only the figures that are there', () => {
    // The null figure of the dinner has to be left out altogether, since toEqual tells null from a
    // missing key.
    const found = {
      subsidyForMealService: { remaining_orderable_amount: 300 },
      subtotal: 900,
      weeklyLimits: null,
    };
    const orderTotal = totalWith(dinner);
    expect(getSubsidyFromOrderTotal({ ...query, orderTotal })).toEqual(found);
    // The company's own entry is enough, without the whole order total to search.
    expect(getSubsidyFromOrderTotal({ ...query, companyOrderTotal: orderTotal.companies[0] })).toEqual(found);
  });

  // The first two cases stop before a company is searched for, the last two find no company or no
  // meal type. All must look alike to the caller.
  test.each([
    ['no order total', {}],
    ['an empty company total', { companyOrderTotal: {} }],
    ['another company', { orderTotal: totalWith(dinner), companyId: 4 }],
    ['another meal type', { orderTotal: totalWith(dinner), mealType: 'Lunch' }],
  ])('%s gives nothing', (_case, fields) => {
    expect(getSubsidyFromOrderTotal({ ...query, ...fields })).toEqual(nothing);
  });

  test('the limits of a week count when the backend sends the days used, even if they are null', () => {
    // The key is there with a null value, which differs from a key that is absent, as in the plain
    // dinner.
    const withLimits = { ...dinner, full_subsidy_days_used: null, full_subsidy_days_available: 3 };
    const { weeklyLimits } = getSubsidyFromOrderTotal({ ...query, orderTotal: totalWith(withLimits) });
    expect(weeklyLimits).toEqual({ fullSubsidyDaysAvailable: 3, fullSubsidyDaysUsed: null });
    expect(getSubsidyInformationTypeFromMealService({ weeklyMealLimits: weeklyLimits })).toBe('weeklyLimits');
    expect(getSubsidyInformationTypeFromMealService({ weeklyMealLimits: null })).toBe('percentage');
  });
});

// A guest sees the subsidy only if the company pays it, and somebody without a guest type is
// treated the same way. A closed meal or a type of "none" hides it.
test.each([
  [undefined, 'full', true, true],
  ['company_subsidy', 'partial_dollar', true, true],
  ['unsubsidized', 'full', true, false],
  [undefined, 'none', true, false],
  [undefined, 'full', false, false],
] as const)(
  'guest type %s, subsidy "%s", open %s: subsidy shown %s',
  (guestSubsidyType, subsidyType, isOpen, isShown) => {
    expect(
      checkIfSubsidyInformationShouldBeVisible({
        guestSubsidyType,
        isAvailableForOrdering: isOpen,
        userSubsidyInformation: { subsidyType },
      }),
    ).toBe(isShown);
  },
);

test('a full or a partial subsidy makes a meal subsidised', () => {
  const types = ['full', 'partial_dollar', 'partial_percentage', 'none', undefined] as const;
  expect(types.map((subsidyType) => isSubsidizedMeal({ subsidyType }))).toEqual([
    true,
    true,
    true,
    false,
    false,
  ]);
});
