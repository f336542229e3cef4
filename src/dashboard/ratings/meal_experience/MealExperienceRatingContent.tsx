import { SmileyIcon } from 'phosphor-react-native/src/icons/Smiley';
import { SmileyMehIcon } from 'phosphor-react-native/src/icons/SmileyMeh';
import { SmileySadIcon } from 'phosphor-react-native/src/icons/SmileySad';
import { type GestureResponderEvent, Pressable, StyleSheet, View } from 'react-native';

import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { RATINGS } from '@/dashboard/data/feedback/ratingsConstants';
import { selectedState } from '@/ui/selectedState';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { DidntTryMenu } from './DidntTryMenu';
import type { Face } from './mealExperienceRules';
import { RequiredMark } from './RequiredMark';

const FACES = [
  { face: RATINGS.SAD, Icon: SmileySadIcon, label: 'Sad', ring: colors.error.e50 },
  { face: RATINGS.NEUTRAL, Icon: SmileyMehIcon, label: 'Neutral', ring: colors.warning.w50 },
  { face: RATINGS.HAPPY, Icon: SmileyIcon, label: 'Happy', ring: colors.success.s50 },
];

interface MealExperienceRatingContentProps {
  currentMealRating?: MealFeedback;
  isCpView?: boolean;
  isMealDetailsPage?: boolean;
  isPastOrders?: boolean;
  isUpdating: boolean;
  onRatingFaceClick: (face: Face, event: GestureResponderEvent) => void;
  /** Tells screen readers whose food the question is about, where several menus ask it. */
  partnerName?: string;
  selectedRating: Face | null;
  /** Puts "Didn't try this menu" of `currentMealRating` above the row. */
  showDidntTry?: boolean;
  showPopoverWarnings?: boolean;
}

/** The question and the three faces that answer it. */
export function MealExperienceRatingContent({
  currentMealRating,
  isCpView,
  isMealDetailsPage,
  isPastOrders,
  isUpdating,
  onRatingFaceClick,
  partnerName,
  selectedRating,
  showDidntTry,
  showPopoverWarnings,
}: MealExperienceRatingContentProps) {
  return (
    <>
      {showDidntTry && currentMealRating && (
        <DidntTryMenu selectedMealFeedback={currentMealRating} updateMealDetails />
      )}
      <View style={styles.row}>
        {!isPastOrders && (
          <View style={styles.question}>
            <Text
              accessibilityLabel={partnerName && `How was your experience with ${partnerName}?`}
              style={isCpView || isMealDetailsPage ? textStyles.heading : textStyles.label}
            >
              How was your experience?
            </Text>
            {showPopoverWarnings && <RequiredMark text="(* Required)" />}
          </View>
        )}
        {FACES.map(({ face, Icon, label, ring }) => {
          const isSelected = face === selectedRating;
          return (
            <Pressable
              accessibilityLabel={`${label} face`}
              accessibilityRole="button"
              {...selectedState(isSelected)}
              disabled={isUpdating}
              key={face}
              onPress={(event) => onRatingFaceClick(face, event)}
              style={[styles.target, isUpdating && !isSelected && styles.dimmed]}
            >
              <View
                style={[
                  styles.disc,
                  selectedRating === null && styles.unanswered,
                  isMealDetailsPage && styles.onColour,
                  isSelected && { backgroundColor: ring },
                ]}
              >
                <Icon
                  color={isSelected ? colors.secondary.s900 : colors.secondary.s700}
                  size={28}
                  weight={isSelected ? 'bold' : 'regular'}
                />
              </View>
            </Pressable>
          );
        })}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row' },
  question: { flex: 1, paddingRight: 4 },
  target: { alignItems: 'center', height: 44, justifyContent: 'center', width: 44 },
  dimmed: { opacity: 0.4 },
  disc: { borderRadius: 18, padding: 4 },
  unanswered: { backgroundColor: colors.background.b100 },
  onColour: { backgroundColor: colors.background.b0 },
});
