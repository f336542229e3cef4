import { useActiveProductType, useIsAfterDeliveryView } from '@/dashboard/common/usePageContext';
import { selectMealDetailsMeals } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { useServedMenus } from '@/dashboard/menu/rating/useServedMenus';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import { useV3Selector } from '@/dashboard/state/v3State';
import { AfterDeliveryView, type MenuEntries } from './AfterDeliveryView';
import { BeforeDeliveryView } from './BeforeDeliveryView';

/** The page's dishes of the active product type. */
export function MenuItems({ itemRefs }: { itemRefs: MenuEntries }) {
  const meals = useV3Selector(selectMealDetailsMeals);
  const activeProductType = useActiveProductType();
  const isAfterDeliveryView = useIsAfterDeliveryView();
  useServedMenus(
    meals.flatMap(({ items }) => (activeProductType && items[activeProductType]) ?? []),
    { isMealDetails: true, isPantrio: activeProductType === PRODUCT_TYPES.PANTRIO },
  );
  return isAfterDeliveryView ? (
    <AfterDeliveryView itemRefs={itemRefs} meals={meals} />
  ) : (
    <BeforeDeliveryView meals={meals} />
  );
}
