import { StyleSheet, View } from 'react-native';

import { useTrackAnalytics } from '@/core/reporting/analytics';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import { Image } from '@/ui/pictures/CachedImage';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { MEAL_ITEM_IMAGE_CLOUDINARY_WIDTH } from '../../constants';
import { get_meal_item_category } from '../../menuItemKinds';
import { set_feedback_on_meal_item } from '../../state/ratings/ratingsOperations';
import type { ReminderItem, ReminderMealDetail } from '../../state/reminders/remindersSlice';
import { useLegacyDispatch } from '../../state/store';
import { ThumbFailure } from '../../widgets/meals/ThumbFailure';
import { RatingThumbsButton } from '../rating/RatingThumbsButton';
import { useMealItemClientSessionRating } from '../rating/useMealItemClientSessionRating';

const { reminderModalRatingItemNegative, reminderModalRatingItemPositive } = EVENTS_TO_LOG_TO_FIREBASE;

interface QuickRatingItemProps {
  areThereMealItemRatingsForMeal: boolean;
  item: ReminderItem;
  meal: ReminderMealDetail;
}

export function QuickRatingItem({ areThereMealItemRatingsForMeal, item, meal }: QuickRatingItemProps) {
  const dispatch = useLegacyDispatch();
  const trackEvent = useTrackAnalytics();
  const dish = { product: meal.product, meal_id: meal.id, item_id: item.ratingKey };
  const rating = useMealItemClientSessionRating({
    dish,
    areThereMealItemRatingsForMeal,
    priorFeedback: item.priorFeedback,
  });

  function rate(is_positive: boolean) {
    if (rating.isRepeat(is_positive)) return;
    void trackEvent(is_positive ? reminderModalRatingItemPositive : reminderModalRatingItemNegative, {
      itemId: item.ratingKey,
      mealId: meal.id,
      product: meal.product,
    });
    void dispatch(
      set_feedback_on_meal_item({ ...dish, item_ordered: item.itemOrdered, user_feedback: { is_positive } }),
    );
  }

  return (
    <View>
      <View style={styles.row}>
        <Image
          source={{ uri: item.image ?? '' }}
          style={styles.picture}
          width={MEAL_ITEM_IMAGE_CLOUDINARY_WIDTH}
        />
        <View style={styles.words}>
          <Text style={styles.category}>{get_meal_item_category(item)}</Text>
          <Text numberOfLines={3} style={styles.name}>
            {item.name}
          </Text>
        </View>
        <RatingThumbsButton
          handleRateNegative={() => rate(false)}
          handleRatePositive={() => rate(true)}
          isPositive={rating.isPositive}
          name={item.name}
        />
      </View>
      <ThumbFailure dish={dish} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', columnGap: 10, flexDirection: 'row' },
  picture: { borderRadius: 8, height: 57, width: 61 },
  words: { flex: 1 },
  category: {
    ...textStyles.strong,
    color: colors.medium_slate,
    fontSize: 11,
    letterSpacing: 0.4,
    textTransform: 'uppercase',
  },
  name: { ...textStyles.label, lineHeight: 18 },
});
