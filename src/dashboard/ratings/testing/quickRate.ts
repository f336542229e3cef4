import type { ItemFeedback, MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import type { RatingMealService } from '@/dashboard/state/records';

export const PATH = '/api/v5/dashboard';
export const getMenus = (...mealIds: number[]) =>
  `GET ${PATH}/ratings/get_ratings_for_meals?meal_ids=${mealIds.join(',')}`;
export const getSummary = (...mealIds: number[]) =>
  `GET ${PATH}/ratings/get_rating_summary?meal_ids=${mealIds.join(',')}`;
export const POST_FACE = `POST ${PATH}/meal_experience_feedback`;
export const patchFace = (id: number) => `PATCH ${PATH}/meal_experience_feedback/${id}`;

export const makeRatedDish = (fields: Partial<ItemFeedback> = {}): ItemFeedback => ({
  id: null,
  isPositive: null,
  itemOrdered: false,
  menuItem: 812,
  name: 'Lentil Soup',
  orderCount: 0,
  reasons: [],
  scheduledMeal: 7,
  ...fields,
});

/** An unrated buffet with one dish. */
export const makeMenu = (meal: number, fields: Partial<MealFeedback> = {}): MealFeedback => ({
  addressTimezone: 'America/Los_Angeles',
  comment: '',
  deliveryAddressId: 12,
  hasAnyOrders: false,
  id: null,
  isPantrio: false,
  isPositive: null,
  items: [makeRatedDish({ scheduledMeal: meal })],
  meal,
  mealTime: '2024-05-06T19:00:00Z',
  mealType: 'Lunch',
  reasons: [],
  uneatenMealId: null,
  vendorName: `Partner ${meal}`,
  ...fields,
});

/** A menu from which one dish was ordered. */
export const makeOrderedMenu = (
  meal: number,
  fields: Partial<MealFeedback> = {},
  dish: Partial<ItemFeedback> = {},
) =>
  makeMenu(meal, {
    hasAnyOrders: true,
    isPantrio: true,
    items: [
      makeRatedDish({ itemOrdered: true, menuItem: 100 + meal, orderCount: 1, scheduledMeal: meal, ...dish }),
    ],
    ...fields,
  });

export const makeRatingService = (menus: MealFeedback[]): Partial<RatingMealService> => ({
  date: '2024-05-06',
  mealIds: menus.map(({ meal }) => meal),
  mealType: 'Lunch',
  productType: menus[0]?.isPantrio ? 'pantrio' : 'refectra',
});
