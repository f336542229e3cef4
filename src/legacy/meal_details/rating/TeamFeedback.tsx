/*
 * Sums up what the team thought of a delivered meal and lists each teammate's score and comment.
 * It takes catering and Pantrio records alike, and `isHappy` hides the difference between them.
 * The counts in the header are worked out from the same `entries` as the rows, so they agree with
 * the list.
 */
import { SmileyIcon } from 'phosphor-react-native/src/icons/Smiley';
import { SmileySadIcon } from 'phosphor-react-native/src/icons/SmileySad';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import type { CateringTeamFeedback } from '../../state/catering/cateringRecords';
import type { PantrioTeamFeedback } from '../../state/pantrio/pantrioRecords';
import { CardHeader } from '../../widgets/headers';
import { legacyColors } from '../../widgets/legacyColors';
import { MARGIN } from '../../widgets/spacing';
import { UserIcon } from '../../widgets/UserIcon';

type TeamFeedbackEntry = CateringTeamFeedback | PantrioTeamFeedback;

/**
 * The two kinds of record spell the field differently, and the presence of the key decides which
 * one is read, even if its value is null.
 */
const isHappy = (entry: TeamFeedbackEntry) => ('isPositive' in entry ? entry.isPositive : entry.is_positive);

/** The colleagues' comments on a delivered meal. Shows nothing without `entries`. */
export function TeamFeedback({ entries }: { entries: readonly TeamFeedbackEntry[] | null | undefined }) {
  // Null and undefined draw nothing. An empty array still draws the card with zeros, but without
  // the list.
  if (!entries) return null;
  // Whatever isn't positive counts as not happy, a missing answer included. The values true, false
  // and null give 1 happy and 3 - 1 = 2 not happy, so the two faces add up to the number of
  // ratings.
  const happyCount = entries.filter(isHappy).length;
  // The list is at most 300 high and scrolls inside the page. On Android this needs
  // `nestedScrollEnabled`, as otherwise the outer scroll view takes the gesture.
  return (
    <Card style={styles.card}>
      <View style={styles.header}>
        <View style={styles.fill}>
          <CardHeader style={styles.title}>Team Feedback</CardHeader>
          <Text style={styles.counts}>
            <Text style={styles.count}>{entries.length}</Text> ratings |{' '}
            <Text style={styles.count}>{entries.filter(({ comment }) => comment).length}</Text> comments
          </Text>
        </View>
        <FaceCount count={happyCount} happy />
        <FaceCount count={entries.length - happyCount} happy={false} />
      </View>
      {entries.length > 0 && (
        <ScrollView nestedScrollEnabled style={styles.list} tabIndex={0}>
          {entries.map((entry, index) => (
            <Teammate entry={entry} isShaded={index % 2 === 0} key={entry.id} />
          ))}
        </ScrollView>
      )}
    </Card>
  );
}

function Face({ happy }: { happy: boolean }) {
  return happy ? (
    <SmileyIcon color={colors.success} size={20} />
  ) : (
    <SmileySadIcon color={colors.error} size={20} />
  );
}

function FaceCount({ happy, count }: { happy: boolean; count: number }) {
  // `accessible` joins the face and the number into one element, which is read as "2 not happy"
  // and not as a bare 2.
  return (
    <View
      accessibilityLabel={`${count} ${happy ? 'happy' : 'not happy'}`}
      accessibilityRole="image"
      accessible
      style={styles.face}
    >
      <Face happy={happy} />
      <Text style={styles.count}>{count}</Text>
    </View>
  );
}

function Teammate({
  entry: { name, score, comment },
  isShaded,
}: {
  entry: TeamFeedbackEntry;
  /**
   * True for even indexes, so the first row is shaded and the second is not.
   */
  isShaded: boolean;
}) {
  // The score is tested against null, so a score of 0 is shown. An empty comment becomes null,
  // because a string must not stand outside of a `Text` in React Native.
  return (
    <View accessible style={[styles.row, isShaded && styles.shaded]}>
      <UserIcon name={name} />
      <View style={styles.words}>
        <View style={styles.line}>
          <Text style={styles.name}>{name}</Text>
          {score != null && (
            <Text numberOfLines={1} style={styles.score}>
              {score}
              <Text style={styles.suffix}> Savorix Score</Text>
            </Text>
          )}
        </View>
        {comment ? <Text style={styles.comment}>{comment}</Text> : null}
      </View>
    </View>
  );
}

/**
 * `overflow` cuts the shaded rows off at the card's edge.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  fill: { flex: 1 },
  header: { alignItems: 'center', columnGap: 12, flexDirection: 'row', padding: MARGIN },
  title: { padding: 0 },
  counts: { color: colors.medium_slate },
  count: { ...textStyles.bold, color: colors.dark_charcoal },
  face: { alignItems: 'center', minWidth: 24, rowGap: 2 },
  list: { maxHeight: 300 },
  row: { columnGap: 12, flexDirection: 'row', paddingHorizontal: MARGIN, paddingVertical: 10 },
  shaded: { backgroundColor: legacyColors.alternateRow },
  words: { flex: 1, justifyContent: 'center' },
  line: { alignItems: 'baseline', columnGap: 8, flexDirection: 'row' },
  name: { ...textStyles.strong, flex: 1 },
  score: textStyles.subtitle,
  suffix: { ...textStyles.body, ...textStyles.caption, color: colors.medium_slate },
  comment: { color: colors.medium_slate, fontSize: 13, lineHeight: 18 },
});
