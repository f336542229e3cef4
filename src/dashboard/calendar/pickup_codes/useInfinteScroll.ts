import { useState } from 'react';

/**
 * Shows the first page of a list, and one more page whenever the user reaches its end. A new list starts with one page
 * again.
 */
export function useInfinteScroll<Item>({ items, pageSize }: { items: readonly Item[]; pageSize: number }) {
  const [grown, setGrown] = useState({ count: pageSize, items });
  if (grown.items !== items) setGrown({ count: pageSize, items });
  const { count } = grown;
  return {
    visibleItems: items.slice(0, count),
    onEndReached: () => {
      if (count < items.length) setGrown({ count: count + pageSize, items });
    },
  };
}
