import { build_query, build_url, get, throw_resp_error } from '../../core/http';
import { snakeToCamel } from '../../core/keyCase';
import type { SessionCookies } from '../../core/storage';
import type { MealServiceAnswer } from './mealDetailsFormatters';

/** Names one meal service, as the page's route does. */
export interface MealServiceQuery {
  /** "YYYY-MM-DD" */
  date: string;
  locationId: number;
  mealType: string;
  /** The local time, "HH:mm:ss". */
  time: string;
}

/** An empty list when there is no such service. */
export async function getMealService({
  cookies,
  date,
  locationId,
  mealType,
  time,
  useUserSchedule = false,
}: MealServiceQuery & {
  cookies: SessionCookies | null;
  useUserSchedule?: boolean;
}): Promise<MealServiceAnswer> {
  const query = build_query({
    location_id: locationId,
    date,
    meal_time: time,
    meal_type: mealType,
    use_user_schedule: useUserSchedule,
  });
  const response = await get(build_url(`/api/v5/dashboard/meal_service_details${query}`), { cookies });
  if (!response.ok) {
    const context = `get meal service api call failed with locationId ${locationId}, date ${date}, time ${time}, and mealType ${mealType}`;
    await throw_resp_error(response, context);
  }
  return snakeToCamel(await response.json());
}
