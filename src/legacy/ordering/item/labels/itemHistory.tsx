/** How the user and their colleagues have rated a dish so far. */

import { StyleSheet, View } from 'react-native';

import { getPluralText } from '@/core/values/texts';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { get_time_ago } from '../../../dates';
import type { PantrioItem } from '../../../state/pantrio/pantrioRecords';
import { RestrictedSavorixViewWrapper } from '../../../widgets/accessWrappers';
import { ratingColor } from '../../../widgets/meals/ratingColor';
import { ThumbUpOrDown } from '../../../widgets/meals/Thumbs';

interface LastOrderedProps extends Pick<PantrioItem, 'lastOrderDate'> {
  showLastOrdered: boolean;
}

/**
 * The history helps to choose a dish, so it is shown only while the meal can be ordered. A rating of false is a thumb
 * down.
 */
export const getHistoryVisibility = (
  { lastOrderDate, lastRating }: Pick<PantrioItem, 'lastOrderDate' | 'lastRating'>,
  isOpenForOrders: boolean,
) => ({
  showLastOrdered: isOpenForOrders && !!lastOrderDate,
  showLastRating: isOpenForOrders && lastRating != null,
});

/** The line below a dish's name in a menu. The date comes last, because it can move to the next line. */
export function MealItemSavorixScoreAndLastRating({
  lastOrderDate,
  lastRating,
  savorix,
  showLastOrdered,
  showLastRating,
}: LastOrderedProps & Pick<PantrioItem, 'lastRating' | 'savorix'> & { showLastRating: boolean }) {
  const score = savorix?.score;
  return (
    <View style={styles.row}>
      <RestrictedSavorixViewWrapper savorix={savorix}>
        {() => (
          <Text style={styles.savorix}>
            Savorix:{' '}
            <Text style={{ color: score == null ? '#000000' : ratingColor(score) }}>{score ?? 'N/A'}</Text>
          </Text>
        )}
      </RestrictedSavorixViewWrapper>
      {showLastRating && <LastRating lastRating={lastRating} />}
      <LastOrdered lastOrderDate={lastOrderDate} showLastOrdered={showLastOrdered} />
    </View>
  );
}

export const LastRating = ({ lastRating }: Pick<PantrioItem, 'lastRating'>) => (
  <ThumbUpOrDown like={!!lastRating} />
);

function LastOrdered({ lastOrderDate, showLastOrdered }: LastOrderedProps) {
  if (!showLastOrdered || !lastOrderDate) return null;
  return (
    <Text style={styles.text}>
      Last ordered <Text style={styles.figure}>{get_time_ago(lastOrderDate)}</Text>
    </Text>
  );
}

export function LastOrderedText({
  orderCount = 0,
  ...lastOrder
}: LastOrderedProps & Pick<PantrioItem, 'orderCount'>) {
  if (!lastOrder.showLastOrdered) return null;
  return (
    <View style={styles.row}>
      <Text style={styles.text}>
        Ordered{' '}
        <Text style={styles.figure}>{`${orderCount} ${getPluralText(orderCount, 'times', 'time')}`}</Text>
      </Text>
      <Divider />
      <LastOrdered {...lastOrder} />
    </View>
  );
}

export const Divider = () => <View style={styles.divider} />;

const styles = StyleSheet.create({
  row: { alignItems: 'center', columnGap: 6, flexDirection: 'row', flexShrink: 1, flexWrap: 'wrap' },
  savorix: { ...textStyles.captionStrong, color: colors.dark_charcoal },
  text: { ...textStyles.caption, color: colors.medium_slate },
  figure: { ...textStyles.bold, color: colors.dark_charcoal },
  divider: { backgroundColor: '#C0C0C0', height: 12, width: 1 },
});
