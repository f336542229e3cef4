import { CheckCircleIcon } from 'phosphor-react-native/src/icons/CheckCircle';
import { ConfettiIcon } from 'phosphor-react-native/src/icons/Confetti';
import { StyleSheet, View } from 'react-native';

import { DATE_FORMATS, formatDate } from '@/core/values/dates';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { colors as kitColors, shadows, textStyles } from '@/ui/theme/theme';

interface SubsidyPartiallyMetProps {
  label: string;
  percentSubsidyUsed: number;
  /** While a new percentage loads, the old one is hidden. */
  isLoading?: boolean;
  height: number;
  backgroundColor?: string;
  applyShadow?: boolean;
  /** At 100 %, shows a message about the meal instead of the bar. */
  showSucessMessage?: boolean;
  /** Shows that message at any percentage. */
  noItemsLeftToOrder?: boolean;
  mealType?: string;
  mealDate?: string;
}

/** A labelled bar of the subsidy used. */
export function SubsidyPartiallyMet({
  label,
  percentSubsidyUsed,
  isLoading,
  height,
  backgroundColor,
  applyShadow,
  showSucessMessage,
  noItemsLeftToOrder,
  mealType,
  mealDate,
}: SubsidyPartiallyMetProps) {
  if (noItemsLeftToOrder || (showSucessMessage && percentSubsidyUsed >= 100)) {
    return (
      <View style={[styles.fullyUsed, { minHeight: height }]}>
        <CheckCircleIcon color={kitColors.success.s100} size={height / 2} weight="fill" />
        <Text style={styles.message}>
          <Text style={textStyles.strong}>You used your entire subsidy</Text> for your{' '}
          {mealDate && formatDate(mealDate, DATE_FORMATS.dddd)} {mealType}
        </Text>
        <ConfettiIcon color={kitColors.success.s100} size={20} />
      </View>
    );
  }
  return (
    <View style={[styles.box, { backgroundColor, minHeight: height }, applyShadow && styles.raised]}>
      <View style={styles.texts}>
        <Text style={textStyles.captionStrong}>{label}:</Text>
        {!isLoading && <Text style={textStyles.captionStrong}>{Math.round(percentSubsidyUsed)}%</Text>}
      </View>
      <View style={styles.track}>
        <View style={[styles.fill, { width: `${percentSubsidyUsed}%` }]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { borderRadius: 8, justifyContent: 'center', rowGap: 4 },
  raised: { flexGrow: 1, minWidth: 112, paddingHorizontal: 10, ...shadows.touch },
  texts: { columnGap: 12, flexDirection: 'row', justifyContent: 'space-between' },
  track: { backgroundColor: colors.gray_tone, borderRadius: 3, height: 6, overflow: 'hidden' },
  fill: { backgroundColor: colors.preference_might_like, borderRadius: 3, height: 6 },
  fullyUsed: {
    alignItems: 'center',
    backgroundColor: '#eff4df',
    borderRadius: 8,
    columnGap: 8,
    flexDirection: 'row',
    paddingHorizontal: 10,
    paddingVertical: 4,
  },
  message: { ...textStyles.caption, flex: 1 },
});
