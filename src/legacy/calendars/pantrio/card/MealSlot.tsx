import { useLayoutEffect, useRef, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';

import { colors } from '@/ui/theme/legacyTheme';
import type { PantrioMeal } from '../../../state/pantrio/pantrioRecords';
import { getMealCardHeight, Meal } from './Meal';
import { useMealListContext } from './mealListContext';

const BORDER = 1;

/** The frame of a meal's card. Its content is drawn only near the screen. */
export function MealSlot({ meal }: { meal: PantrioMeal }) {
  const { cards, openMeal } = useMealListContext();
  const { id } = meal;
  const isNear = useSyncExternalStore(cards.subscribe, () => cards.isNear(id));
  const frame = useRef<View>(null);
  // A layout effect, so that `useSyncExternalStore` already finds the first cards and draws them in the same frame.
  useLayoutEffect(() => (frame.current ? cards.place(id, frame.current) : undefined), [cards, id]);
  return (
    <View
      collapsable={false}
      ref={frame}
      style={[styles.frame, { height: getMealCardHeight(meal) + 2 * BORDER }]}
    >
      {isNear && <Meal meal={meal} onOpen={() => openMeal(meal)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { borderColor: colors.gray_tone, borderRadius: 12, borderWidth: BORDER },
});
