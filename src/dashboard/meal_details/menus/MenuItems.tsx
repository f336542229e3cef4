import { useIsAfterDeliveryView } from '@/dashboard/common/usePageContext';
import { selectMealDetailsMeals } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';
import { AfterDeliveryView, type MenuEntries } from './AfterDeliveryView';
import { BeforeDeliveryView } from './BeforeDeliveryView';

/** The page's dishes of the active product type. */
export function MenuItems({ itemRefs }: { itemRefs: MenuEntries }) {
  const meals = useV3Selector(selectMealDetailsMeals);
  const isAfterDeliveryView = useIsAfterDeliveryView();
  return isAfterDeliveryView ? (
    <AfterDeliveryView itemRefs={itemRefs} meals={meals} />
  ) : (
    <BeforeDeliveryView meals={meals} />
  );
}
