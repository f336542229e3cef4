import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { shadows, textStyles } from '@/ui/theme/theme';
import type { PantrioItem } from '../../../state/pantrio/pantrioRecords';
import { NeedleGauge, type NeedleGaugeOptions } from '../../../widgets/charts/NeedleGauge';

/** "N/A" needs smaller letters than a figure. */
const get_savorix_highcarts_options = (score: number | null | undefined): NeedleGaugeOptions => ({
  fontSize: score == null ? 12 : 16,
  score,
});

/** A dish's score, and how many ratings it rests on. */
export function MealItemSavorix({ savorix }: Pick<PantrioItem, 'savorix'>) {
  const ratings = (savorix?.likeCount ?? 0) + (savorix?.dislikeCount ?? 0);
  return (
    <View style={styles.card}>
      <NeedleGauge {...get_savorix_highcarts_options(savorix?.score)} width={58} />
      <Text style={textStyles.caption}>
        <Text style={textStyles.bold}>{ratings}</Text> Ratings
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    ...shadows.touch,
    alignItems: 'center',
    backgroundColor: colors.bgUnshaded,
    borderRadius: 12,
    gap: 2,
    minWidth: 76,
    padding: 7,
  },
});
