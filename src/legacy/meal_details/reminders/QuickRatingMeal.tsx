import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { fontFamilies, textStyles } from '@/ui/theme/theme';
import { useHasValidClientSessionRatings } from '../../state/ratings/useHasValidClientSessionRatings';
import type { ReminderMealDetail } from '../../state/reminders/remindersSlice';
import { IconButton } from '../../widgets/buttons/IconButton';
import { formatTimeWithTimezone } from '../../widgets/dateFormatters';
import { MealTimeAndType } from '../../widgets/meals/MealTimeAndType';
import { MARGIN } from '../../widgets/spacing';
import { QuickRatingItem } from './QuickRatingItem';
import { PRODUCT_NAMES } from './useQuickRatingModalState';

const PRODUCT_COLORS = { catering: '#D479FF', pantrio: '#7987FF' };

/** One page of the rating reminder: which meal it was, and its dishes. */
export function QuickRatingMeal({
  meal,
  onViewDetails,
}: {
  meal: ReminderMealDetail;
  onViewDetails: () => void;
}) {
  const areThereMealItemRatingsForMeal = useHasValidClientSessionRatings({
    meal,
    productContext: meal.product,
  });
  return (
    <View style={styles.page}>
      <View style={styles.top}>
        <View style={[styles.pill, { backgroundColor: PRODUCT_COLORS[meal.product] }]}>
          <Text style={styles.product}>{PRODUCT_NAMES[meal.product]}</Text>
        </View>
        <IconButton onClick={onViewDetails} style={styles.link}>
          <Text style={styles.linkText}>View details</Text>
          <CaretRightIcon color={colors.brand_base} size={14} weight="bold" />
        </IconButton>
      </View>
      <MealTimeAndType
        mealType={meal.mealType.toUpperCase()}
        time={formatTimeWithTimezone(meal.time, meal.timezone, 'dddd, MMM D - h:mm A')}
      />
      <Text accessibilityRole="header" numberOfLines={2} style={styles.name}>
        {meal.mealName}
      </Text>
      <Text numberOfLines={1} style={styles.by}>
        By <Text style={styles.vendor}>{meal.vendorName}</Text>
      </Text>
      <ScrollView
        contentContainerStyle={styles.items}
        showsVerticalScrollIndicator={false}
        style={styles.list}
      >
        {meal.items.map((item) => (
          <QuickRatingItem
            areThereMealItemRatingsForMeal={areThereMealItemRatingsForMeal}
            item={item}
            key={item.id}
            meal={meal}
          />
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, flexShrink: 1, paddingHorizontal: MARGIN },
  top: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between', marginTop: 4 },
  pill: { alignItems: 'center', borderRadius: 11, height: 22, justifyContent: 'center', width: 110 },
  product: { ...textStyles.bold, color: colors.bgUnshaded },
  link: { alignItems: 'center', columnGap: 4, flexDirection: 'row', height: 44 },
  linkText: { ...textStyles.strong, color: colors.brand_base_dark },
  name: { ...textStyles.subtitle, lineHeight: 23, marginTop: 4 },
  by: { color: colors.medium_slate, lineHeight: 20 },
  vendor: { fontFamily: fontFamilies.MetricRegularItalic },
  list: {
    borderBottomWidth: 1,
    borderColor: colors.gray_tone,
    borderTopWidth: 1,
    flexBasis: 250,
    marginTop: 12,
  },
  items: { paddingVertical: 12, rowGap: 12 },
});
