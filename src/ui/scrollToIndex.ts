import type { RefObject } from 'react';

interface IndexedList {
  scrollToIndex: (target: { animated: boolean; index: number; viewOffset: number }) => void;
}

/** Scrolls a list to an item. Does nothing for -1, the result of a search without a match. */
export function scrollToIndexHandler({
  animated = true,
  index,
  ref,
  viewOffset = 0,
}: {
  animated?: boolean;
  index: number;
  ref: RefObject<IndexedList | null>;
  /** Space before the item. */
  viewOffset?: number;
}): void {
  if (index !== -1) ref.current?.scrollToIndex({ animated, index, viewOffset });
}
