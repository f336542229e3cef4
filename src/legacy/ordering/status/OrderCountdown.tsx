import { StyleSheet, View } from 'react-native';

import { useMinute } from '@/dashboard/common/useClock';
import type { MealOrderingState } from '@/dashboard/state/rules/mealLocks';
import { Text } from '@/ui/Text';
import { colors, fontSizes } from '@/ui/theme/legacyTheme';
import { shadows, textStyles } from '@/ui/theme/theme';
import { getCountdown, getTimeRemainingBgColor } from './countdown';

export const ORDER_COUNTDOWN_VARIANT = {
  calendar: 'calendar',
  mealDetails: 'mealDetails',
  summary: 'summary',
} as const;

export type OrderCountdownVariant = keyof typeof ORDER_COUNTDOWN_VARIANT;

interface OrderCountdownProps {
  meal: MealOrderingState;
  variant: OrderCountdownVariant;
}

const BOXES = [
  { part: 'days', label: 'Days' },
  { part: 'hours', label: 'Hrs' },
  { part: 'minutes', label: 'Min' },
] as const;

/** How long a meal can still be ordered. */
export function OrderCountdown({ meal, variant }: OrderCountdownProps) {
  const countdown = getCountdown(meal, useMinute());
  const { backgroundColor, color } = getTimeRemainingBgColor(countdown);
  const period = countdown.isAdvanceOrdering ? 'Advanced Ordering' : 'Ordering';
  const isLarge = variant === ORDER_COUNTDOWN_VARIANT.mealDetails;
  const isStretched = variant === ORDER_COUNTDOWN_VARIANT.summary;
  return (
    <View style={[styles.card, isStretched && styles.stretchedCard]}>
      <Text style={[styles.header, isLarge && styles.largeHeader]}>
        <Text style={textStyles.strong}>{period}</Text> ends&nbsp;in:
      </Text>
      <View style={[styles.timer, isStretched && styles.stretchedTimer]}>
        {BOXES.map(({ part, label }) => (
          <View
            key={part}
            style={[styles.box, isLarge && styles.largeBox, isStretched && styles.stretchedBox]}
          >
            {/* Only the background is transparent, so that the 0 is still readable. */}
            <View style={[styles.ground, { backgroundColor }, countdown[part] === 0 && styles.faded]} />
            <Text style={[styles.figure, { color: countdown[part] === 0 ? colors.medium_slate : color }]}>
              {Math.max(countdown[part], 0)}
            </Text>
            <Text style={styles.label}>{label}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    backgroundColor: colors.bgUnshaded,
    borderRadius: 8,
    columnGap: 8,
    flexDirection: 'row',
    paddingLeft: 12,
    paddingRight: 6,
    paddingVertical: 6,
    ...shadows.touch,
  },
  stretchedCard: { flexWrap: 'wrap' },
  header: { flex: 1, fontSize: fontSizes.xsmall },
  largeHeader: { fontSize: fontSizes.small },
  timer: { columnGap: 4, flexDirection: 'row' },
  stretchedTimer: { width: '100%' },
  box: { alignItems: 'center', minWidth: 36, paddingVertical: 2 },
  largeBox: { minWidth: 45, paddingVertical: 4 },
  stretchedBox: { flex: 1, margin: 10, paddingVertical: 10 },
  ground: { borderRadius: 6, inset: 0, position: 'absolute' },
  faded: { opacity: 0.5 },
  figure: { ...textStyles.bold, fontSize: fontSizes.default, lineHeight: 18 },
  label: { fontSize: 11, lineHeight: 14 },
});
