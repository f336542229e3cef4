import { Pressable, StyleSheet, View } from 'react-native';

import { OvInput } from '@/ui/fields/OvInput';
import { selectedState } from '@/ui/selectedState';
import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { isNormalScreen } from '@/ui/theme/sizing';
import { addOpacityToColor, colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { growTouchArea } from '@/ui/touchArea';
import { useCommentChangeHandler } from '../useCommentChangeHandler';
import { isChipSelected, REASON_CHIPS, type ReasonChip } from './itemReasons';

export interface MenuItemFeedbackProps {
  /**
   * Holds the save back while the user types, because a running save covers the field. Also called before each tap on a
   * chip.
   */
  clearItemFeedbackPatchDebounce: () => void;
  comment: string;
  hideReasons: boolean;
  /** The larger layout of a card's comment drawer. */
  isRatingCommentAndReasons?: boolean;
  isUpdating: boolean;
  onCommentChange: (text: string) => void;
  onReasonsChange: (chip: ReasonChip) => void;
  reasons: number[];
  /** Called when the field is left or goes away. */
  resumeItemFeedbackPatch: () => void;
}

const CHIP_HEIGHT = 40;

/** The reason chips and the comment box of a rated dish. */
export function MenuItemFeedback({
  clearItemFeedbackPatchDebounce,
  comment,
  hideReasons,
  isRatingCommentAndReasons = false,
  isUpdating,
  onCommentChange,
  onReasonsChange,
  reasons,
  resumeItemFeedbackPatch,
}: MenuItemFeedbackProps) {
  const box = useCommentChangeHandler(comment, onCommentChange, resumeItemFeedbackPatch);
  return (
    <View style={styles.widget}>
      {!hideReasons && (
        <View style={styles.chips}>
          {REASON_CHIPS.map((chip) => {
            const isSelected = isChipSelected(chip, reasons);
            return (
              <Pressable
                {...selectedState(isSelected)}
                accessibilityRole="button"
                disabled={isUpdating}
                hitSlop={growTouchArea(undefined, CHIP_HEIGHT)}
                key={chip.id}
                onPress={() => {
                  clearItemFeedbackPatchDebounce();
                  onReasonsChange(chip);
                }}
                style={[styles.chip, isSelected && styles.selectedChip]}
              >
                <Text numberOfLines={2} style={[styles.chipText, isSelected && styles.selectedChipText]}>
                  {chip.name}
                </Text>
              </Pressable>
            );
          })}
        </View>
      )}
      <OvInput
        autoCapitalize="sentences"
        autoCorrect
        multiline
        multilineInputContainerStyle={isRatingCommentAndReasons ? styles.largeField : styles.field}
        onBlur={box.handleCommentBlur}
        onChangeText={box.handleCommentChange}
        onFocus={clearItemFeedbackPatchDebounce}
        placeholder="Tell us more about this item"
        placeholderColor={colors.secondary.s600}
        value={box.comment}
        width="100%"
      />
      {isUpdating && (
        <View style={styles.cover}>
          <Loading size="small" />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  widget: { gap: 10 },
  chips: {
    backgroundColor: colors.secondary.s100,
    borderRadius: CHIP_HEIGHT / 2,
    flexDirection: 'row',
    height: CHIP_HEIGHT,
  },
  chip: {
    borderColor: colors.transparent,
    borderRadius: CHIP_HEIGHT / 2,
    borderWidth: 1,
    flex: 1,
    justifyContent: 'center',
    paddingHorizontal: 4,
  },
  selectedChip: { backgroundColor: colors.background.b0, borderColor: colors.secondary.s900 },
  chipText: {
    color: colors.secondary.s700,
    fontSize: isNormalScreen ? fontSizes.xsmall : fontSizes.xsmallMid,
    lineHeight: 14,
    textAlign: 'center',
  },
  selectedChipText: { ...textStyles.strong, color: colors.secondary.s900 },
  // Two lines fit.
  field: { fontSize: fontSizes.small, height: 50, lineHeight: 18, minHeight: 50, paddingVertical: 6 },
  largeField: { height: 180, minHeight: 180 },
  cover: { backgroundColor: addOpacityToColor(colors.background.b0, 0.75), inset: 0, position: 'absolute' },
});
