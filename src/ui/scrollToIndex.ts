import type { RefObject } from 'react';

interface IndexedList {
  scrollToIndex: (target: { animated: boolean; index: number; viewOffset: number }) => void;
}

/** Scrolls a list to one of its items. -1 stands for no item, as in a search that found none. */
export function scrollToIndexHandler({
  animated = true,
  index,
  ref,
  viewOffset = 0,
}: {
  animated?: boolean;
  index: number;
  ref: RefObject<IndexedList | null>;
  /** The space that is left before the item. */
  viewOffset?: number;
}): void {
  if (index !== -1) ref.current?.scrollToIndex({ animated, index, viewOffset });
}
