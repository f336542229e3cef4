import { StyleSheet, View } from 'react-native';

import type { Figures } from '@/dashboard/data/preferences/figures';
import type { CulinaryPartnerStats } from '@/dashboard/data/preferences/preferencesRecords';
import { getComparedPartner, getScoreText } from '@/dashboard/data/preferences/preferencesRules';
import { DonutChart } from '@/ui/charts/DonutChart';
import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { FailureLine } from '../../widgets/FailureLine';
import { ratingColor } from '../../widgets/meals/ratingColor';
import { CARD_GAP, MARGIN } from '../../widgets/spacing';
import { SELECTED_LOCATION, SideLabel } from '../sectionParts';

interface PartnerScoresProps {
  partner: CulinaryPartnerStats;
  /** Whose score the partner's own is, in a comparison. */
  heading: string;
  /** The compared location's partners. Null while nothing is compared. */
  compared: Figures<CulinaryPartnerStats[]> | null;
}

export function PartnerScores({ partner, heading, compared }: PartnerScoresProps) {
  if (!compared) {
    return (
      <View accessible style={[styles.block, styles.row]}>
        <Score partner={partner} />
        <Text style={styles.label}>Average {'\n'}Savorix Score</Text>
        <Ratings partner={partner} />
      </View>
    );
  }
  return (
    <View style={[styles.block, styles.comparison]}>
      {compared.status === 'loading' ? (
        <Loading size="small" />
      ) : (
        <>
          <Text style={styles.title}>Average Savorix Score</Text>
          <View style={styles.columns}>
            <Column heading={heading} partner={partner} />
            <View style={styles.bar} />
            {compared.status === 'failed' ? (
              <FailureLine canPull style={styles.failure} />
            ) : (
              <Column heading={SELECTED_LOCATION} partner={getComparedPartner(partner, compared.value)} />
            )}
          </View>
        </>
      )}
    </View>
  );
}

interface SideProps {
  /** Undefined if the compared location has no such partner. */
  partner: CulinaryPartnerStats | undefined;
}

function Column({ heading, partner }: SideProps & { heading: string }) {
  return (
    <View accessible style={styles.column}>
      <SideLabel>{heading}</SideLabel>
      <View style={styles.figures}>
        <Score partner={partner} />
        <Ratings partner={partner} />
      </View>
    </View>
  );
}

/** Only the ring has the score's colour, because text in the lighter colours isn't readable on white. */
function Score({ partner }: SideProps) {
  const score = partner?.avg_savorix_score;
  return (
    <DonutChart
      centerContent={<Text style={textStyles.subtitle}>{getScoreText(score)}</Text>}
      emptyColor={colors.very_light_gray}
      percentage={score ?? 0}
      radius={64}
      strokeColor={ratingColor(score)}
      strokeToRadiusRatio={0.22}
    />
  );
}

function Ratings({ partner }: SideProps) {
  return (
    <Text style={styles.ratings}>
      <Text style={textStyles.heading}>{partner ? (partner.total_ratings ?? 0) : 'No'}</Text>
      {'\n'}Ratings
    </Text>
  );
}

const styles = StyleSheet.create({
  block: { paddingHorizontal: MARGIN, paddingVertical: CARD_GAP },
  row: { alignItems: 'center', columnGap: 8, flexDirection: 'row' },
  label: { ...textStyles.label, flex: 1, lineHeight: 18 },
  comparison: { minHeight: 136, rowGap: 8 },
  title: { ...textStyles.label, lineHeight: 18, textAlign: 'center' },
  columns: { columnGap: 6, flexDirection: 'row' },
  column: { alignItems: 'center', flex: 1, rowGap: 4 },
  figures: { alignItems: 'center', columnGap: 4, flexDirection: 'row' },
  bar: { backgroundColor: colors.very_light_gray, borderRadius: 2, width: 3 },
  failure: { alignSelf: 'center', flex: 1 },
  ratings: { ...textStyles.caption, color: colors.medium_slate, textAlign: 'center' },
});
