import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useClock } from '@/dashboard/common/useClock';
import { Image } from '@/ui/pictures/CachedImage';
import { Card } from '@/ui/surfaces/LegacyCard';
import { MealPills } from '../../ordering/status/MealPills';
import type { PantrioMeal } from '../../state/pantrio/pantrioRecords';
import { getMealLockAndDeliveryFlags } from '../../state/pantrio/rules/mealTimeline';
import { UpcomingMealOverView } from './UpcomingMealOverView';
import type { UpcomingTab } from './upcomingTabs';

interface UpcomingMealCardProps {
  activeTab: UpcomingTab;
  meal: PantrioMeal;
  userId: number | null;
}

export function UpcomingMealCard({ activeTab, meal, userId }: UpcomingMealCardProps) {
  const isOpenForLastMinOrders = useClock(() => getMealLockAndDeliveryFlags({ meal }).isOpenForLastMinOrders);
  return (
    <Card style={styles.card}>
      <ItemImage href={meal.vendor.image}>
        <MealPills meal={{ ...meal, isOpenForLastMinOrders }} />
      </ItemImage>
      <UpcomingMealOverView activeTab={activeTab} meal={meal} userId={userId} />
    </Card>
  );
}

function ItemImage({ href, children }: { href: string | null | undefined; children: ReactNode }) {
  return (
    <View>
      <Image source={{ uri: href ?? '' }} style={href ? styles.picture : styles.placeholder} width={270} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexGrow: 1, overflow: 'hidden' },
  picture: { height: 200 },
  placeholder: { height: 140 },
});
