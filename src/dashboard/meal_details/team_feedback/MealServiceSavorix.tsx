import { Pressable, StyleSheet, View } from 'react-native';

import { SavorixChart } from '@/dashboard/menu/card/SavorixChart';
import { Text } from '@/ui/Text';
import { colors, shadows, textStyles } from '@/ui/theme/theme';
import { COMMENT_CARD_HEIGHT } from './TeamRatingsCommentCard';
import { useSavorixForMealService } from './useSavorixForMealService';

/** The score of a delivered meal service in its three forms. */

const Gauge = ({ score }: { score: number | null }) => (
  <SavorixChart hideLikeCount item={{ savorix: { score } }} naText="--" radius={65} />
);

const Count = ({ count, label }: { count: number; label: string }) => (
  <Text style={styles.label}>
    <Text style={styles.count}>{count}</Text> {label}
  </Text>
);

/** Only the gauge, for the top of the page. */
export function MealServiceSavorix({ onPress }: { onPress: () => void }) {
  const { score } = useSavorixForMealService();
  return (
    <Pressable
      accessibilityHint="Scrolls to your colleagues' feedback"
      accessibilityRole="button"
      onPress={onPress}
    >
      <Gauge score={score} />
    </Pressable>
  );
}

/** The first card of the strip of feedback. */
export function MealServiceSavorixCard() {
  const { score, showUserSavorixSummary, uniqueItemRatingCount, userCommentsCount } =
    useSavorixForMealService();
  return (
    <View style={[styles.panel, styles.card]}>
      <Gauge score={score} />
      {showUserSavorixSummary ? (
        <View style={styles.summary}>
          <Count count={uniqueItemRatingCount} label="User" />
          <Count count={userCommentsCount} label="Comments" />
        </View>
      ) : (
        <Text style={styles.label}>Rate to reveal</Text>
      )}
    </View>
  );
}

/** The line at the top of the all-reviews drawer. Its counts don't wait for the user's own rating. */
export function TeamRatingsMealServiceSavorix() {
  const { score, uniqueItemRatingCount, userCommentsCount } = useSavorixForMealService();
  return (
    <View style={[styles.panel, styles.pill]}>
      <Text style={[textStyles.strong, styles.pillScore]}>Savorix {score}</Text>
      <Count count={uniqueItemRatingCount} label="Users" />
      <View style={styles.divider} />
      <Count count={userCommentsCount} label="Comments" />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { alignItems: 'center', backgroundColor: colors.background.b0, justifyContent: 'center' },
  card: { borderRadius: 16, gap: 14, minHeight: COMMENT_CARD_HEIGHT, width: 142, ...shadows.rest },
  summary: { alignItems: 'center', gap: 2 },
  pill: { borderRadius: 30, flexDirection: 'row', gap: 10, height: 42, ...shadows.touch },
  pillScore: { marginRight: 5 },
  divider: { backgroundColor: colors.secondary.s300, height: 15, width: 1 },
  label: { color: colors.secondary.s700 },
  count: { ...textStyles.strong, color: colors.secondary.s900 },
});
