import { useState } from 'react';

/** The first pages of a list. Other items start again with one page. */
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
