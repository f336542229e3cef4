import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import type { PantrioMeal } from '../../../state/pantrio/pantrioRecords';
import { NeedleGauge } from '../../../widgets/charts/NeedleGauge';
import { BlankThumbs } from '../../../widgets/meals/Thumbs';
import { MARGIN } from '../../../widgets/spacing';

interface SavorixChartProps extends Pick<PantrioMeal, 'savorix'> {
  ratable_item: string;
}

/**
 * A delivered meal's score. It has the same height without a score, so that the first rating doesn't move the dishes
 * below.
 */
export function Savorix({ is_score_visible, ...chart }: SavorixChartProps & { is_score_visible: boolean }) {
  return (
    <View style={styles.block}>
      {is_score_visible ? (
        <SavorixChart {...chart} />
      ) : (
        <>
          <BlankThumbs />
          <Text style={styles.hint}>
            Savorix Score will be visible after you rate at least 1 {chart.ratable_item}
          </Text>
        </>
      )}
    </View>
  );
}

function SavorixChart({ ratable_item, savorix }: SavorixChartProps) {
  return (
    <View style={styles.chart}>
      <NeedleGauge fontSize={savorix?.score == null ? 20 : 28} score={savorix?.score} width={92} />
      <View style={styles.counts}>
        <Count after={`${ratable_item} Likes`} count={savorix?.likeCount} />
        <Count after={`${ratable_item} Dislikes`} count={savorix?.dislikeCount} />
        <Count after="Team Members" before="From " count={savorix?.numUsers} />
      </View>
    </View>
  );
}

function Count({ after, before, count }: { after: string; before?: string; count: number | undefined }) {
  if (typeof count !== 'number') return null;
  return (
    <Text>
      {before}
      <Text style={textStyles.bold}>{count}</Text> {after}
    </Text>
  );
}

const styles = StyleSheet.create({
  block: {
    alignItems: 'center',
    borderTopColor: colors.gray_tone,
    borderTopWidth: 1,
    justifyContent: 'center',
    marginHorizontal: MARGIN,
    marginTop: MARGIN,
    minHeight: 104,
    paddingTop: MARGIN,
    rowGap: 8,
  },
  hint: { ...textStyles.label, lineHeight: 20, maxWidth: 220, textAlign: 'center' },
  chart: {
    alignItems: 'center',
    alignSelf: 'stretch',
    columnGap: 10,
    flexDirection: 'row',
    justifyContent: 'center',
  },
  counts: { flexShrink: 1, rowGap: 4 },
});
