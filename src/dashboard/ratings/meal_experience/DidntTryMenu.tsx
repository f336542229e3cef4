import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';

import { selectQuickRateModalMealRatings } from '@/dashboard/data/quick_rate/ratingsSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { OvCheckbox } from '@/ui/fields/OvCheckbox';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/theme';
import { type RatedMenu, toggleDidntTry } from './mealExperienceSaving';

const LABEL = "Didn't try this menu";

interface DidntTryMenuProps {
  /** Called when the mark was saved or refused. */
  onChangeComplete?: () => void;
  selectedMealFeedback: RatedMenu;
  /** Also shows the saved mark on the meal details page. */
  updateMealDetails?: boolean;
}

export function DidntTryMenu({
  onChangeComplete,
  selectedMealFeedback,
  updateMealDetails = false,
}: DidntTryMenuProps) {
  const dispatch = useV3Dispatch();
  const isSaving = useV3Selector((state) => selectQuickRateModalMealRatings(state).isUpdatingUneatenMeal);
  const toggle = async () => {
    if (await dispatch(toggleDidntTry(selectedMealFeedback, updateMealDetails))) onChangeComplete?.();
  };
  return (
    // The text can be tapped too; screen readers get the checkbox alone.
    <Pressable accessible={false} onPress={() => void toggle()} style={styles.row} tabIndex={-1}>
      <View style={styles.box}>
        {isSaving ? (
          <ActivityIndicator accessibilityLabel="Saving" color={colors.secondary.s900} size="small" />
        ) : (
          <OvCheckbox
            accessibilityLabel={LABEL}
            onValueChange={() => void toggle()}
            value={Boolean(selectedMealFeedback.uneatenMealId)}
          />
        )}
      </View>
      <Text aria-hidden style={styles.label}>
        {LABEL}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 8, minHeight: 44 },
  box: { height: 20, width: 20 },
  label: { color: colors.secondary.s800 },
});
