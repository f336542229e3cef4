import { CurrencyCircleDollarIcon } from 'phosphor-react-native/src/icons/CurrencyCircleDollar';
import { CurrencyDollarSimpleIcon } from 'phosphor-react-native/src/icons/CurrencyDollarSimple';
import { StyleSheet, View } from 'react-native';

import { DonutChart } from '@/ui/charts/DonutChart';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

interface SubsidyUsedInformationProps {
  /** False in narrow places, which only have room for the figure. */
  hasChart?: boolean;
  label?: string;
  showLabel?: boolean;
  showSubsidyInformation: boolean;
  usedSubsidyPercentage: number;
}

/** The used share of the company's subsidy. */
export function SubsidyUsedInformation({
  hasChart = true,
  label = 'Used',
  showLabel = true,
  showSubsidyInformation,
  usedSubsidyPercentage,
}: SubsidyUsedInformationProps) {
  if (!showSubsidyInformation) return null;
  const chart = hasChart && <Chart percentage={usedSubsidyPercentage} />;
  if (!showLabel) return chart;
  return (
    <View style={styles.row}>
      <View style={styles.text}>
        <Text style={styles.percentage}>{usedSubsidyPercentage}%</Text>
        <Text style={styles.label}>{label}</Text>
      </View>
      {chart}
    </View>
  );
}

const Chart = ({ percentage }: { percentage: number }) =>
  percentage === 100 ? (
    <CurrencyCircleDollarIcon
      color={colors.success.s100}
      size={28}
      testID="subsidy-fully-used"
      weight="fill"
    />
  ) : (
    <DonutChart
      centerContent={<CurrencyDollarSimpleIcon color={colors.secondary.s900} size={13} weight="bold" />}
      percentage={percentage}
      radius={28}
      strokeToRadiusRatio={0.3}
    />
  );

const styles = StyleSheet.create({
  row: { alignItems: 'center', columnGap: 12, flexDirection: 'row' },
  text: { alignItems: 'flex-end' },
  percentage: textStyles.strong,
  label: { ...textStyles.caption, color: colors.secondary.s700 },
});
