import { StyleSheet, View } from 'react-native';

import { usePageSelector } from '@/dashboard/common/usePageContext';
import type { MenuItem } from '@/dashboard/state/records';
import { useV3Selector } from '@/dashboard/state/v3State';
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
}

/** The bottom of a card: price and ordering control before the meal, ratings after it. */
export function MenuItemBottomSection({ isLargeCard = false, isPantrio, item }: MenuItemBottomSectionProps) {
  const showRatings = useV3Selector((state) => selectShowRatings(state, item, { isPantrio }));
  const hasOrders = usePageSelector((state, page) => showRatings && selectQuantity(state, page, item) > 0);
  const canBeOrdered = isPantrio && item.isOpenForOrders && !item.isSample;
  return (
    <View style={[styles.row, isLargeCard && styles.largeRow]}>
      {showRatings ? (
        <>
          <RatingsLikeAndDislikesCount isLargeCard={isLargeCard} item={item} />
          <RatingComponent hasOrders={hasOrders} isLargeCard={isLargeCard} item={item} />
        </>
      ) : (
        <>
          {isPantrio && (
            <View style={styles.price}>
              <ItemPriceDisplay isLargeCard={isLargeCard} item={item} />
            </View>
          )}
          {canBeOrdered && (
            <View>
              {!isLargeCard && (
                <View style={styles.names}>
                  <NameOnItem item={item} />
                </View>
              )}
              <OrderingComponent isLargeCard={isLargeCard} item={item} />
            </View>
          )}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', height: 32, justifyContent: 'space-between' },
  largeRow: { height: 44 },
  price: { flexShrink: 1, marginRight: 8 },
  // Leaves the allergens above it free.
  names: { bottom: '100%', marginBottom: 3, position: 'absolute', right: 0 },
});
