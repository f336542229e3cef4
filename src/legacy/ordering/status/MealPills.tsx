import { StyleSheet } from 'react-native';

import { colors } from '@/ui/theme/legacyTheme';
import { addOpacityToColor } from '@/ui/theme/theme';
import type { PantrioMeal } from '../../state/pantrio/pantrioRecords';
import { MealOptionPill } from './MealOptionPill';
import { MealStatusIconPill } from './MealStatusIconPill';

/** The option and the status, over the right side of a meal's large picture. */
export function MealPills({ meal }: { meal: PantrioMeal }) {
  return (
    <>
      <MealOptionPill containerStyle={styles.option} mealType={meal.mealType} number={meal.optionNumber} />
      <MealStatusIconPill
        areThereMealOptions={meal.optionNumber != null}
        isOpenForLastMinOrders={meal.isOpenForLastMinOrders}
        isSample={meal.isSample}
        locksSoon={meal.locksSoon}
      />
    </>
  );
}

const styles = StyleSheet.create({
  option: {
    backgroundColor: addOpacityToColor(colors.dark_charcoal, 0.75),
    borderRadius: 13,
    height: 26,
    justifyContent: 'center',
    paddingHorizontal: 12,
    position: 'absolute',
    right: 20,
    top: 20,
  },
});
