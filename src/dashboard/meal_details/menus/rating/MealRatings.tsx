import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import type { MealOfDetails } from '@/dashboard/data/meal_details/mealDetailsFormatters';
import { selectMealDetailsMealRatings } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { selectQuickRateModalMealRatings } from '@/dashboard/data/quick_rate/ratingsSlice';
import { DidntTryMenu } from '@/dashboard/ratings/meal_experience/DidntTryMenu';
import { LikedItems } from '@/dashboard/ratings/meal_experience/LikedItems';
import { MealExperienceRatingContent } from '@/dashboard/ratings/meal_experience/MealExperienceRatingContent';
import type { Face } from '@/dashboard/ratings/meal_experience/mealExperienceRules';
import { getBackgroundColorForBannersRating } from '@/dashboard/ratings/productTypeColors';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import { useV3Selector } from '@/dashboard/state/v3State';
import { MealRatingContentModal } from './MealRatingContentModal';
import { useMealExperienceStateForMealDetails } from './useMealExperienceStateForMealDetails';

interface MealRatingsProps {
  hasOrders: boolean;
  meal: MealOfDetails;
}

/** Asks for the user's rating of a delivered menu, once its ratings have loaded. */
export function MealRatings({ hasOrders, meal: { id, productType } }: MealRatingsProps) {
  const rating = useV3Selector((state) =>
    selectMealDetailsMealRatings(state).data.find(({ meal }) => meal === id),
  );
  if (!rating) return null;
  const isBuffet = productType === PRODUCT_TYPES.REFECTRA;
  const showMealExperience = hasOrders || (isBuffet && !rating.uneatenMealId);
  return (
    // Keeps a tap that misses a face, or that a busy one ignores, from folding the menu away.
    <Pressable
      accessible={false}
      onPress={() => undefined}
      style={[styles.block, { backgroundColor: getBackgroundColorForBannersRating(productType) }]}
      tabIndex={-1}
    >
      {isBuffet && (
        <View style={styles.didntTry}>
          <DidntTryMenu selectedMealFeedback={rating} updateMealDetails />
        </View>
      )}
      {showMealExperience ? (
        <MealFaces rating={rating} />
      ) : (
        <LikedItems feedback={rating} productType={productType} showDidntTry={isBuffet} />
      )}
    </Pressable>
  );
}

function MealFaces({ rating }: { rating: MealFeedback }) {
  const { block, hasRating, shouldShowOpenQuickRateModal } = useMealExperienceStateForMealDetails(rating);
  const isMarkBeingSaved = useV3Selector(
    (state) => selectQuickRateModalMealRatings(state).isUpdatingUneatenMeal,
  );
  const [isExpanded, setIsExpanded] = useState(false);
  // If the first face is refused, nothing is left to give reasons for.
  const [hadRating, setHadRating] = useState(hasRating);
  if (hasRating !== hadRating) {
    setHadRating(hasRating);
    if (!hasRating) setIsExpanded(false);
  }

  const pressFace = (face: Face) => {
    if (face === block.selectedRating) return;
    block.onRatingFaceClick(face);
    if (!shouldShowOpenQuickRateModal) setIsExpanded(true);
  };
  return (
    <View style={styles.faces}>
      <MealExperienceRatingContent
        isMealDetailsPage
        isUpdating={block.isUpdating || isMarkBeingSaved}
        onRatingFaceClick={pressFace}
        partnerName={rating.vendorName}
        selectedRating={block.selectedRating}
      />
      <MealRatingContentModal
        block={block}
        isVisible={isExpanded && hasRating}
        onClose={() => setIsExpanded(false)}
        partnerName={rating.vendorName}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { borderRadius: 8, cursor: 'auto' },
  didntTry: { alignSelf: 'flex-start', marginBottom: -4, paddingHorizontal: 12 },
  faces: { paddingLeft: 12, paddingRight: 4, paddingVertical: 6 },
});
