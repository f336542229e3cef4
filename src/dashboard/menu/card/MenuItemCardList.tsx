import { memo, type RefObject, useDeferredValue, useEffect, useRef } from 'react';
import { FlatList, StyleSheet } from 'react-native';

import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { MenuItem, ProductType } from '@/dashboard/state/records';
import { CARD_GAP, CARD_WIDTH, EmptyMenuItemCard, MenuItemCard } from './MenuItemCard';
import { useFlatListVisibleItems } from './useFlatListVisibleItems';
import { useScrollTracking } from './useScrollTracking';

interface MenuItemCardListProps {
  activeProductType: ProductType;
  filteredItems: MenuItem[];
  /** The list, so that the parent can scroll it. */
  ref: RefObject<FlatList<MenuItem> | null>;
}

const CARDS_IN_SIGHT = 2;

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
  const shownCount = useRef(count);
  useEffect(() => {
    if (count === shownCount.current) return;
    shownCount.current = count;
    if (count > 0) ref.current?.scrollToIndex({ animated: true, index: 0, viewOffset: EDGE });
  }, [count, ref]);

  const isNew = viewableItemIndexes.size === 0;
  // The first cards are always drawn: a filter brings the list back to them before it reports what is visible.
  const isNear = (index: number) => index < CARDS_IN_SIGHT || viewableItemIndexes.has(index);
  return (
    <FlatList
      {...scrollTracking}
      contentContainerStyle={styles.content}
      data={filteredItems}
      extraData={viewableItemIndexes}
      getItemLayout={(_, index) => ({ index, length: STEP, offset: EDGE + STEP * index })}
      horizontal
      initialNumToRender={CARDS_IN_SIGHT}
      // Also applies to a card's drawer: otherwise the first tap there would only close the keyboard.
      keyboardShouldPersistTaps="handled"
      keyExtractor={({ id, itemId, mealId, name }) => `${name}-${id}-${itemId}-${mealId}`}
      onEndReachedThreshold={0.1}
      onViewableItemsChanged={onViewableItemsChanged}
      ref={ref}
      renderItem={({ index, item }) => (
        <Place
          isNear={isNear(index)}
          isPantrio={activeProductType === PRODUCT_TYPES.PANTRIO}
          // A new list replaces the loader, which looks like the placeholder: its second card can wait.
          isUrgent={index < (isNew ? 1 : CARDS_IN_SIGHT)}
          item={item}
        />
      )}
      scrollEventThrottle={20}
      showsHorizontalScrollIndicator={false}
      style={styles.list}
      viewabilityConfig={viewabilityConfig}
      windowSize={5}
    />
  );
});

interface PlaceProps {
  isNear: boolean;
  isPantrio: boolean;
  /** The card is drawn at once, instead of after a placeholder. */
  isUrgent: boolean;
  item: MenuItem;
}

/** A card takes longer than a frame. One that the list brings into sight itself is therefore rendered after its frame. */
const Place = memo(function Place({ isNear, isPantrio, isUrgent, item }: PlaceProps) {
  const isDrawnAtOnce = isNear && isUrgent;
  const isDrawn = useDeferredValue(isNear, isDrawnAtOnce) || isDrawnAtOnce;
  return isDrawn ? <MenuItemCard isPantrio={isPantrio} item={item} /> : <EmptyMenuItemCard />;
});

const EDGE = 10;
const STEP = CARD_WIDTH + CARD_GAP;

const styles = StyleSheet.create({
  // Has the card's rounded corners itself. The card can't clip the list, because the card's head extends beyond it.
  list: { borderBottomLeftRadius: 16, borderBottomRightRadius: 16 },
  // Space for the cards' shadows, which the list would clip.
  content: { paddingBottom: 12, paddingLeft: EDGE, paddingTop: 2 },
});
