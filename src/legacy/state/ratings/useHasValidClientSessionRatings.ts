import { useClock } from '@/dashboard/common/useClock';
import { type Product, selectProductRecord } from '../app/user';
import { useLegacySelector } from '../store';
import { selectHasStoredRating } from './ratingsSelectors';

interface RatingsRequest {
  /** The time is an instant as ISO 8601 text. */
  meal: { id: number | null; time: string };
  productContext: Product;
}

/** Whether ratings of a meal are visible: to administrators once it was served, to others once they have rated it. */
export function useHasValidClientSessionRatings({ meal, productContext }: RatingsRequest): boolean {
  const isServed = useClock(() => Date.parse(meal.time) <= Date.now());
  return useLegacySelector((state) => {
    if (!isServed) return false;
    if (selectProductRecord(state, productContext)?.is_company_admin) return true;
    return meal.id !== null && selectHasStoredRating(state, { product: productContext, meal_id: meal.id });
  });
}
