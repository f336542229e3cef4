import { startTransition, useCallback, useState } from 'react';
import type { ViewToken } from 'react-native';

/** The list requires the same object on every render. */
const viewabilityConfig = { itemVisiblePercentThreshold: 10 };

/** The items of a list that are visible or next to a visible one: only these are drawn in full. */
export function useFlatListVisibleItems<Item>({ itemKey }: { itemKey: keyof Item }) {
  const [visible, setVisible] = useState(() => ({
    viewableItemIndexes: new Set<number>(),
    visibleItems: new Set<Item[keyof Item]>(),
  }));
  const onViewableItemsChanged = useCallback(
    ({ viewableItems }: { viewableItems: ViewToken<Item>[] }) => {
      const indexes = viewableItems.flatMap(({ index }) => index ?? []);
      const neighbours = indexes.flatMap((index) => [index + 1, Math.max(0, index - 1)]);
      // React renders the new cards in the background while the list scrolls.
      startTransition(() =>
        setVisible({
          viewableItemIndexes: new Set([...indexes, ...neighbours]),
          visibleItems: new Set(viewableItems.map(({ item }) => item[itemKey])),
        }),
      );
    },
    [itemKey],
  );
  return { ...visible, onViewableItemsChanged, viewabilityConfig };
}
