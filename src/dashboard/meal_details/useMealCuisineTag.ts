import { useCuisineTags } from '@/dashboard/common/tagNames';
import type { MealOfDetails } from '@/dashboard/data/meal_details/mealDetailsFormatters';

/** The name of the meal's cuisine. Empty when the dictionary doesn't have it. */
export const useMealCuisineTag = ({ targetCuisineTag }: Pick<MealOfDetails, 'targetCuisineTag'>): string =>
  useCuisineTags({ tagIds: targetCuisineTag == null ? null : [targetCuisineTag] })[0] ?? '';
