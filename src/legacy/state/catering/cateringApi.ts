import { build_query, build_url, get, readAnswer, type RequestOptions } from '@/core/http/http';
import { formatMealDetail, formatMeals, type MealDetailAnswer } from './cateringFormatters';
import type { CateringMeal, CateringMealDetail, ScheduledMeal } from './cateringRecords';

const MEALS = '/api/v4/scheduled_meals';

interface MealsRequest {
  start: string;
  end: string;
  companyAddressId: number;
  user: RequestOptions;
}

export async function get_meals({
  start,
  end,
  companyAddressId,
  user,
}: MealsRequest): Promise<CateringMeal[]> {
  const query = build_query({ start, end, company_address: companyAddressId });
  const response = await get(build_url(MEALS + query), user);
  return formatMeals(await readAnswer<ScheduledMeal[]>(response, 'get_meals'));
}

interface MealDetailRequest {
  meal: { id: number };
  user: RequestOptions;
  noDisplayTags?: boolean;
}

export async function get_meal_detail({
  meal,
  user,
  noDisplayTags,
}: MealDetailRequest): Promise<CateringMealDetail> {
  const response = await get(
    build_url(`${MEALS}/${meal.id}?${noDisplayTags ? 'no_display_tags=1' : ''}`),
    user,
  );
  return formatMealDetail(await readAnswer<MealDetailAnswer>(response, 'get_meal_detail GET request'));
}
