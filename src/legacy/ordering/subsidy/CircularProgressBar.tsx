import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { StyleSheet, View } from 'react-native';

import { limitNumber } from '@/core/values/numbers';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { PieChart } from '../../widgets/charts/PieChart';

export const CIRCULAR_PROGRESS_TYPES = { circular: 'circular', pie: 'pie' } as const;

interface CircularProgressBarProps {
  chartType: keyof typeof CIRCULAR_PROGRESS_TYPES;
  /** In percent. */
  subsidyUsed: number | null | undefined;
  progressBarWidth: number;
  /** Shown in the donut with `denominator`, for example 3/5. */
  numerator?: number;
  denominator?: number;
  /** Shown beside the pie. */
  label?: string;
}

const USED = colors.preference_might_like;
const CENTER_RADIUS = 12;

/** How much of a subsidy is used, as a labelled pie or as a donut around a count. */
export function CircularProgressBar({
  chartType,
  subsidyUsed,
  progressBarWidth,
  numerator,
  denominator,
  label,
}: CircularProgressBarProps) {
  if (subsidyUsed == null) return null;
  const isFullyUsed = subsidyUsed >= 100;
  const figure = {
    color: USED,
    emptyColor: colors.gray_tone,
    percentage: subsidyUsed,
    size: progressBarWidth,
  };
  if (chartType === CIRCULAR_PROGRESS_TYPES.circular) {
    return (
      <View style={styles.figure}>
        <PieChart
          {...figure}
          center={{ color: isFullyUsed ? USED : colors.bgUnshaded, radius: CENTER_RADIUS }}
        />
        <Text style={[styles.count, isFullyUsed && textStyles.bold]}>
          {numerator}
          <Text style={[textStyles.bold, !isFullyUsed && styles.denominator]}>/{denominator}</Text>
        </Text>
      </View>
    );
  }
  return (
    <View style={styles.row}>
      <View
        accessibilityLabel={`${Math.round(limitNumber(subsidyUsed, 0, 100))}% used`}
        accessibilityRole="image"
        accessible
        style={styles.figure}
      >
        <PieChart {...figure} />
        {isFullyUsed && (
          <View style={styles.mark}>
            <CheckIcon color={colors.dark_charcoal} size={progressBarWidth / 2} weight="bold" />
          </View>
        )}
      </View>
      <Text style={styles.label}>{label?.trim()}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', columnGap: 6, flexDirection: 'row', flexShrink: 1 },
  figure: { alignItems: 'center', justifyContent: 'center' },
  mark: { position: 'absolute' },
  count: { fontSize: 11, position: 'absolute' },
  denominator: { color: colors.medium_slate },
  label: { ...textStyles.caption, flexShrink: 1 },
});
