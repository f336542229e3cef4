import { use, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { sortPure } from '@/core/values/comparators';
import { PageScrollContext } from '@/dashboard/common/pageScroll';
import { useActiveProductType } from '@/dashboard/common/usePageContext';
import type { MealOfDetails } from '@/dashboard/data/meal_details/mealDetailsFormatters';
import { selectUserOrders } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { sortMealsByOrderCountAndByCpLabel } from '@/dashboard/state/rules/comparators';
import { sortMenuItems } from '@/dashboard/state/rules/menuItems';
import { useV3Selector } from '@/dashboard/state/v3State';
import { MealHeader } from './MealHeader';
import { MenuItemsAccordion } from './MenuItemsAccordion';
import { useAccordionCloseMap } from './useAccordionCloseMap';

/** By meal id: the view that holds the menu, for the tags that scroll there. */
export type MenuEntries = Map<number, View | null>;

const getDishes = ({ items, productType }: MealOfDetails) => items[productType] ?? [];

/** Each partner's menu with its rating, those with most of the user's boxes first. */
export function AfterDeliveryView({ itemRefs, meals }: { itemRefs: MenuEntries; meals: MealOfDetails[] }) {
  const activeProductType = useActiveProductType();
  const userOrders = useV3Selector(selectUserOrders);
  const { isExpanded, toggle } = useAccordionCloseMap<number>();
  const menus = sortPure(
    meals.filter((meal) => meal.productType === activeProductType && getDishes(meal).length > 0),
    (one, other) => sortMealsByOrderCountAndByCpLabel(one, other, userOrders),
  );
  const { reportMove } = use(PageScrollContext);
  // A last-minute order can make menus change places while the page keeps its length.
  useEffect(() => reportMove(), [reportMove, userOrders]);
  return menus.map((meal, index) => (
    <View
      collapsable={false}
      key={meal.id}
      ref={(entry) => void itemRefs.set(meal.id, entry)}
      style={index > 0 && styles.next}
    >
      <AfterDeliveryMeal
        isExpanded={isExpanded(meal.id)}
        isLeading={index === 0}
        meal={meal}
        onExpand={() => toggle(meal.id)}
      />
    </View>
  ));
}

interface AfterDeliveryMealProps {
  isExpanded: boolean;
  isLeading: boolean;
  meal: MealOfDetails;
  onExpand: () => void;
}

function AfterDeliveryMeal({ meal, ...accordion }: AfterDeliveryMealProps) {
  const items = sortMenuItems({ items: [...getDishes(meal)] });
  return (
    <MenuItemsAccordion
      {...accordion}
      headerContent={<MealHeader items={items} meal={meal} />}
      items={items}
      label={`Dishes of ${meal.vendor.name}`}
    />
  );
}

const styles = StyleSheet.create({
  // The faces stand above their partner's name, so the space tells to which menu they belong.
  next: { marginTop: 28 },
});
