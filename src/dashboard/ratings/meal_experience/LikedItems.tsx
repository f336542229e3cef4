import { ThumbsDownIcon } from 'phosphor-react-native/src/icons/ThumbsDown';
import { ThumbsUpIcon } from 'phosphor-react-native/src/icons/ThumbsUp';
import { StyleSheet } from 'react-native';

import { useIsAfterDeliveryView } from '@/dashboard/common/usePageContext';
import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { RATINGS_ITEM_LIST_SCREEN_OPTIONS, RATINGS_VIEWS } from '@/dashboard/data/feedback/ratingsConstants';
import { openQuickRateModal } from '@/dashboard/data/quick_rate/ratingsSlice';
import type { ProductType } from '@/dashboard/state/records';
import { generateMealService } from '@/dashboard/state/rules/mealServiceKey';
import { useV3Dispatch } from '@/dashboard/state/v3State';
import { Card } from '@/ui/surfaces/Card';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { getBackgroundColorForBannersRating } from '../productTypeColors';

interface LikedItemsProps {
  feedback: MealFeedback;
  productType?: ProductType | null;
  /** "Didn't try this menu" stands above, so the card is slimmer. */
  showDidntTry?: boolean;
}

/** Leads to the dishes of a menu in the quick-rate drawer. */
export function LikedItems({ feedback, productType, showDidntTry }: LikedItemsProps) {
  const dispatch = useV3Dispatch();
  const isAfterDelivery = useIsAfterDeliveryView();
  const open = () =>
    dispatch(
      openQuickRateModal({
        hideMealServiceNavigation: isAfterDelivery,
        itemListScreen: isAfterDelivery ? null : RATINGS_ITEM_LIST_SCREEN_OPTIONS.VIEW_OPTIONS,
        mealId: feedback.meal,
        mealService: generateMealService(feedback),
        view: RATINGS_VIEWS.CP_ITEM_LIST_VIEW,
      }),
    );
  return (
    <Card
      backgroundColor={getBackgroundColorForBannersRating(productType)}
      borderRadius={12}
      onClick={open}
      style={[styles.card, showDidntTry && styles.slim]}
    >
      <Text style={styles.text}>Like your menu choices? Tell us how we did</Text>
      <ThumbsDownIcon color={colors.secondary.s900} size={18} />
      <ThumbsUpIcon color={colors.secondary.s900} size={18} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    borderWidth: 0,
    flexDirection: 'row',
    gap: 8,
    marginHorizontal: 0,
    minHeight: 56,
    paddingHorizontal: 12,
  },
  slim: { minHeight: 44 },
  text: { ...textStyles.label, flex: 1 },
});
