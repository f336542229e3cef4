import { build_query, build_url, get, readAnswer, type RequestOptions } from '@/core/http/http';
import { get_meal_detail } from '../catering/cateringApi';
import { getMeal, getMealOrder } from '../pantrio/pantrioApi';
import { formatCateringReminderMeal, formatPantrioReminderMeal } from './remindersFormatters';
import type { ReminderMealDetail, UnratedMeal } from './remindersSlice';

export async function getRecentUnratedMealIds({
  user,
  companyAddressId,
}: {
  user: RequestOptions;
  companyAddressId: number;
}): Promise<UnratedMeal[]> {
  const query = build_query({ company_address: companyAddressId });
  const response = await get(build_url(`/api/v4/quick_rate_meals${query}`), user);
  const { results } = await readAnswer<{ results: UnratedMeal[] }>(
    response,
    'getRecentUnratedMealIds GET request ',
  );
  return results.map(({ id, pantrio }) => ({ id, pantrio }));
}

export async function getMealDetail(
  { id, pantrio }: UnratedMeal,
  user: RequestOptions,
): Promise<ReminderMealDetail> {
  if (!pantrio)
    return formatCateringReminderMeal(await get_meal_detail({ meal: { id }, user, noDisplayTags: true }));
  const request = { cookies: user.cookies, mealId: id };
  const [meal, order] = await Promise.all([
    getMeal({ ...request, noDisplayTags: true }),
    getMealOrder(request),
  ]);
  return formatPantrioReminderMeal(meal, order);
}
