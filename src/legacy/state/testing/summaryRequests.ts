import { camel_to_snake } from '@/core/values/keyCase';
import type { PantrioMeal } from '../pantrio/pantrioRecords';
import { HARBOR } from './makeLegacyStore';
import { makePantrioMeal } from './pantrioMakers';

/** The overviews' requests contain dates, which are calculated from this time. */
export const SUMMARY_NOW = Date.parse('2026-03-10T15:00:00Z');

export const insightRequest = (endpoint: string, location = HARBOR, start = '2026-02-08') =>
  `GET /api/v4/company_address/${location.id}/${endpoint}?start=${start}&end=2026-03-10`;

export const upcomingMealsRequest = (location = HARBOR) =>
  `GET /api/v4/pantrio/meals?address_id=${location.id}&upcoming=1`;

export const recentMealsRequest = (location = HARBOR) =>
  `GET /api/v4/pantrio/recent_meals?address_id=${location.id}&upcoming=1`;

export const ratingsRequest = (mealId: number) =>
  `GET /api/v4/user_item_feedback?current_user=1&meal=${mealId}`;

export const wirePantrioMeal = (fields: Partial<PantrioMeal>) => camel_to_snake(makePantrioMeal(fields));

/** The answers that complete a recent Pantrio meal, in which the user ordered two boxes of dish 1 and rated nothing. */
export const recentMealAnswers = (id: number, fields: Partial<PantrioMeal> = {}) => ({
  [`GET /api/v4/pantrio/meals/${id}?`]: wirePantrioMeal({ id, mealName: `Menu ${id}`, ...fields }),
  [`GET /api/v4/pantrio/meals/${id}/user_orders`]: [
    { item_id: 1, meal_id: id, quantity: 2, names_on_boxes: [] },
  ],
  [ratingsRequest(id)]: [],
});
