import { useNavigation } from '@react-navigation/core';
import { StyleSheet, View } from 'react-native';

import { navigate } from '@/core/navigation/navigation';
import { useTrackAnalytics } from '@/core/reporting/analytics';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import { useMinute } from '@/dashboard/common/useClock';
import { Text } from '@/ui/Text';
import { colors, fontSizes } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { MealAvailabilityStatus } from '../../ordering/availability/MealAvailabilityStatus';
import { MealLockStatus } from '../../ordering/status/MealLockStatus';
import { OrderButton } from '../../ordering/status/OrderButton';
import { ORDER_COUNTDOWN_VARIANT } from '../../ordering/status/OrderCountdown';
import type { PantrioMeal } from '../../state/pantrio/pantrioRecords';
import { getMealLockAndDeliveryFlags, getOrderButtonText } from '../../state/pantrio/rules/mealTimeline';
import { CuisineTags } from '../../widgets/meals/CuisineTags';
import { MealTimeAndType } from '../../widgets/meals/MealTimeAndType';
import { MARGIN } from '../../widgets/spacing';

interface UpcomingMealOverViewProps {
  meal: PantrioMeal;
  activeTab: 'incomplete' | 'submitted';
  userId: number | null;
}

/** The part below the picture on an upcoming meal's card. */
export function UpcomingMealOverView({ meal, activeTab, userId }: UpcomingMealOverViewProps) {
  const navigation = useNavigation();
  const track = useTrackAnalytics();
  const flags = getMealLockAndDeliveryFlags({ meal, now: useMinute() });
  const openMeal = () => {
    if (!navigation.isFocused()) return;
    void track(EVENTS_TO_LOG_TO_FIREBASE.menuFromSummaryPage, { userId });
    navigate('PantrioMealDetails', { mealId: meal.id });
  };
  const [count, state] =
    activeTab === 'incomplete' ? [meal.totalItems, 'available'] : [meal.orderedItems, 'ordered'];
  return (
    <View style={styles.overview}>
      <MealLockStatus
        {...flags}
        lastMinuteEndTime={flags.lastMinOrdersLockTime}
        meal={meal}
        orderCountDownVariant={ORDER_COUNTDOWN_VARIANT.mealDetails}
        timezone={meal.timezone}
      />
      <View style={styles.texts}>
        <MealTimeAndType mealType={meal.mealType} time={flags.deliveryTime.format('dddd, MMMM D - h:mm A')} />
        <View>
          <Text numberOfLines={2} style={styles.name}>
            {meal.mealName}
          </Text>
          <Text style={textStyles.label}>{meal.vendor.name}</Text>
        </View>
        <CuisineTags mealId={meal.id} tagIds={meal.tags} />
        <Text numberOfLines={3} style={styles.description}>
          {meal.vendor.description}
        </Text>
      </View>
      <View style={styles.footer}>
        <View style={styles.count}>
          <Text style={styles.countText}>
            <Text style={textStyles.bold}>{count}</Text> {count > 1 ? 'Items' : 'Item'} {state}
          </Text>
        </View>
        <OrderButton
          badge={<MealAvailabilityStatus mealAvailability={meal.mealAvailability} />}
          mealName={meal.mealName}
          onPress={openMeal}
          orderButtonText={getOrderButtonText({ ...flags, itemsOrdered: meal.orderedItems })}
          style={styles.button}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  overview: { flexGrow: 1 },
  texts: { flexGrow: 1, padding: MARGIN, rowGap: 8 },
  name: { ...textStyles.subtitle, lineHeight: 23 },
  description: { color: colors.medium_slate, lineHeight: 20 },
  footer: { columnGap: 8, flexDirection: 'row', paddingBottom: MARGIN, paddingHorizontal: MARGIN },
  button: { flexGrow: 1 },
  count: {
    backgroundColor: colors.bgShaded,
    borderRadius: 22,
    flexGrow: 1,
    flexShrink: 1,
    paddingHorizontal: 8,
    justifyContent: 'center',
  },
  countText: { fontSize: fontSizes.small, textAlign: 'center' },
});
