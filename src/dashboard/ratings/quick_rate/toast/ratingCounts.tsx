import type { Icon, IconWeight } from 'phosphor-react-native';
import { ChatTextIcon } from 'phosphor-react-native/src/icons/ChatText';
import { SmileyIcon } from 'phosphor-react-native/src/icons/Smiley';
import { SmileyMehIcon } from 'phosphor-react-native/src/icons/SmileyMeh';
import { SmileySadIcon } from 'phosphor-react-native/src/icons/SmileySad';
import { ThumbsDownIcon } from 'phosphor-react-native/src/icons/ThumbsDown';
import { ThumbsUpIcon } from 'phosphor-react-native/src/icons/ThumbsUp';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

/** A number of faces, thumbs or comments with its icon. */

interface CountProps {
  count: number;
  /** The team's ratings stand on a light background. */
  isTeamsRating?: boolean;
}

const makeCount = (Picture: Icon, name: string, weight: IconWeight) =>
  function RatingCount({ count, isTeamsRating }: CountProps) {
    const color = isTeamsRating ? colors.secondary.s900 : colors.secondary.s0;
    return (
      <View
        accessibilityLabel={`${count} ${name}${count === 1 ? '' : 's'}`}
        accessibilityRole="image"
        accessible
        style={styles.count}
      >
        <Text style={[textStyles.strong, { color }]}>{count}</Text>
        <Picture color={color} size={19} weight={weight} />
      </View>
    );
  };

export const SadRating = makeCount(SmileySadIcon, 'sad face', 'fill');
export const NeutralRating = makeCount(SmileyMehIcon, 'neutral face', 'fill');
export const HappyRating = makeCount(SmileyIcon, 'happy face', 'fill');
export const LikeRating = makeCount(ThumbsUpIcon, 'like', 'regular');
export const DislikeRating = makeCount(ThumbsDownIcon, 'dislike', 'regular');
export const CommentRating = makeCount(ChatTextIcon, 'comment', 'regular');

export const RatingsSummaryContainer = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>{children}</View>
);

const styles = StyleSheet.create({
  count: { alignItems: 'center', flexDirection: 'row', gap: 5 },
  row: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
});
