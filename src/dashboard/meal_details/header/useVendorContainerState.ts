import { useEffect, useEffectEvent, useState } from 'react';

import { useActiveProductType } from '@/dashboard/common/usePageContext';
import type { MealOfDetails } from '@/dashboard/data/meal_details/mealDetailsFormatters';
import type { ProductType } from '@/dashboard/state/records';

const TURN_MS = 5000;

/** The next meal of the product type, searched for one round. Without any, the index stays. */
function findNext(meals: readonly MealOfDetails[], index: number, productType: ProductType | null): number {
  const round = meals.map((_, step) => (index + 1 + step) % meals.length);
  return round.find((position) => meals[position]?.productType === productType) ?? index;
}

/**
 * The meal whose partner is on show, and the one after it. They move on at intervals, and when the product type changes.
 */
export function useVendorContainerState(meals: readonly MealOfDetails[]) {
  const productType = useActiveProductType();
  const [shown, setShown] = useState({ index: findNext(meals, 0, productType), productType });
  const next = findNext(meals, shown.index, productType);
  if (shown.productType !== productType) setShown({ index: next, productType });

  const turn = useEffectEvent(() => next !== shown.index && setShown({ index: next, productType }));
  useEffect(() => {
    const timer = setInterval(() => turn(), TURN_MS);
    return () => clearInterval(timer);
  }, [meals.length, productType]);
  return { meal: meals[shown.index], nextMeal: meals[next] };
}
