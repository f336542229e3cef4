import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { centsToDollarsDisplay } from '@/ui/money';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

interface SummaryLabelProps {
  style?: StyleProp<TextStyle>;
  subText?: string;
  text: string;
}

export function SummaryLabel({ style, subText, text }: SummaryLabelProps) {
  return (
    <Text numberOfLines={1} style={[summaryStyles.label, style]}>
      {text}
      {subText && ` (${subText})`}
    </Text>
  );
}

interface SummaryValueProps {
  style?: StyleProp<TextStyle>;
  value: number;
}

export const SummaryValue = ({ style, value }: SummaryValueProps) => (
  <Text style={[summaryStyles.value, style]}>{centsToDollarsDisplay(value)}</Text>
);

interface DailyOrWeeklyOrderSummaryProps {
  /** Set when there are several companies: each then shows what the user owes to it. */
  companyName?: string;
  employeeOwe: number;
  subsidy?: number | null;
  subtotal?: number | null;
  type: 'Daily' | 'Weekly';
}

/** The costs of a day or week, and who pays them. */
export function DailyOrWeeklyOrderSummary({
  companyName,
  employeeOwe,
  subsidy,
  subtotal,
  type,
}: DailyOrWeeklyOrderSummaryProps) {
  const hasTotal = subtotal != null && (type === 'Weekly' || !companyName);
  if (subtotal == null && subsidy == null && !companyName) return null;
  return (
    <View style={summaryStyles.box}>
      {hasTotal && (
        <View style={summaryStyles.row}>
          <SummaryLabel text={`Your ${type} Total`} />
          <SummaryValue value={subtotal} />
        </View>
      )}
      {subsidy != null && (
        <View style={summaryStyles.row}>
          <SummaryLabel subText={companyName && type} text="Company Paid" />
          <SummaryValue style={summaryStyles.paid} value={subsidy} />
        </View>
      )}
      {companyName && (
        <View style={summaryStyles.row}>
          <SummaryLabel style={summaryStyles.owed} text="You owe" />
          <SummaryValue style={summaryStyles.owed} value={employeeOwe} />
        </View>
      )}
    </View>
  );
}

export const summaryStyles = StyleSheet.create({
  box: {
    backgroundColor: colors.background.b50,
    borderRadius: 8,
    marginHorizontal: 8,
    marginTop: 16,
    paddingHorizontal: 12,
    paddingVertical: 8,
  },
  row: { flexDirection: 'row', paddingVertical: 4 },
  label: { color: colors.secondary.s700, flexBasis: '60%', textAlign: 'right' },
  value: { ...textStyles.strong, flexBasis: '40%', textAlign: 'right' },
  paid: { color: colors.primary.p700 },
  owed: { ...textStyles.heading, color: colors.secondary.s900 },
});
