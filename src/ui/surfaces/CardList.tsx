import { useEffect, useRef } from 'react';
import { FlatList, type FlatListProps, Keyboard, StyleSheet, View } from 'react-native';

interface CardListProps<Item> extends Pick<FlatListProps<Item>, 'data' | 'onEndReached' | 'renderItem'> {
  cardHeight: number;
  keyExtractor: (card: Item) => string;
  /**
   * All cards, of which `data` may be only the first pages. If other cards come, the list scrolls to the top. If the
   * same cards load again, it stays where it is.
   */
  source: readonly Item[];
}

const GAP = 8;

/** Cards of one height, of which only those near the screen are drawn. */
export function CardList<Item>({ cardHeight, keyExtractor, source, ...list }: CardListProps<Item>) {
  const scroller = useRef<FlatList<Item>>(null);
  const cards = source.map((card) => keyExtractor(card)).join();
  useEffect(() => {
    if (cards) scroller.current?.scrollToOffset({ animated: false, offset: 0 });
  }, [cards]);
  const length = cardHeight + GAP;
  return (
    <FlatList
      {...list}
      ItemSeparatorComponent={Gap}
      contentContainerStyle={styles.cards}
      getItemLayout={(_, index) => ({ index, length, offset: GAP + index * length })}
      keyExtractor={keyExtractor}
      keyboardShouldPersistTaps="handled"
      onEndReachedThreshold={0.2}
      // Don't use `keyboardDismissMode`: in a browser it also takes the focus when the list jumps to its top while the
      // user types.
      onScrollBeginDrag={Keyboard.dismiss}
      ref={scroller}
      showsVerticalScrollIndicator={false}
      // Only a focusable list can be scrolled with the keyboard.
      tabIndex={0}
      windowSize={5}
    />
  );
}

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({ cards: { padding: GAP }, gap: { height: GAP } });
