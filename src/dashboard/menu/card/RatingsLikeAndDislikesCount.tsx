import type { Icon } from 'phosphor-react-native';
import { ThumbsDownIcon } from 'phosphor-react-native/src/icons/ThumbsDown';
import { ThumbsUpIcon } from 'phosphor-react-native/src/icons/ThumbsUp';
import { StyleSheet, View } from 'react-native';

import { getPluralText } from '@/core/values/texts';
import type { MenuItem } from '@/dashboard/state/records';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';

interface RatingsLikeAndDislikesCountProps {
  isLargeCard?: boolean;
  item: Pick<MenuItem, 'savorix'>;
}

/** The colleagues' ratings of the dish. */
export function RatingsLikeAndDislikesCount({ isLargeCard, item }: RatingsLikeAndDislikesCountProps) {
  if (!item.savorix) return null;
  const { dislikeCount, likeCount } = item.savorix;
  return (
    <View style={styles.row}>
      <Count count={dislikeCount} isLargeCard={isLargeCard} name="dislike" Thumb={ThumbsDownIcon} />
      <View style={styles.divider} />
      <Count count={likeCount} isLargeCard={isLargeCard} name="like" Thumb={ThumbsUpIcon} />
    </View>
  );
}

interface CountProps {
  count: number;
  isLargeCard?: boolean;
  name: string;
  Thumb: Icon;
}

function Count({ count, isLargeCard = false, name, Thumb }: CountProps) {
  const color = count > 0 ? colors.secondary.s900 : colors.secondary.s500;
  return (
    <View
      accessibilityLabel={`${count} ${getPluralText(count, `${name}s`, name)}`}
      accessibilityRole="image"
      accessible
      style={styles.count}
    >
      <Text style={[styles.number, isLargeCard && styles.largeNumber, { color }]}>{count}</Text>
      <Thumb color={color} size={16} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 8 },
  count: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  number: { ...textStyles.label, fontSize: fontSizes.small },
  largeNumber: textStyles.lead,
  divider: { backgroundColor: colors.secondary.s300, height: 18, width: 1 },
});
