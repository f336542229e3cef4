import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { V3State } from '@/dashboard/state/v3State';
import { centsToDollarsDisplay } from '@/ui/money';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { selectShowOrderFlyout, selectTotalsOwed, type TotalsOwed, type TotalsState } from './orderTotals';

interface TotalOwedWrapperProps extends Partial<TotalsOwed> {
  /** True while the summary is open above the bar. */
  isExpanded: boolean;
  isMealDetails?: boolean;
  mealType?: string;
  style?: StyleProp<ViewStyle>;
  totalsState?: TotalsState;
}

/** The amount owed. The parent handles taps. */
export function TotalOwedWrapper({
  dailyOwed = 0,
  hasDailySubsidy = false,
  hasWeeklySubsidy = false,
  isExpanded,
  isMealDetails = false,
  mealType = 'Daily',
  style,
  totalsState = 'current',
  weeklyOwed = 0,
}: TotalOwedWrapperProps) {
  const isInColumns = isExpanded && !isMealDetails;
  return (
    <View style={[styles.bar, isExpanded ? styles.docked : styles.collapsed, style]}>
      {!isExpanded && <View style={styles.handle} />}
      {(hasDailySubsidy || !hasWeeklySubsidy) && (
        <TotalRow
          amount={dailyOwed}
          isInColumns={isInColumns}
          label={`${mealType} Total`}
          totalsState={totalsState}
        />
      )}
      {hasWeeklySubsidy && (
        <TotalRow
          amount={weeklyOwed}
          isInColumns={isInColumns}
          label="Weekly Total"
          totalsState={totalsState}
        />
      )}
    </View>
  );
}

interface TotalRowProps {
  amount: number;
  /** Aligns the row with the columns of the summary above. */
  isInColumns: boolean;
  label: string;
  totalsState: TotalsState;
}

function TotalRow({ amount, isInColumns, label, totalsState }: TotalRowProps) {
  return (
    <View style={styles.row}>
      <Text numberOfLines={1} style={[styles.label, isInColumns && styles.labelColumn]}>
        {label} <Text style={styles.sideNote}>(Employee Owed)</Text>
      </Text>
      <Text
        accessibilityLabel={totalsState === 'unknown' ? 'not known' : undefined}
        style={[
          styles.amount,
          isInColumns && styles.amountColumn,
          totalsState === 'loading' && styles.loadingAmount,
        ]}
      >
        {totalsState === 'unknown' ? '–' : centsToDollarsDisplay(amount)}
      </Text>
    </View>
  );
}

const ROW_HEIGHT = 30;
const FRAME_HEIGHT = 31;

export const getTotalsBarHeight = (rows: number): number => FRAME_HEIGHT + ROW_HEIGHT * rows;

/** The height that the calendar's bar covers at the page's lower edge. */
export function selectTotalsBarHeight(state: V3State): number {
  if (!selectShowOrderFlyout(state)) return 0;
  const { hasDailySubsidy, hasWeeklySubsidy } = selectTotalsOwed(state);
  return getTotalsBarHeight(hasDailySubsidy && hasWeeklySubsidy ? 2 : 1);
}

const styles = StyleSheet.create({
  bar: { backgroundColor: colors.background.b0, paddingHorizontal: 20 },
  collapsed: { borderTopLeftRadius: 20, borderTopRightRadius: 20, paddingBottom: 11, paddingTop: 8 },
  docked: { borderTopColor: colors.secondary.s200, borderTopWidth: 1, paddingVertical: 12 },
  handle: {
    alignSelf: 'center',
    backgroundColor: colors.secondary.s300,
    borderRadius: 2,
    height: 4,
    marginBottom: 8,
    width: 36,
  },
  row: { alignItems: 'center', flexDirection: 'row', height: ROW_HEIGHT, justifyContent: 'space-between' },
  label: { ...textStyles.heading, flexShrink: 1 },
  sideNote: { ...textStyles.body, color: colors.secondary.s700, fontSize: fontSizes.xsmall },
  amount: textStyles.subtitle,
  loadingAmount: { opacity: 0.35 },
  // Wider than its column where a small phone leaves it no other room.
  labelColumn: { minWidth: '60%', textAlign: 'right' },
  amountColumn: { flexGrow: 1, textAlign: 'right' },
});
