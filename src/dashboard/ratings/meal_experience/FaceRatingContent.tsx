import { StyleSheet, View } from 'react-native';

import {
  NEGATIVE_MEAL_EXPERIENCE_WARNING,
  POSITIVE_MEAL_EXPERIENCE_FOOD_QUALITY_ISSUE_WARNING,
  RATINGS,
} from '@/dashboard/data/feedback/ratingsConstants';
import { OvInput } from '@/ui/fields/OvInput';
import { Loading } from '@/ui/surfaces/Loading';
import { OutlinedTabSelector } from '@/ui/surfaces/OutlinedTabSelector';
import { Text } from '@/ui/Text';
import { isNormalScreen } from '@/ui/theme/sizing';
import { addOpacityToColor, colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { useCommentChangeHandler } from '../useCommentChangeHandler';
import { RequiredMark } from './RequiredMark';
import type { FaceBlockState } from './useMealExperienceComponentState';

interface FaceRatingContentProps {
  block: FaceBlockState;
  isAfterDeliveryView?: boolean;
}

/** The reasons and the comment that go with a face. */
export function FaceRatingContent({ block, isAfterDeliveryView }: FaceRatingContentProps) {
  const { negativeTags } = block;
  const box = useCommentChangeHandler(block.comment, block.handleCommentChange, block.handleCommentBlur);
  const flip = (value: number) =>
    block.onNegativeTagsChange(
      negativeTags.map((chip) => (chip.value === value ? { ...chip, selected: !chip.selected } : chip)),
    );
  return (
    <View style={[styles.content, block.showFaceRatingWarning && styles.warning]}>
      {block.asksForReasons && (
        <>
          <Text style={textStyles.strong}>
            {block.selectedRating === RATINGS.HAPPY
              ? POSITIVE_MEAL_EXPERIENCE_FOOD_QUALITY_ISSUE_WARNING
              : NEGATIVE_MEAL_EXPERIENCE_WARNING}{' '}
            <RequiredMark text="(* Required )" />
          </Text>
          <View style={styles.chips}>
            {negativeTags.map(({ label, selected, value }) => (
              <OutlinedTabSelector
                height={36}
                inactiveColor={colors.secondary.s300}
                isSelected={selected}
                key={value}
                onClick={() => flip(value)}
                style={styles.chip}
                text={label}
                textStyle={[styles.chipText, !selected && styles.unselectedText]}
              />
            ))}
          </View>
        </>
      )}
      <OvInput
        autoCapitalize="sentences"
        autoCorrect
        multiline
        multilineInputContainerStyle={isAfterDeliveryView ? styles.tallBox : styles.box}
        onBlur={box.handleCommentBlur}
        onChangeText={box.handleCommentChange}
        onFocus={block.handleCommentFocus}
        placeholder="Tell us about your experience"
        value={box.comment}
        width="100%"
      />
      {block.isUpdatingRatingFace && (
        <View style={styles.cover}>
          <Loading size="small" />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { backgroundColor: colors.background.b0, gap: 12, padding: 12 },
  warning: { backgroundColor: colors.warning.w10 },
  chips: { flexDirection: 'row', columnGap: 6, flexWrap: 'wrap', rowGap: 8 },
  chip: {
    backgroundColor: colors.background.b0,
    borderRadius: 18,
    paddingHorizontal: isNormalScreen ? 10 : 7,
  },
  chipText: { fontSize: isNormalScreen ? 13 : fontSizes.xsmall },
  unselectedText: { color: colors.secondary.s700 },
  box: { height: 50, minHeight: 50 },
  tallBox: { height: 150, minHeight: 150 },
  cover: { backgroundColor: addOpacityToColor(colors.background.b0, 0.75), inset: 0, position: 'absolute' },
});
