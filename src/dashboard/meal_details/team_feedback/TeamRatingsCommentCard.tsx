import { StyleSheet, View } from 'react-native';

import { getTimeAgo } from '@/core/values/dates';
import { RestrictedSavorixViewWrapper } from '@/dashboard/common/accessWrappers';
import { useClock } from '@/dashboard/common/useClock';
import { useActiveProductType } from '@/dashboard/common/usePageContext';
import { SavorixDisplay } from '@/dashboard/menu/card/SavorixDisplay';
import {
  HappyRating,
  NeutralRating,
  RatingsSummaryContainer,
  SadRating,
} from '@/dashboard/ratings/quick_rate/toast/ratingCounts';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import { getClippedName } from '@/dashboard/state/texts';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { NameBubble } from './NameBubble';
import { RatingType } from './RatingType';
import type { TeamEntry } from './teamEntries';

/** With room for two lines of comment. */
export const COMMENT_CARD_HEIGHT = 204;

export function TeamRatingsCommentCard({ item, width }: { item: TeamEntry; width?: number }) {
  const timeAgo = useClock(() => getTimeAgo(item.updatedAt));
  return (
    <View style={[styles.card, { width }]}>
      <View style={styles.row}>
        <NameBubble name={item.username} />
        <Text numberOfLines={1} style={styles.name}>
          {getClippedName(item.username)}
        </Text>
        <Text style={styles.note}>{timeAgo}</Text>
      </View>
      <RatingType item={item} />
      <View style={styles.comment}>
        {item.comment ? (
          <Text numberOfLines={2} style={styles.commentText}>
            {item.comment}
          </Text>
        ) : null}
      </View>
      <Footer item={item} />
    </View>
  );
}

/** How everybody rated the same dish or menu. */
function Footer({ item }: { item: TeamEntry }) {
  const isPantrio = useActiveProductType() === PRODUCT_TYPES.PANTRIO;
  const savorix = { ratingsCount: item.ratingCount ?? 0, score: item.savorix ?? null };
  return (
    <View style={[styles.row, styles.footer]}>
      <RatingsSummaryContainer>
        {item.sadRatingsCount ? <SadRating count={item.sadRatingsCount} isTeamsRating /> : null}
        {item.neutralRatingsCount ? <NeutralRating count={item.neutralRatingsCount} isTeamsRating /> : null}
        {item.happyRatingsCount ? <HappyRating count={item.happyRatingsCount} isTeamsRating /> : null}
      </RatingsSummaryContainer>
      <View style={styles.score}>
        <RestrictedSavorixViewWrapper isPantrio={isPantrio} savorix={savorix}>
          <SavorixDisplay
            savorix={savorix}
            scoreStyle={styles.darkScore}
            showLikes={false}
            style={textStyles.caption}
          />
        </RestrictedSavorixViewWrapper>
        <Text style={styles.note}>({savorix.ratingsCount} Ratings)</Text>
      </View>
    </View>
  );
}

/** Stands in place of the cards of an empty list. */
export function NoEntries({ message }: { message: string }) {
  return (
    <View style={styles.empty}>
      <Text style={styles.message}>{message}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    backgroundColor: colors.secondary.s50,
    borderColor: colors.secondary.s200,
    borderRadius: 8,
    borderWidth: 1,
    gap: 7,
    height: COMMENT_CARD_HEIGHT,
    paddingHorizontal: 12,
    paddingTop: 10,
  },
  row: { alignItems: 'center', flexDirection: 'row', gap: 8 },
  name: { ...textStyles.heading, flex: 1 },
  note: { ...textStyles.caption, color: colors.secondary.s600 },
  comment: { flex: 1, justifyContent: 'center' },
  commentText: { lineHeight: 18 },
  footer: {
    borderTopColor: colors.secondary.s200,
    borderTopWidth: 1,
    height: 36,
    justifyContent: 'space-between',
  },
  score: { alignItems: 'center', flexDirection: 'row', gap: 4 },
  darkScore: { color: colors.secondary.s900 },
  empty: { flex: 1, justifyContent: 'center', padding: 16 },
  message: { ...textStyles.lead, color: colors.secondary.s600, textAlign: 'center' },
});
