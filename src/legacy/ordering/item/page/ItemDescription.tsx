import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors, fontSizes } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import type { PantrioMeal, PantrioItem } from '../../../state/pantrio/pantrioRecords';
import { MealAvailabilityStatus } from '../../availability/MealAvailabilityStatus';
import { FREE } from '../itemPricing';
import { AllergenTags } from '../labels/AllergenTags';
import { DietaryTags } from '../labels/DietaryTags';
import { Divider, getHistoryVisibility, LastOrderedText, LastRating } from '../labels/itemHistory';
import { LastMinuteMenuItemQuantity } from '../labels/LastMinuteMenuItemQuantity';
import { MealItemPrice } from '../MealItemPrice';
import type { AddItemState } from './useAddItemState';

interface ItemDescriptionProps extends Pick<AddItemState, 'itemOrder' | 'originalItemOrder' | 'price'> {
  meal: PantrioMeal;
  mealItem: PantrioItem;
}

/** All information that helps to decide about a dish. */
export function ItemDescription({
  itemOrder,
  meal,
  mealItem,
  originalItemOrder,
  price,
}: ItemDescriptionProps) {
  const { description, lastOrderDate, lastRating, name, orderCount, totalOunces } = mealItem;
  const { showLastOrdered, showLastRating } = getHistoryVisibility(mealItem, meal.isOpenForOrders);
  return (
    <View style={styles.sheet}>
      <View style={styles.stock}>
        <MealAvailabilityStatus mealAvailability={mealItem.itemAvailability} />
        <LastMinuteMenuItemQuantity
          isOpenForLastMinOrders={meal.isOpenForLastMinOrders}
          itemOrder={itemOrder}
          lastMinuteQuantityAvailable={mealItem.lastMinuteQuantityAvailable}
          originalItemOrder={originalItemOrder}
          showIcon
        />
      </View>
      <Text accessibilityRole="header" style={styles.name}>
        {totalOunces == null ? name : `${name} - ${totalOunces}oz`}
      </Text>
      <DietaryTags vendorTagIds={mealItem.displayDietaryTags} />
      <AllergenTags allergenTagIds={mealItem.displayAllergenTags} />
      {!!description && <Text style={styles.description}>{description}</Text>}
      {(showLastOrdered || showLastRating) && (
        <View style={styles.history}>
          <LastOrderedText
            lastOrderDate={lastOrderDate}
            orderCount={orderCount}
            showLastOrdered={showLastOrdered}
          />
          {showLastRating && (
            <View style={[styles.rating, showLastOrdered && styles.divided]}>
              {showLastOrdered && <Divider />}
              <Text style={styles.yourRating}>Your Rating</Text>
              <LastRating lastRating={lastRating} />
            </View>
          )}
        </View>
      )}
      {price && (
        <MealItemPrice
          {...price}
          priceStyle={styles.price}
          taxlabel={
            !meal.pantrioShowPricesFullyLoaded &&
            !price.beyondSubsidy &&
            !!price.buyInPrice &&
            price.buyInPrice !== FREE
          }
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: {
    backgroundColor: colors.bgUnshaded,
    gap: 10,
    paddingBottom: 16,
    paddingHorizontal: 16,
    paddingTop: 8,
  },
  stock: { alignItems: 'center', columnGap: 12, flexDirection: 'row' },
  name: { ...textStyles.display, color: colors.dark_charcoal },
  description: { color: colors.medium_slate, lineHeight: 20 },
  history: {
    alignItems: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 13,
    overflow: 'hidden',
    rowGap: 4,
  },
  rating: { alignItems: 'center', columnGap: 6, flexDirection: 'row' },
  // The divider is in the gap between two texts. If the second one wraps to a new line, the divider is cut off.
  divided: { marginLeft: -7 },
  yourRating: { ...textStyles.caption, color: colors.medium_slate },
  price: { fontSize: fontSizes.xlarge },
});
