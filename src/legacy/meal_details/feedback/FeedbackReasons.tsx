import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import type { MealFeedbackReason } from '../../state/feedback/mealFeedbackForm';
import { legacyColors } from '../../widgets/legacyColors';

interface FeedbackReasonsProps {
  reasonList: readonly MealFeedbackReason[];
  chosen: number[];
  onChange: (reasons: number[]) => void;
}

export function FeedbackReasons({ reasonList, chosen, onChange }: FeedbackReasonsProps) {
  return (
    <View style={styles.chips}>
      {reasonList.map(({ id, name }) => {
        const isChosen = chosen.includes(id);
        return (
          <TouchableOpacity
            accessibilityLabel={name}
            accessibilityRole="checkbox"
            aria-checked={isChosen}
            key={id}
            onPress={() => onChange(isChosen ? chosen.filter((other) => other !== id) : [...chosen, id])}
            style={styles.target}
          >
            <View style={[styles.chip, isChosen && styles.chosenChip]}>
              <Text style={[textStyles.label, isChosen && styles.chosenName]}>{name}</Text>
            </View>
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { columnGap: 8, flexDirection: 'row', flexWrap: 'wrap' },
  target: { maxWidth: '100%', paddingVertical: 4 },
  chip: {
    borderColor: legacyColors.lightBorder,
    borderRadius: 18,
    borderWidth: 1,
    justifyContent: 'center',
    minHeight: 36,
    paddingHorizontal: 12,
  },
  chosenChip: { backgroundColor: colors.dark_charcoal, borderColor: colors.dark_charcoal },
  chosenName: { color: colors.bgUnshaded },
});
