import { View } from 'react-native';

import { useRowsInViewport } from '@/dashboard/common/useRowsInViewport';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { ProductType, WeeklyMeal } from '@/dashboard/state/records';
import { MealCard, type MealCardProps } from './MealCard';
import { MEAL_CARD_GAP } from './mealCardStyles';

interface MealCardsProps extends Omit<MealCardProps, 'height' | 'isVisibleOnScreen' | 'meal'> {
  activeProductType: ProductType;
  /** All of that product type. */
  meals: WeeklyMeal[];
}

function getCardHeight(productType: ProductType, isAdmin: boolean): number {
  if (productType === PRODUCT_TYPES.PANTRIO) return 160;
  return isAdmin ? 174 : 134;
}

/** The menus of one meal service. */
export function MealCards({ activeProductType, meals, ...card }: MealCardsProps) {
  const height = getCardHeight(activeProductType, card.isAdmin);
  const { end, ref, start } = useRowsInViewport(meals.map(() => height + MEAL_CARD_GAP));
  return (
    <View collapsable={false} ref={ref}>
      {meals.map((meal, index) => (
        <MealCard
          {...card}
          height={height}
          isVisibleOnScreen={index >= start && index < end}
          key={meal.id}
          meal={meal}
        />
      ))}
    </View>
  );
}
