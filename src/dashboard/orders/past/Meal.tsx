import { StyleSheet, View } from 'react-native';

import { useTrackAnalytics } from '@/dashboard/common/useTrackAnalytics';
import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { MealExperienceRatingContent } from '@/dashboard/ratings/meal_experience/MealExperienceRatingContent';
import { type Face, getOrderedItems } from '@/dashboard/ratings/meal_experience/mealExperienceRules';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';
import { selectMetaTags } from '@/dashboard/state/tags/metaTagsSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';
import { Card } from '@/ui/surfaces/Card';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { useGotoMealDetailsPage } from '../useGotoMealDetailsPage';
import { selectShownFace } from './pastFaces';

export type RateMeal = (meal: MealFeedback, face: Face) => Promise<void>;

/** One partner's menu of a past meal service. Its faces rate it, and the rest leads to its details. */
export function Meal({ meal, onRate }: { meal: MealFeedback; onRate: RateMeal }) {
  const track = useTrackAnalytics();
  const gotoMealDetailsPage = useGotoMealDetailsPage();
  const { addressTimezone, cuisineId, deliveryAddressId, isPantrio, items, mealTime, mealType } = meal;
  const selectedRating = useV3Selector((state) => selectShownFace(state, meal.meal));
  const cuisineName = useV3Selector((state) =>
    cuisineId ? selectMetaTags(state).cuisine[cuisineId]?.name : undefined,
  );

  const open = () => {
    void track(V3_TRACKING_EVENTS.orders.ordersPastItemClick);
    gotoMealDetailsPage({ locationId: deliveryAddressId, mealTime, mealType, timezone: addressTimezone });
  };

  return (
    <View testID="past-meal">
      <Card borderRadius={12} onClick={open} style={styles.card}>
        <View style={styles.information}>
          <Text numberOfLines={1} style={textStyles.heading}>
            {meal.vendorName}
          </Text>
          <View style={styles.facts}>
            {cuisineName !== undefined && (
              <Text numberOfLines={1} style={styles.cuisine}>
                {cuisineName}
              </Text>
            )}
            {!isPantrio && (
              <Text>
                <Text style={textStyles.bold}>{items.length}</Text> Items
              </Text>
            )}
          </View>
          {isPantrio &&
            getOrderedItems(meal).map(({ menuItem, name, orderCount }) => (
              <Text key={menuItem}>
                <Text style={textStyles.bold}>{`${orderCount}x`}</Text> {name}
              </Text>
            ))}
        </View>
      </Card>
      {/* On the card but not in it: screen readers don't find a button inside another. */}
      <View style={styles.faces}>
        <MealExperienceRatingContent
          isPastOrders
          isUpdating={false}
          onRatingFaceClick={(face) => void onRate(meal, face)}
          selectedRating={selectedRating}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { justifyContent: 'center', minHeight: 64 },
  information: { paddingLeft: 12, paddingVertical: 10, rowGap: 2, width: '50%' },
  facts: { columnGap: 8, flexDirection: 'row' },
  cuisine: { color: colors.secondary.s700, flexShrink: 1 },
  faces: {
    bottom: 0,
    justifyContent: 'center',
    pointerEvents: 'box-none',
    position: 'absolute',
    right: 16,
    top: 0,
  },
});
