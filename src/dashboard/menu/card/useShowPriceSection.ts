import { useDishPage } from '@/dashboard/common/dishPage';
import type { MenuItem } from '@/dashboard/state/records';
import { isPartiallySubsidizedMeal, isUnsubsidizedMeal } from '@/dashboard/state/rules/subsidy';
import { useV3Selector } from '@/dashboard/state/v3State';
import { selectServiceOfMeal, selectSubsidyInformation } from '../subsidyRules';

/** Whether the meal details page shows prices even where a dish can't be ordered any more. */
export function useShowPriceSection(
  { isOpenForOrders, mealId }: Pick<MenuItem, 'isOpenForOrders' | 'mealId'>,
  isPantrio: boolean,
): boolean {
  const page = useDishPage();
  return useV3Selector((state) => {
    if (!isPantrio) return false;
    const subsidy = selectSubsidyInformation(state, page, selectServiceOfMeal(state, page, mealId));
    return (
      isPartiallySubsidizedMeal(subsidy) ||
      isUnsubsidizedMeal(subsidy) ||
      (subsidy.userBuyIn !== 0 && isOpenForOrders === true)
    );
  });
}
