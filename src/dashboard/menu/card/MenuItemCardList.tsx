import { memo, type RefObject, useEffect } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';

import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { MenuItem, ProductType } from '@/dashboard/state/records';
import { CARD_WIDTH, EmptyMenuItemCard, MenuItemCard } from './MenuItemCard';
import { useFlatListVisibleItems } from './useFlatListVisibleItems';
import { useScrollTracking } from './useScrollTracking';

interface MenuItemCardListProps {
  activeProductType: ProductType;
  filteredItems: MenuItem[];
  /** The list, so that the parent can scroll it. */
  ref: RefObject<FlatList<MenuItem> | null>;
}

const FIRST_CARDS = 2;

/** The dishes of a meal service in a horizontal list. Only those near the screen are drawn in full. */
export const MenuItemCardList = memo(function MenuItemCardList({
  activeProductType,
  filteredItems,
  ref,
}: MenuItemCardListProps) {
  const { onViewableItemsChanged, viewabilityConfig, viewableItemIndexes } =
    useFlatListVisibleItems<MenuItem>({ itemKey: 'id' });
  const scrollTracking = useScrollTracking();
  const count = filteredItems.length;
  useEffect(() => {
    if (count > 0) ref.current?.scrollToIndex({ animated: true, index: 0, viewOffset: EDGE });
  }, [count, ref]);

  // Until the list reports its visible items, the first ones are visible.
  const isNear = (index: number) =>
    viewableItemIndexes.size > 0 ? viewableItemIndexes.has(index) : index < FIRST_CARDS;
  return (
    <FlatList
      {...scrollTracking}
      contentContainerStyle={styles.content}
      data={filteredItems}
      extraData={viewableItemIndexes}
      getItemLayout={(_, index) => ({ index, length: STEP, offset: EDGE + STEP * index })}
      horizontal
      initialNumToRender={FIRST_CARDS}
      // Also applies to a card's drawer: otherwise the first tap there would only close the keyboard.
      keyboardShouldPersistTaps="handled"
      keyExtractor={({ id, itemId, mealId, name }) => `${name}-${id}-${itemId}-${mealId}`}
      onEndReachedThreshold={0.1}
      onViewableItemsChanged={onViewableItemsChanged}
      ref={ref}
      renderItem={({ index, item }) => (
        <View style={styles.place}>
          {isNear(index) ? (
            <MenuItemCard isPantrio={activeProductType === PRODUCT_TYPES.PANTRIO} item={item} />
          ) : (
            <EmptyMenuItemCard />
          )}
        </View>
      )}
      scrollEventThrottle={20}
      showsHorizontalScrollIndicator={false}
      style={styles.list}
      viewabilityConfig={viewabilityConfig}
      windowSize={5}
    />
  );
});

const EDGE = 10;
const STEP = CARD_WIDTH + 10;

const styles = StyleSheet.create({
  // Has the card's rounded corners itself. The card can't clip the list, because the card's head extends beyond it.
  list: { borderBottomLeftRadius: 16, borderBottomRightRadius: 16 },
  // Space for the cards' shadows, which the list would clip.
  content: { paddingBottom: 12, paddingLeft: EDGE, paddingTop: 2 },
  place: { width: STEP },
});
