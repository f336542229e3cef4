import type { MealDetailsMealService } from '@/dashboard/data/meal_details/mealDetailsFormatters';
import { selectIsUserCompanyAdminForLocation } from '@/dashboard/state/user/userSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';

type RatedService = Partial<Pick<MealDetailsMealService, 'locationId' | 'meals'>>;

/** The score of a meal service is visible to administrators and to users who have rated one of its dishes. */
export function useMealServiceShowSavorixRating({ locationId, meals = [] }: RatedService, enabled: boolean) {
  const isAdministrator = useV3Selector((state) => selectIsUserCompanyAdminForLocation(state, locationId));
  const hasUserRated =
    enabled &&
    meals.some(({ items }) =>
      Object.values(items).some((dishes) => dishes.some((dish) => dish.userItemFeedback?.id)),
    );
  return { hasUserRated, showUserSavorixSummary: hasUserRated || isAdministrator };
}
