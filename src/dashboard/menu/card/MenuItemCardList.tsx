import {
  createContext,
  memo,
  type RefObject,
  startTransition,
  use,
  useDeferredValue,
  useEffect,
  useRef,
  useState,
} from 'react';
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

  return (
    <DrawnCardsContext value={useDrawnCards(viewableItemIndexes)}>
      <FlatList
        {...scrollTracking}
        contentContainerStyle={styles.content}
        data={filteredItems}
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
          <Place index={index} isPantrio={activeProductType === PRODUCT_TYPES.PANTRIO} item={item} />
        )}
        scrollEventThrottle={20}
        showsHorizontalScrollIndicator={false}
        style={styles.list}
        viewabilityConfig={viewabilityConfig}
        windowSize={5}
      />
    </DrawnCardsContext>
  );
});

/** The positions whose cards are drawn in full. A context, so that scrolling doesn't render the list itself. */
const DrawnCardsContext = createContext<ReadonlySet<number>>(new Set());

/**
 * Draws the cards one after the other, because several take longer than a frame to lay out and paint. The first ones
 * always stay: a filter brings the list back to them before it reports what is visible.
 */
function useDrawnCards(near: ReadonlySet<number>): ReadonlySet<number> {
  // Draw only the first card at once. The second one still looks like the loading placeholder, which the list replaces.
  const [drawn, setDrawn] = useState<ReadonlySet<number>>(() => new Set([0]));
  useEffect(() => {
    const wanted = new Set([...Array(CARDS_IN_SIGHT).keys(), ...near]);
    const kept = [...drawn].filter((index) => wanted.has(index));
    const next = [...wanted].filter((index) => !drawn.has(index)).slice(0, 1);
    if (next.length === 0 && kept.length === drawn.size) return;
    // React renders the card in the background while the list scrolls.
    startTransition(() => setDrawn(new Set([...kept, ...next])));
  }, [drawn, near]);
  return drawn;
}

interface PlaceProps {
  index: number;
  isPantrio: boolean;
  item: MenuItem;
}

const Place = memo(function Place({ index, isPantrio, item }: PlaceProps) {
  const isNear = use(DrawnCardsContext).has(index);
  // The other cards of a new filter are rendered after its first frame.
  const isDrawn = useDeferredValue(isNear, isNear && index < CARDS_IN_SIGHT);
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
