import { useCallback, useState } from 'react';
import type { ViewToken } from 'react-native';

/** The list wants the same record every time. */
const viewabilityConfig = { itemVisiblePercentThreshold: 10 };

/** Which items of a list are on the screen, and which lie next to them: only those are worth drawing in full. */
export function useFlatListVisibleItems<Item>({ itemKey }: { itemKey: keyof Item }) {
  const [visible, setVisible] = useState(() => ({
    viewableItemIndexes: new Set<number>(),
    visibleItems: new Set<Item[keyof Item]>(),
  }));
  const onViewableItemsChanged = useCallback(
    ({ viewableItems }: { viewableItems: ViewToken<Item>[] }) => {
      const indexes = viewableItems.flatMap(({ index }) =>
        index === null ? [] : [index - 1, index, index + 1],
      );
      setVisible({
        viewableItemIndexes: new Set(indexes),
        visibleItems: new Set(viewableItems.map(({ item }) => item[itemKey])),
      });
    },
    [itemKey],
  );
  return { ...visible, onViewableItemsChanged, viewabilityConfig };
}
