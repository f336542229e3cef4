import { ThumbsDownIcon } from 'phosphor-react-native/src/icons/ThumbsDown';
import { ThumbsUpIcon } from 'phosphor-react-native/src/icons/ThumbsUp';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { shallowEqual } from 'react-redux';

import { DATE_FORMATS, formatDateWithTimezone } from '@/core/values/dates';
import { useDishPage } from '@/dashboard/common/dishPage';
import type { MenuItem } from '@/dashboard/state/records';
import { useV3Selector } from '@/dashboard/state/v3State';
import { Text } from '@/ui/Text';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { selectPriceDisplay } from './priceRules';

interface ItemPriceDisplayProps {
  containerStyle?: StyleProp<ViewStyle>;
  isLargeCard?: boolean;
  isMealDetails?: boolean;
  item: MenuItem;
}

/** The user's price of the dish, and when it was last ordered. */
export function ItemPriceDisplay({
  containerStyle,
  isLargeCard = false,
  isMealDetails = false,
  item,
}: ItemPriceDisplayProps) {
  const page = useDishPage();
  const price = useV3Selector((state) => selectPriceDisplay(state, page, item), shallowEqual);
  const isDivided = isMealDetails && price.showPrice && item.lastOrderDate;
  return (
    <View style={isMealDetails ? styles.row : styles.column}>
      {price.showPrice && (
        <Text
          accessibilityLabel={
            price.showCrossedOutPrice ? `${price.displayPrice}, regular price ${price.basePrice}` : undefined
          }
          style={[styles.price, containerStyle]}
        >
          {price.showCrossedOutPrice && (
            <>
              <Text style={styles.crossedOut}>{price.basePrice}</Text>{' '}
            </>
          )}
          {price.displayPrice}
        </Text>
      )}
      {isDivided && <View style={styles.divider} />}
      <LastOrderedDisplay isLargeCard={isLargeCard} item={item} />
    </View>
  );
}

interface LastOrderedDisplayProps {
  isLargeCard: boolean;
  item: Pick<MenuItem, 'lastOrderDate' | 'lastRating' | 'timezone'>;
}

function LastOrderedDisplay({ isLargeCard, item }: LastOrderedDisplayProps) {
  const { lastOrderDate, lastRating, timezone } = item;
  if (!lastOrderDate) return null;
  const date = formatDateWithTimezone({
    date: lastOrderDate,
    format: DATE_FORMATS.MDD,
    timezoneValue: timezone,
  });
  const Thumb = lastRating ? ThumbsUpIcon : ThumbsDownIcon;
  return (
    <View style={styles.lastOrdered}>
      <Text style={[styles.ordered, isLargeCard && styles.largeOrdered]}>
        Ordered <Text style={styles.date}>{date}</Text>
      </Text>
      {typeof lastRating === 'boolean' && (
        <View
          accessibilityLabel={lastRating ? 'and liked' : 'and disliked'}
          accessibilityRole="image"
          accessible
        >
          <Thumb color={colors.secondary.s600} size={10} weight="fill" />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flexShrink: 1, justifyContent: 'center', marginRight: 8, minHeight: 32 },
  row: { alignItems: 'center', flexDirection: 'row', gap: 8, minHeight: 25 },
  price: {
    ...textStyles.strong,
    fontSize: isNormalScreen ? fontSizes.default : fontSizes.small,
    lineHeight: 18,
  },
  crossedOut: {
    color: colors.secondary.s400,
    fontSize: isNormalScreen ? fontSizes.small : fontSizes.xsmall,
    textDecorationLine: 'line-through',
  },
  divider: { backgroundColor: colors.secondary.s300, height: 14, width: 1 },
  lastOrdered: { alignItems: 'center', flexDirection: 'row', gap: 3 },
  ordered: { ...textStyles.caption, color: colors.text.t100, lineHeight: 14 },
  // Never larger than the price.
  largeOrdered: { fontSize: isNormalScreen ? fontSizes.default : fontSizes.small, lineHeight: 20 },
  date: textStyles.strong,
});
