import { StyleSheet, View } from 'react-native';

import { getPluralText } from '@/core/values/texts';
import type { MealOfDetails } from '@/dashboard/data/meal_details/mealDetailsFormatters';
import { selectUserOrders } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { MenuItem } from '@/dashboard/state/records';
import { getItemOrderedQuantityFromUserOrdersByItem } from '@/dashboard/state/rules/availability';
import { useV3Selector } from '@/dashboard/state/v3State';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { useMealCuisineTag } from '../useMealCuisineTag';
import { MealRatings } from './rating/MealRatings';

/** Heads a delivered menu: its rating, its partner, and how many different dishes the user ordered from it. */
export function MealHeader({ items, meal }: { items: MenuItem[]; meal: MealOfDetails }) {
  const cuisine = useMealCuisineTag(meal);
  const quantity = useV3Selector(
    (state) =>
      items.filter((item) => getItemOrderedQuantityFromUserOrdersByItem(selectUserOrders(state), item) > 0)
        .length,
  );
  return (
    <View style={styles.header}>
      <MealRatings hasOrders={quantity > 0} meal={meal} />
      <View style={styles.partner}>
        <Text accessibilityRole="header" style={textStyles.subtitle}>
          {meal.vendor.name}
        </Text>
        {meal.productType === PRODUCT_TYPES.PANTRIO && (
          <View style={styles.facts}>
            {cuisine ? (
              <>
                <Text style={styles.fact}>{cuisine}</Text>
                <View style={styles.dot} />
              </>
            ) : null}
            <Text style={styles.fact}>
              <Text style={styles.quantity}>{quantity}</Text> Ordered{' '}
              {getPluralText(quantity, 'Items', 'Item')}
            </Text>
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flex: 1 },
  partner: {
    justifyContent: 'center',
    minHeight: 48,
    paddingBottom: 8,
    paddingLeft: 6,
    paddingRight: 40,
    paddingTop: 6,
  },
  facts: { alignItems: 'center', columnGap: 6, flexDirection: 'row', flexWrap: 'wrap' },
  fact: { color: colors.secondary.s700 },
  quantity: { ...textStyles.strong, color: colors.secondary.s900 },
  dot: { backgroundColor: colors.secondary.s400, borderRadius: 2, height: 4, width: 4 },
});
