import { selectMealDetailsMealServicesDetails } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { useMealServiceShowSavorixRating } from '@/dashboard/menu/card/useMealServiceShowSavorixRating';
import { useV3Selector } from '@/dashboard/state/v3State';

/** The score of the page's meal service, which stays hidden until the user has rated one of its dishes. */
export function useSavorixForMealService() {
  const service = useV3Selector(selectMealDetailsMealServicesDetails);
  const { hasUserRated, showUserSavorixSummary } = useMealServiceShowSavorixRating(service ?? {}, true);
  return {
    score: hasUserRated ? (service?.mealServiceSavorix ?? null) : null,
    showUserSavorixSummary,
    uniqueItemRatingCount: service?.uniqueItemRatingCount ?? 0,
    userCommentsCount: service?.userCommentsCount ?? 0,
  };
}
