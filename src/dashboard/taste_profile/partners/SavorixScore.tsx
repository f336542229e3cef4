import { StyleSheet, View } from 'react-native';

import { getPluralText } from '@/core/values/texts';
import type { Figures } from '@/dashboard/data/preferences/figures';
import type { CulinaryPartnerStats } from '@/dashboard/data/preferences/preferencesRecords';
import { getScoreText } from '@/dashboard/data/preferences/preferencesRules';
import { getSavorixColor } from '@/dashboard/menu/card/savorixScore';
import { ShrinkingText } from '@/ui/ShrinkingText';
import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { COMPARED_LABEL, FAILURE_TEXT, LOCATION_LABEL } from '../widgets/cardTexts';

const TITLE = 'Average Savorix Score';

const getRatingsText = (count: number | null | undefined) => getPluralText(count ?? 0, 'Ratings', 'Rating');

export interface SavorixScoreProps {
  selectedCp: CulinaryPartnerStats;
  /** The same partner at the compared location, if it has cooked there. */
  comparedCp: CulinaryPartnerStats | undefined;
  /** The status of the compared location's list. Undefined while nothing is compared. */
  comparedStatus: Figures<unknown>['status'] | undefined;
  isComparingAgainstMe: boolean;
}

/**
 * The foot of a partner's card. It is dark because the yellow and lime of the middle scores can't be read on a light
 * background.
 */
export function SavorixScore({
  selectedCp,
  comparedCp,
  comparedStatus,
  isComparingAgainstMe,
}: SavorixScoreProps) {
  if (!comparedStatus) return <AverageScore partner={selectedCp} />;
  return (
    <View style={styles.panel}>
      <Text style={styles.title}>{TITLE}</Text>
      <View style={styles.columns}>
        <ComparedScore label={isComparingAgainstMe ? 'ME' : LOCATION_LABEL} partner={selectedCp} />
        {comparedStatus === 'ready' ? (
          <ComparedScore label={COMPARED_LABEL} partner={comparedCp} />
        ) : (
          <View style={styles.column}>
            {comparedStatus === 'failed' ? (
              <>
                <ShrinkingText style={styles.label}>{COMPARED_LABEL}</ShrinkingText>
                <Text style={styles.failure}>{FAILURE_TEXT}</Text>
              </>
            ) : (
              <Loading color={colors.secondary.s0} size="small" />
            )}
          </View>
        )}
      </View>
    </View>
  );
}

function AverageScore({
  partner: { avg_savorix_score: score, total_ratings: ratings },
}: {
  partner: CulinaryPartnerStats;
}) {
  return (
    <View style={[styles.panel, styles.average]}>
      <View>
        <Text style={[styles.large, { color: getSavorixColor(score) }]}>{getScoreText(score)}</Text>
        <Text style={styles.caption}>{TITLE}</Text>
      </View>
      <View style={styles.right}>
        <Text style={styles.large}>{score == null ? 0 : (ratings ?? 0)}</Text>
        <Text style={styles.caption}>{getRatingsText(ratings)}</Text>
      </View>
    </View>
  );
}

function ComparedScore({ label, partner }: { label: string; partner: CulinaryPartnerStats | undefined }) {
  const score = partner?.avg_savorix_score;
  const ratings = partner?.total_ratings ?? 0;
  return (
    <View style={styles.column}>
      <ShrinkingText style={styles.label}>{label}</ShrinkingText>
      <Text style={[styles.medium, { color: getSavorixColor(score) }]}>{getScoreText(score)}</Text>
      <Text style={styles.caption}>
        {score == null ? 'No' : ratings} {getRatingsText(ratings)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    backgroundColor: colors.secondary.s900,
    borderBottomLeftRadius: 16,
    borderBottomRightRadius: 16,
    paddingVertical: 10,
  },
  average: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: 12,
    paddingVertical: 12,
  },
  right: { alignItems: 'flex-end' },
  large: { ...textStyles.strong, color: colors.secondary.s0, fontSize: 28, lineHeight: 32 },
  medium: { ...textStyles.display, lineHeight: 28 },
  caption: { ...textStyles.caption, color: colors.secondary.s300, lineHeight: 16 },
  title: { ...textStyles.captionStrong, color: colors.secondary.s0, lineHeight: 16, textAlign: 'center' },
  columns: { flexDirection: 'row', marginTop: 6, paddingHorizontal: 4 },
  column: { alignItems: 'center', flex: 1 },
  label: {
    ...textStyles.label,
    color: colors.secondary.s400,
    fontSize: 10,
    lineHeight: 14,
    maxWidth: '100%',
  },
  failure: {
    ...textStyles.caption,
    color: colors.secondary.s0,
    lineHeight: 16,
    marginTop: 6,
    maxWidth: 90,
    textAlign: 'center',
  },
});
