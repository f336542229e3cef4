import { useRef, useState } from 'react';
import {
  type FlatList,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  useWindowDimensions,
} from 'react-native';

const CARD_GAP = 30;

/**
 * Lays out a row of cards by its own width, so that it can open in its middle without measuring. When that width
 * changes, the row stays on its card: a list alone keeps only its offset.
 */
export function useCardRow<Item>(firstIndex: number) {
  // Not always the window's: phones resize a modal on their own, before or after they tell the window's new size.
  const [width, setWidth] = useState(Math.round(useWindowDimensions().width));
  const cardWidth = width * 0.85;
  const step = cardWidth + CARD_GAP;
  const list = useRef<FlatList<Item>>(null);
  const place = useRef({ card: firstIndex, step });
  const row = {
    ref: list,
    getItemLayout: (_: unknown, index: number) => ({ index, length: step, offset: step * index }),
    onContentSizeChange() {
      if (step === place.current.step) return;
      place.current.step = step;
      list.current?.scrollToOffset({ animated: false, offset: step * place.current.card });
    },
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => setWidth(Math.round(nativeEvent.layout.width)),
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      const { contentOffset, layoutMeasurement } = nativeEvent;
      // When a row grows, the system moves its end to the edge before the cards have grown too.
      if (step !== place.current.step || Math.abs(layoutMeasurement.width - width) > 1) return;
      place.current.card = Math.round(contentOffset.x / step);
    },
  };
  return { cardWidth, row };
}
