import { ReceiptIcon } from 'phosphor-react-native/src/icons/Receipt';
import { StyleSheet, View } from 'react-native';

import { DATE_FORMATS, formatDate } from '@/core/values/dates';
import { getPluralText } from '@/core/values/texts';
import { loadOrderSummary } from '@/dashboard/data/orders/orderSummarySlice';
import { useV3Dispatch } from '@/dashboard/state/v3State';
import { OvButton } from '@/ui/buttons/OvButton';
import { Text } from '@/ui/Text';
import { colors, shadows, textStyles } from '@/ui/theme/theme';

interface DayRowHeaderProps {
  count: number;
  /** "YYYY-MM-DD" */
  day: string;
  showOrderSummaryButton: boolean;
}

const getDayName = (day: string) => formatDate(day, DATE_FORMATS.ddddMMDD);

export function DayRowHeader({ count, day, showOrderSummaryButton }: DayRowHeaderProps) {
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text accessibilityRole="header" style={styles.day}>
          {getDayName(day)}
        </Text>
        <Text style={styles.count}>{`${count} ${getPluralText(count, 'Items', 'Item')}`}</Text>
      </View>
      {showOrderSummaryButton && <OrderSummaryButton day={day} />}
    </View>
  );
}

function OrderSummaryButton({ day }: { day: string }) {
  const dispatch = useV3Dispatch();
  return (
    <OvButton
      accessibilityLabel={`Order Summary for ${getDayName(day)}`}
      childrenContainerStyle={styles.pill}
      height={44}
      onClick={() => void dispatch(loadOrderSummary({ date: day }))}
    >
      <Text style={textStyles.label}>Order Summary</Text>
      <ReceiptIcon color={colors.secondary.s900} size={24} />
    </OvButton>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    columnGap: 8,
    flexDirection: 'row',
    minHeight: 44,
    paddingLeft: 16,
    paddingRight: 10,
  },
  // On a narrow screen the count moves below the day.
  texts: { alignItems: 'baseline', columnGap: 8, flex: 1, flexDirection: 'row', flexWrap: 'wrap' },
  day: { ...textStyles.heading, fontSize: 15 },
  count: { color: colors.secondary.s700 },
  pill: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    borderRadius: 18,
    columnGap: 4,
    flexDirection: 'row',
    height: 36,
    paddingLeft: 14,
    paddingRight: 10,
    ...shadows.touch,
  },
});
