import { makeUser, wireProfile } from '@/dashboard/state/testing/makers';
import { serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { loadMealDetails } from '../meal_details/mealDetailsLoading';
import { selectMealDetails } from '../meal_details/mealDetailsSelectors';
import { answersToArrive, DATE, GET_ORDERS, GET_PROFILE } from './calendar';
import { wireLocationEntry, wireMeal, wireService } from './wire';

export const LUNCH = { date: DATE, locationId: '12', mealType: 'Lunch', time: '12:00:00' };
export const GET_SERVICE =
  'GET /api/v5/dashboard/meal_service_details?location_id=12&date=2024-05-06&meal_time=12%3A00%3A00&meal_type=Lunch&use_user_schedule=false';
export const GET_SERVICE_TOTAL =
  'GET /api/v5/dashboard/order_total?date=2024-05-06&location_id=12&meal_type=Lunch&time=12%3A00%3A00';
export const GET_BOTH_RATINGS = 'GET /api/v5/dashboard/ratings/get_ratings_for_meals?meal_ids=7,8';

/** Two partners' menus with the same dish. */
export const twoMenus = () => [wireLocationEntry(wireService({ meals: [wireMeal(), wireMeal({ id: 8 })] }))];

/** The store of a user who opens the details of that lunch. `answers` replace the usual ones. */
export async function startMealDetails(answers: Record<string, unknown> = {}) {
  const given: Record<string, unknown> = {
    [GET_SERVICE]: twoMenus(),
    [GET_SERVICE_TOTAL]: { remaining_orderable_amount: 3000, total_this_service: 0 },
    [GET_ORDERS]: [],
    [GET_BOTH_RATINGS]: [7, 8].map((meal) => ({ meal, id: null, items: [{ menu_item: 812 }] })),
    [GET_PROFILE]: wireProfile(),
    ...answers,
  };
  const store = makeStore({ user: makeUser() });
  const sent = serve(given);
  await store.dispatch(loadMealDetails(LUNCH));
  await answersToArrive();
  const details = () => selectMealDetails(store.getState());
  return { answers: given, details, sent, store };
}
