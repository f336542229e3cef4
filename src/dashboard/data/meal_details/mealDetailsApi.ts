import { build_query, build_url, get, readAnswer, type RequestOptions } from '@/core/http/http';
import { snakeToCamel } from '@/core/values/keyCase';
import type { MealServiceAnswer } from './mealDetailsFormatters';

/** Identifies one meal service, like the page's route. */
export interface MealServiceQuery {
  /** "YYYY-MM-DD" */
  date: string;
  locationId: number;
  mealType: string;
  /** The local time, "HH:mm:ss". */
  time: string;
}

/** The answer is an empty list when there is no such service. */
export async function getMealService({
  cookies,
  date,
  locationId,
  mealType,
  time,
  useUserSchedule = false,
}: RequestOptions & MealServiceQuery & { useUserSchedule?: boolean }): Promise<MealServiceAnswer> {
  const query = build_query({
    location_id: locationId,
    date,
    meal_time: time,
    meal_type: mealType,
    use_user_schedule: useUserSchedule,
  });
  const response = await get(build_url(`/api/v5/dashboard/meal_service_details${query}`), { cookies });
  const context = `get meal service api call failed with locationId ${locationId}, date ${date}, time ${time}, and mealType ${mealType}`;
  return snakeToCamel(await readAnswer(response, context));
}
