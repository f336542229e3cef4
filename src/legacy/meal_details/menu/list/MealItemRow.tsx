import { useNavigation } from '@react-navigation/native';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { Pressable, StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';

import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors, fontSizes } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { MealAvailabilityStatus } from '../../../ordering/availability/MealAvailabilityStatus';
import { selectCounter } from '../../../ordering/item/counterRules';
import {
  getHistoryVisibility,
  MealItemSavorixScoreAndLastRating,
} from '../../../ordering/item/labels/itemHistory';
import { LastMinuteMenuItemQuantity } from '../../../ordering/item/labels/LastMinuteMenuItemQuantity';
import type { PantrioItem, PantrioMeal } from '../../../state/pantrio/pantrioRecords';
import { useLegacySelector } from '../../../state/store';
import { DietaryTags } from '../../DietaryTags';
import { MealItemImageAndIndicators } from '../../MealItemImageAndIndicators';
import { RowPrice } from './RowPrice';

/** A dish of the menu. It reads only its own line of the order, so that a change renders no other row. */
export function MealItemRow({ item, meal }: { item: PantrioItem; meal: PantrioMeal }) {
  const navigation = useNavigation();
  const { canOrderMore, isIncrementDisabled, itemOrder, originalItemOrder, quantity } = useLegacySelector(
    (state) => selectCounter(state, item),
    shallowEqual,
  );
  // An ordered dish can always be opened, so that the user can remove it.
  const isDisabled = !canOrderMore && !itemOrder;
  const openItem = () => {
    if (navigation.isFocused()) navigation.navigate('AddItem', { itemId: item.id, mealId: meal.id });
  };
  return (
    <Pressable
      accessibilityRole="button"
      aria-disabled={isDisabled}
      disabled={isDisabled}
      onPress={openItem}
      style={isDisabled && styles.disabled}
    >
      <Card style={[styles.row, quantity > 0 && styles.ordered]}>
        <View style={styles.content}>
          <Text numberOfLines={3} style={styles.name}>
            {item.name}
            {item.totalOunces ? <Text style={styles.weight}> {item.totalOunces}oz</Text> : null}
          </Text>
          <DietaryTags tagIds={item.displayDietaryTags} />
          <MealItemSavorixScoreAndLastRating
            {...getHistoryVisibility(item, meal.isOpenForOrders)}
            lastOrderDate={item.lastOrderDate}
            lastRating={item.lastRating}
            savorix={item.savorix}
          />
          <View style={styles.footer}>
            <View style={styles.marks}>
              {!meal.isSample && <RowPrice canOrderMore={canOrderMore} item={item} meal={meal} />}
              <View>
                <MealAvailabilityStatus mealAvailability={item.itemAvailability} />
              </View>
              <LastMinuteMenuItemQuantity
                isOpenForLastMinOrders={meal.isOpenForLastMinOrders}
                itemOrder={itemOrder}
                lastMinuteQuantityAvailable={item.lastMinuteQuantityAvailable}
                originalItemOrder={originalItemOrder}
              />
            </View>
            {meal.isOpenForOrders && !meal.isSample && !isIncrementDisabled && (
              <View style={styles.add}>
                <PlusIcon color={colors.bgUnshaded} size={14} weight="bold" />
              </View>
            )}
          </View>
        </View>
        <MealItemImageAndIndicators
          image={item.image}
          isNew={item.isNew}
          isServedAtRoomTemperature={item.isServedAtRoomTemperature}
          isSpicy={item.isSpicy}
          style={styles.picture}
        />
        {quantity > 0 && (
          <View
            accessibilityLabel={`${quantity} in your order`}
            accessibilityRole="image"
            accessible
            style={styles.tab}
          >
            <Text style={styles.quantity}>{quantity}</Text>
          </View>
        )}
      </Card>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  disabled: { opacity: 0.3 },
  // Reversed, so that a screen reader begins with the name and not with the picture's marks.
  row: {
    borderColor: 'transparent',
    borderWidth: 2,
    columnGap: 12,
    flexDirection: 'row-reverse',
    padding: 10,
  },
  ordered: { borderColor: colors.black },
  picture: { width: 80 },
  content: { flex: 1, rowGap: 2 },
  name: { ...textStyles.heading, lineHeight: 20 },
  weight: { ...textStyles.body, color: colors.medium_slate, fontSize: fontSizes.xsmall },
  footer: { alignItems: 'flex-end', columnGap: 8, flexDirection: 'row', flexGrow: 1 },
  marks: { alignItems: 'center', columnGap: 6, flex: 1, flexDirection: 'row', flexWrap: 'wrap', rowGap: 4 },
  add: {
    alignItems: 'center',
    backgroundColor: colors.brand_base,
    borderRadius: 13,
    height: 26,
    justifyContent: 'center',
    width: 26,
  },
  tab: {
    alignItems: 'center',
    backgroundColor: colors.black,
    borderBottomLeftRadius: 15,
    borderTopRightRadius: 12,
    bottom: -1,
    justifyContent: 'center',
    left: -1,
    minHeight: 30,
    minWidth: 34,
    position: 'absolute',
  },
  quantity: { ...textStyles.lead, ...textStyles.bold, color: colors.bgUnshaded },
});
