import { StyleSheet, View } from 'react-native';

import { ItemPriceDisplay } from '@/dashboard/menu/card/ItemPriceDisplay';
import { RatingsLikeAndDislikesCount } from '@/dashboard/menu/card/RatingsLikeAndDislikesCount';
import { NameOnItem } from '@/dashboard/menu/ordering/NameOnItem';
import { RatingComponent } from '@/dashboard/menu/rating/RatingComponent';
import type { MenuItem } from '@/dashboard/state/records';
import { colors } from '@/ui/theme/theme';
import type { MealItemCardState } from './mealItemCardState';

/** The strip under a dish: price and names on the boxes before the meal, ratings after it. */
export const MenuItemBottomSectionMealDetails = ({
  hasOrders,
  item,
  showOrderingComponent,
  showRatings,
}: Omit<MealItemCardState, 'isPantrio' | 'showBottomSection'> & { item: MenuItem }) => (
  <View style={styles.strip}>
    {showRatings ? (
      <>
        <RatingsLikeAndDislikesCount item={item} />
        <RatingComponent hasOrders={hasOrders} isMealDetails item={item} />
      </>
    ) : (
      <>
        <ItemPriceDisplay isMealDetails item={item} />
        {showOrderingComponent && (
          <View style={styles.names}>
            <NameOnItem isMealDetails item={item} />
          </View>
        )}
      </>
    )}
  </View>
);

const styles = StyleSheet.create({
  strip: {
    alignItems: 'center',
    borderTopColor: colors.secondary.s200,
    borderTopWidth: 1,
    columnGap: 8,
    flex: 1,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  names: { flexShrink: 1 },
});
