import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { shallowEqual } from 'react-redux';

import { usePageSelector } from '@/dashboard/common/usePageContext';
import type { MenuItem } from '@/dashboard/state/records';
import { NameOnItem } from '../ordering/NameOnItem';
import { OrderingComponent } from '../ordering/OrderingComponent';
import { selectQuantity } from '../ordering/orderingRules';
import { RatingComponent } from '../rating/RatingComponent';
import { ItemPriceDisplay } from './ItemPriceDisplay';
import { selectShowRatings } from './menuItemRules';
import { RatingsLikeAndDislikesCount } from './RatingsLikeAndDislikesCount';

interface MenuItemBottomSectionProps {
  isLargeCard?: boolean;
  isPantrio: boolean;
  item: MenuItem;
  style?: StyleProp<ViewStyle>;
}

/** The bottom of a card: price and ordering control before the meal, ratings after it. */
export function MenuItemBottomSection({
  isLargeCard = false,
  isPantrio,
  item,
  style,
}: MenuItemBottomSectionProps) {
  const { hasOrders, showRatings } = usePageSelector(
    (state, page) => ({
      hasOrders: selectQuantity(state, page, item) > 0,
      showRatings: selectShowRatings(state, item, { isPantrio }),
    }),
    shallowEqual,
  );
  const canBeOrdered = isPantrio && item.isOpenForOrders && !item.isSample;
  return (
    <View style={[styles.row, isLargeCard && styles.largeRow, style]}>
      {showRatings ? (
        <>
          <RatingsLikeAndDislikesCount isLargeCard={isLargeCard} item={item} />
          <RatingComponent hasOrders={hasOrders} isLargeCard={isLargeCard} item={item} />
        </>
      ) : (
        <>
          {isPantrio && <ItemPriceDisplay isLargeCard={isLargeCard} item={item} />}
          {canBeOrdered && !isLargeCard && <NameOnItem item={item} style={styles.names} />}
          {canBeOrdered && <OrderingComponent isLargeCard={isLargeCard} item={item} />}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', height: 32, justifyContent: 'space-between' },
  largeRow: { height: 44 },
  // Leaves the allergens above it free.
  names: { bottom: '100%', marginBottom: 3, position: 'absolute', right: 0 },
});
