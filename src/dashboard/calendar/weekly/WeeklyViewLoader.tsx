import { StyleSheet, View } from 'react-native';

import { SHAPE_COLOR, Sheen } from '@/ui/surfaces/Shimmer';
import { colors } from '@/ui/theme/theme';
import { MealServiceOverviewSkeleton } from '../service_card/MealServiceCardLoader';
import { cardStyles } from '../service_card/mealServiceCardStyles';
import { DAY_HEADER_HEIGHT, DAY_HEADER_MARGIN } from './DayHeaderContent';
import { mealCardStyles } from './meal_card/mealCardStyles';

/** Placeholder of the days while the week loads. */
export function WeeklyViewLoader({ isAdminOfPTLocation }: { isAdminOfPTLocation: boolean }) {
  return (
    <View accessibilityLabel="Loading the menus" accessibilityRole="progressbar" accessible>
      <View style={[styles.shape, styles.foldAll]} />
      {[1, 2, 3].map((day) => (
        <View key={day} style={styles.day}>
          <View style={styles.header}>
            <View style={[styles.shape, styles.date]} />
            <View style={[styles.shape, styles.orders]} />
            <View style={[styles.shape, styles.chevron]} />
          </View>
          {isAdminOfPTLocation && <View style={[styles.shape, styles.pickup]} />}
          <MealServiceSkeleton />
        </View>
      ))}
      <Sheen />
    </View>
  );
}

function MealServiceSkeleton() {
  return (
    <View style={cardStyles.card}>
      <View style={cardStyles.productType}>
        <View style={[styles.shape, styles.switch]} />
      </View>
      <MealServiceOverviewSkeleton />
      <View style={styles.divider} />
      <View style={[styles.shape, styles.link]} />
      <View style={[mealCardStyles.card, styles.meal]}>
        <View style={[styles.shape, mealCardStyles.picture]} />
        <View style={styles.facts}>
          <View style={[styles.shape, styles.line, styles.short]} />
          <View style={[styles.shape, styles.line]} />
          <View style={[styles.shape, styles.line, styles.short]} />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  shape: { backgroundColor: SHAPE_COLOR },
  foldAll: {
    alignSelf: 'flex-end',
    borderRadius: 14,
    height: 28,
    marginRight: 16,
    marginVertical: 8,
    width: 88,
  },
  day: { borderTopColor: colors.secondary.s200, borderTopWidth: 1, paddingBottom: 10 },
  header: {
    alignItems: 'center',
    columnGap: 14,
    flexDirection: 'row',
    height: DAY_HEADER_HEIGHT,
    paddingHorizontal: DAY_HEADER_MARGIN,
  },
  date: { borderRadius: 4, height: 18, width: 92 },
  orders: { borderRadius: 15, height: 30, width: 76 },
  chevron: { borderRadius: 14, height: 28, marginLeft: 'auto', width: 28 },
  pickup: { borderRadius: 18, height: 36, marginBottom: 6, marginHorizontal: 10 },
  switch: { borderRadius: 17, height: 34, marginVertical: 1, width: 120 },
  divider: { backgroundColor: colors.secondary.s200, height: 1, marginHorizontal: 14, marginTop: 12 },
  link: { alignSelf: 'flex-end', borderRadius: 4, height: 13, margin: 14, width: 110 },
  meal: { alignItems: 'center', columnGap: 10, flexDirection: 'row', height: 160, padding: 10 },
  facts: { flex: 1, rowGap: 10 },
  line: { borderRadius: 4, height: 12 },
  short: { width: '60%' },
});
