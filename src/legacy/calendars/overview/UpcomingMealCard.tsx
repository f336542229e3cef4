/*
 * Draws one upcoming Pantrio meal as a card: the picture with the option and status pills over it,
 * and the meal's details below. The tab and the user pass straight through to the details, while
 * the flag for last-minute orders is worked out here.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useClock } from '@/dashboard/common/useClock';
import { Image } from '@/ui/pictures/CachedImage';
import { Card } from '@/ui/surfaces/LegacyCard';
import { colors } from '@/ui/theme/legacyTheme';
import { addOpacityToColor } from '@/ui/theme/theme';
import type { PantrioMeal } from '../../state/pantrio/pantrioRecords';
import { getMealLockAndDeliveryFlags } from '../../state/pantrio/rules/mealTimeline';
import { MealOptionPill } from '../status/MealOptionPill';
import { MealStatusIconPill } from '../status/MealStatusIconPill';
import { UpcomingMealOverView } from '../status/UpcomingMealOverView';
import type { UpcomingTab } from './upcomingTabs';

interface UpcomingMealCardProps {
  activeTab: UpcomingTab;
  meal: PantrioMeal;
  userId: number | null;
}

export function UpcomingMealCard({ activeTab, meal, userId }: UpcomingMealCardProps) {
  // The flag depends on the time as well as the meal, so it goes through the clock hook. A plain
  // boolean compares equal while nothing changes, which a new flags object wouldn't.
  const isOpenForLastMinOrders = useClock(() => getMealLockAndDeliveryFlags({ meal }).isOpenForLastMinOrders);
  return (
    <Card style={styles.card}>
      <ItemImage href={meal.vendor.image}>
        <MealOptionPill containerStyle={styles.option} mealType={meal.mealType} number={meal.optionNumber} />
        <MealStatusIconPill
          areThereMealOptions={meal.optionNumber != null}
          isOpenForLastMinOrders={isOpenForLastMinOrders}
          isSample={meal.isSample}
          locksSoon={meal.locksSoon}
        />
      </ItemImage>
      <UpcomingMealOverView activeTab={activeTab} meal={meal} userId={userId} />
    </Card>
  );
}

/**
 * The children come after the image, so they are painted on top of it, and absolutely positioned
 * ones are placed against this `View`.
 */
function ItemImage({ href, children }: { href: string | null | undefined; children: ReactNode }) {
  // Without a picture the image keeps a height of 140 instead of 200, so the pills still have an
  // area to lie on.
  return (
    <View>
      <Image source={{ uri: href ?? '' }} style={href ? styles.picture : styles.placeholder} width={270} />
      {children}
    </View>
  );
}

/**
 * The option pill's radius is half its height, 13 of 26, which gives it round ends.
 */
const styles = StyleSheet.create({
  card: { flexGrow: 1, overflow: 'hidden' },
  picture: { height: 200 },
  placeholder: { height: 140 },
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
