import { useRef } from 'react';
import type { FlatList, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/**
 * Lays out a row of cards that are `step` apart, so that it can open in its middle without measuring. When the window's
 * width changes, and `step` with it, the row stays on its card: a list alone keeps only its offset.
 */
export function useCardRow<Item>(step: number, firstIndex: number) {
  const list = useRef<FlatList<Item>>(null);
  const place = useRef({ card: firstIndex, step, viewport: 0 });
  return {
    ref: list,
    getItemLayout: (_: unknown, index: number) => ({ index, length: step, offset: step * index }),
    onContentSizeChange() {
      const { card, step: formerStep } = place.current;
      if (step === formerStep) return;
      place.current = { card, step, viewport: 0 };
      list.current?.scrollToOffset({ animated: false, offset: step * card });
    },
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      const { width } = nativeEvent.layoutMeasurement;
      const { step: laidOutStep, viewport } = place.current;
      // When a window grows, the system moves the row's end to its edge before the cards have grown too.
      if (viewport > 0 && viewport !== width) return;
      const card = Math.round(nativeEvent.contentOffset.x / laidOutStep);
      place.current = { card, step: laidOutStep, viewport: width };
    },
  };
}
