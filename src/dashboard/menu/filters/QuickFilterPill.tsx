import { HeartIcon } from 'phosphor-react-native/src/icons/Heart';
import { memo, type Ref } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import type { QuickFilter } from '@/dashboard/state/rules/quickFilter';
import { selectedState } from '@/ui/selectedState';
import { Text } from '@/ui/Text';
import { colors, fontFamilies, fontSizes, textStyles } from '@/ui/theme/theme';
import type { QuickFilterOption } from './quickFilterOptions';

export const PILL_HEIGHT = 34;
export const PILL_MIN_WIDTH = 60;
/** The touch area above and below a pill. The row must leave this much room, or it cuts the area off. */
export const PILL_SLOP = 5;

interface QuickFilterPillProps {
  isDisabled: boolean;
  isSelected: boolean;
  onSelect: (filter: QuickFilter) => void;
  option: QuickFilterOption;
  ref?: Ref<View>;
}

/** A tap redraws two pills, not the row. */
export const QuickFilterPill = memo(function QuickFilterPill({
  isDisabled,
  isSelected,
  onSelect,
  option: { isFavorite, isSample, label, mealName, type, value },
  ref,
}: QuickFilterPillProps) {
  return (
    <Pressable
      accessibilityRole="button"
      {...selectedState(isSelected)}
      disabled={isDisabled}
      hitSlop={PILL_SLOP}
      onPress={() => onSelect({ type, value })}
      ref={ref}
      style={[styles.pill, isSelected && styles.selected, isFavorite && styles.roomForHeart]}
    >
      <Text style={[styles.label, isSelected && styles.selectedLabel]}>{label}</Text>
      {mealName ? <Text style={styles.mealName}>{mealName}</Text> : null}
      {isFavorite && (
        <View accessibilityRole="image" aria-label="favorite" collapsable={false} style={styles.heart}>
          <HeartIcon color={colors.primary.p500} size={14} weight="fill" />
        </View>
      )}
      {isSample && (
        <View style={styles.badge}>
          <Text style={styles.badgeText}>Sample</Text>
        </View>
      )}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    borderColor: colors.secondary.s300,
    borderRadius: 20,
    borderWidth: 1,
    justifyContent: 'center',
    minHeight: PILL_HEIGHT,
    minWidth: PILL_MIN_WIDTH,
    paddingHorizontal: 14,
    paddingVertical: 4,
  },
  selected: { borderColor: colors.secondary.s900 },
  roomForHeart: { paddingRight: 34 },
  label: { color: colors.secondary.s700, lineHeight: 18 },
  selectedLabel: { ...textStyles.strong, color: colors.secondary.s900 },
  mealName: {
    color: colors.secondary.s600,
    fontFamily: fontFamilies.MetricRegularItalic,
    fontSize: fontSizes.xxsmall,
    lineHeight: 12,
    marginTop: -3,
  },
  heart: { position: 'absolute', right: 14 },
  badge: {
    alignItems: 'center',
    backgroundColor: colors.warning.w25,
    borderRadius: 8,
    height: 15,
    justifyContent: 'center',
    left: 4,
    position: 'absolute',
    top: -9,
    width: 50,
  },
  badgeText: { ...textStyles.strong, fontSize: fontSizes.xxsmall, lineHeight: 12 },
});
