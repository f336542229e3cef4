/*
 * Makes Pantrio dishes, meals and order lines for tests, both as the app keeps them and, for
 * meals, as the backend sends them. Given fields replace the defaults at the top level only, and
 * nothing is recalculated: a test that changes one field must also set those that depend on it.
 */
import { camel_to_snake } from '@/core/values/keyCase';
import type { PantrioItem, PantrioMeal, PantrioOrderLine } from '../pantrio/pantrioRecords';

/**
 * The three prices differ, so a test shows which of them the code used.
 */
export const makePantrioItem = (fields: Partial<PantrioItem> = {}): PantrioItem => ({
  id: 1,
  name: 'Chicken Pad Thai',
  description: 'Rice noodles, egg, bean sprouts and peanuts.',
  tags: [],
  displayDietaryTags: [],
  displayAllergenTags: [],
  totalOunces: 14,
  price: { base: 1000, effective: 1200, priceWithServiceFees: 1100 },
  itemAvailability: 'available',
  lastMinuteQuantityAvailable: 0,
  savorix: { score: 85, likeCount: 17, dislikeCount: 3, ratingsCount: 20 },
  orderCount: 0,
  ...fields,
});

/** Lunch on Wednesday, 2026-03-11 in Los Angeles. It is open for orders until 16:00 of the day before. */
export const makePantrioMeal = (fields: Partial<PantrioMeal> = {}): PantrioMeal => ({
  id: 12,
  mealName: 'Thai Street Food',
  mealType: 'Lunch',
  status: 'Place Order',
  tags: [],
  vendor: { id: 5, name: 'Lotus Kitchen', description: 'Family recipes from Bangkok.', tags: [] },
  items: [makePantrioItem()],
  orderedItems: 0,
  totalItems: 1,
  mealAvailability: 'available',
  mealServiceAvailability: 'location_available',
  userSubsidyInformation: { subsidyType: 'full', subsidyPct: 1, canOrderInMeal: true },
  userHasOrderInMealService: false,
  teamFeedback: [],
  time: '2026-03-11T12:00:00-07:00',
  timezone: 'America/Los_Angeles',
  lockTime: '2026-03-10T16:00:00-07:00',
  isSdoEnabled: false,
  isLastMinuteOrderingEnabled: false,
  isSample: false,
  locksSoon: false,
  isDelivered: false,
  isLocked: false,
  isOpenForOrders: true,
  isOpenForLastMinOrders: false,
  mealDate: '2026-03-11',
  startOfWeekDate: '2026-03-09',
  dayOfWeek: 3,
  ...fields,
});

/** One box of dish 1 in meal 12. With a larger quantity, each box has a name. */
export const makePantrioOrderLine = (fields: Partial<PantrioOrderLine> = {}): PantrioOrderLine => ({
  itemId: 1,
  mealId: 12,
  namesOnBoxes: Array<string>(fields.quantity ?? 1).fill('Vera Castell'),
  quantity: 1,
  userId: 57,
  ...fields,
});

/**
 * Fields that the app works out itself and the backend doesn't send. The pattern covers the whole
 * name: isOpenForOrders matches, while isLastMinuteOrderingEnabled stays in the answer.
 */
const DERIVED_FIELD = /^(dayOfWeek|isDelivered|isLocked|isOpenFor\w+|mealDate|startOfWeekDate)$/;

/** The same meal as the backend sends it, with the subsidy in percent. */
export function makePantrioMealAnswer(fields: Partial<PantrioMeal> = {}): unknown {
  // The backend's 100 stands for the 1 that makePantrioMeal uses for a full subsidy. A test that
  // passes its own userSubsidyInformation replaces this object whole and has to give percent.
  const userSubsidyInformation = { subsidyType: 'full', subsidyPct: 100, canOrderInMeal: true } as const;
  const meal = makePantrioMeal({ userSubsidyInformation, ...fields });
  // The filter must run before the conversion, because the pattern knows only the camel-case
  // names. Passing isLocked has no effect on the answer, as it is removed here: set lockTime
  // instead.
  return camel_to_snake(Object.fromEntries(Object.entries(meal).filter(([key]) => !DERIVED_FIELD.test(key))));
}
