import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';

import { Accordion } from '@/ui/surfaces/Accordion';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import type { ScoreFigures, SummaryScore } from '../../state/summary/summaryRecords';
import { TrendLine } from '../../widgets/charts/TrendLine';
import { CardHeader } from '../../widgets/headers';
import { NoData, Placeholder } from '../../widgets/Placeholder';
import { MARGIN } from '../../widgets/spacing';
import { useInsight } from '../useInsight';
import { getTrendSeries } from './chartOptions';
import type { GaugeProps } from './gauges';

export interface ScoreKind {
  title: string;
  insight: 'savorix' | 'overallSatisfaction' | 'engagement';
  hasData: (record: SummaryScore) => boolean;
  Gauge: ComponentType<GaugeProps>;
  /** The text for one point of the trend. */
  describe: (figures: ScoreFigures) => string;
}

interface ScoreCardProps {
  kind: ScoreKind;
  /** Whether the trend is visible. */
  show: boolean;
  toggle: (show: boolean) => void;
}

/** The scores of the office and of the user, with their trends below. */
export function ScoreCard({ kind, show, toggle }: ScoreCardProps) {
  const { title, Gauge } = kind;
  const { data: record, hasFailed } = useInsight(kind.insight);
  if (!record || !kind.hasData(record)) {
    return <Placeholder hasFailed={hasFailed} isNull={!record} title={title} />;
  }
  const series = getTrendSeries(record.graph_data, kind.describe);
  return (
    <>
      <CardHeader>{title}</CardHeader>
      <View style={styles.columns}>
        <View style={[styles.column, styles.ruled]}>
          <Text style={styles.whose}>My Location</Text>
          <View style={styles.gauge}>
            <Gauge figures={record.location} />
          </View>
        </View>
        <View style={styles.column}>
          <Text style={styles.whose}>Me</Text>
          <View style={styles.gauge}>
            <Gauge figures={record.user} />
          </View>
        </View>
      </View>
      <Accordion
        headerContent={<Text style={styles.panelTitle}>{`${title} Trend Chart`}</Text>}
        isExpanded={show}
        onExpand={() => toggle(!show)}
        style={styles.panel}
        useExpandedFlex={false}
      >
        <View style={styles.trend}>{series ? <TrendLine series={series} /> : <NoData />}</View>
      </Accordion>
    </>
  );
}

const RULE = colors.very_light_gray;

const styles = StyleSheet.create({
  columns: { flexDirection: 'row', flexGrow: 1, paddingBottom: MARGIN },
  column: { alignItems: 'center', flex: 1, rowGap: 12 },
  gauge: { flexGrow: 1, justifyContent: 'center' },
  ruled: { borderRightColor: RULE, borderRightWidth: 1 },
  whose: { ...textStyles.label, fontSize: 15 },
  panel: { borderTopColor: RULE, borderTopWidth: 1, paddingHorizontal: MARGIN },
  panelTitle: {
    color: colors.medium_slate,
    flexShrink: 1,
    fontSize: 15,
    lineHeight: 20,
    paddingVertical: 15,
  },
  trend: { height: 228, justifyContent: 'center', paddingBottom: MARGIN },
});
