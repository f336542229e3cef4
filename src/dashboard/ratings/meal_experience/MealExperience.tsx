import { StyleSheet, View } from 'react-native';

import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { colors } from '@/ui/theme/theme';
import { FaceRatingContent } from './FaceRatingContent';
import { MealExperienceRatingContent } from './MealExperienceRatingContent';
import type { MealExperienceChange } from './mealExperienceSaving';
import { useMealExperienceComponentState } from './useMealExperienceComponentState';

interface MealExperienceProps {
  isCpView?: boolean;
  mealFeedback: MealFeedback;
  onMealExperienceChange: (change: MealExperienceChange) => void;
  /** Marks the face as required. */
  showPopoverWarnings?: boolean;
}

/** The faces of one menu in the drawer, with reasons and comment. A menu that wasn't tried has none. */
export function MealExperience({
  isCpView,
  mealFeedback,
  onMealExperienceChange,
  showPopoverWarnings,
}: MealExperienceProps) {
  const block = useMealExperienceComponentState({ mealFeedback, onMealExperienceChange });
  if (block.didntTryMenu) return null;
  const isFlagged = showPopoverWarnings && !block.isUpdatingMealExperienceId;
  return (
    <View style={styles.block}>
      <View style={[styles.faces, isFlagged && styles.flagged]}>
        <MealExperienceRatingContent
          isCpView={isCpView}
          isUpdating={block.isUpdating}
          onRatingFaceClick={block.onRatingFaceClick}
          selectedRating={block.selectedRating}
          showPopoverWarnings={isFlagged}
        />
      </View>
      {block.selectedRating && <FaceRatingContent block={block} key={mealFeedback.meal} />}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { backgroundColor: colors.background.b0, borderRadius: 10, overflow: 'hidden' },
  faces: {
    borderColor: colors.transparent,
    borderRadius: 10,
    borderWidth: 3,
    paddingLeft: 9,
    paddingRight: 5,
    paddingVertical: 4,
  },
  flagged: { backgroundColor: colors.warning.w10, borderColor: colors.warning.w25 },
});
