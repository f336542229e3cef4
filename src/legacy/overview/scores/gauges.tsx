import { StyleSheet, View } from 'react-native';

import { DonutChart } from '@/ui/charts/DonutChart';
import { Text } from '@/ui/Text';
import { getApplicationWindow } from '@/ui/theme/applicationWindow';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import type { ScoreFigures } from '../../state/summary/summaryRecords';
import { NeedleGauge } from '../../widgets/charts/NeedleGauge';
import { generate_radial_pie_config, generate_savorix_options } from './chartOptions';

export interface GaugeProps {
  figures: ScoreFigures;
}

/** A column has half the width of a card, but grows no further on tablets. */
const getColumnWidth = () => Math.min(getApplicationWindow().width / 2 - 20, 180);

export function SavorixGauge({ figures }: GaugeProps) {
  return (
    <View>
      <NeedleGauge {...generate_savorix_options(figures.score)} width={getColumnWidth() - 28} />
      <View style={styles.counts}>
        <Count count={figures.dislike_count} label="Dislikes" />
        <Count count={figures.like_count} isRight label="Likes" />
      </View>
    </View>
  );
}

function Count({ count, label, isRight }: { count?: number | null; label: string; isRight?: boolean }) {
  return (
    <View accessible style={isRight && styles.right}>
      <Text style={textStyles.heading}>{count ?? 0}</Text>
      <Text style={styles.caption}>{label}</Text>
    </View>
  );
}

export const SatisfactionGauge = (gauge: GaugeProps) => <Ring {...gauge} color={colors.cloudy_sky} isHalf />;
export const EngagementGauge = (gauge: GaugeProps) => <Ring {...gauge} color={colors.electric_lav} />;

function Ring({ figures, color, isHalf }: GaugeProps & { color: string; isHalf?: boolean }) {
  const { percentage, title, subtitle } = generate_radial_pie_config(figures);
  return (
    <DonutChart
      centerContent={
        <View accessible style={styles.middle}>
          <Text style={styles.percentage}>{title}</Text>
          <Text style={styles.caption}>{subtitle}</Text>
        </View>
      }
      emptyColor={colors.very_light_gray}
      isHalf={isHalf}
      percentage={percentage}
      radius={getColumnWidth() - 4}
      strokeColor={color}
      strokeToRadiusRatio={0.16}
    />
  );
}

const styles = StyleSheet.create({
  counts: { flexDirection: 'row', justifyContent: 'space-between' },
  right: { alignItems: 'flex-end' },
  caption: { ...textStyles.caption, color: colors.medium_slate },
  middle: { alignItems: 'center' },
  percentage: { ...textStyles.label, color: colors.medium_slate, fontSize: 28, lineHeight: 32 },
});
