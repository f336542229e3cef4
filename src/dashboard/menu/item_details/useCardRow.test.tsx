import { renderHook } from '@testing-library/react-native';
import type { FlatList, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { useCardRow } from './useCardRow';

const scrolled = (x: number, width: number) =>
  ({
    nativeEvent: { contentOffset: { x }, layoutMeasurement: { width } },
  }) as NativeSyntheticEvent<NativeScrollEvent>;

it('stays on the last card when a phone is unfolded, which first pulls the narrow cards aside', () => {
  const scrollToOffset = jest.fn();
  const { result, rerender } = renderHook((step: number) => useCardRow(step, 0), { initialProps: 336 });
  result.current.ref.current = { scrollToOffset } as unknown as FlatList;
  result.current.onContentSizeChange();
  result.current.onScroll(scrolled(12 * 336, 360));
  result.current.onScroll(scrolled(3746, 800));
  expect(scrollToOffset).not.toHaveBeenCalled();

  rerender(710);
  result.current.onContentSizeChange();
  expect(scrollToOffset).toHaveBeenCalledWith({ animated: false, offset: 12 * 710 });

  result.current.onScroll(scrolled(11 * 710, 800));
  rerender(336);
  result.current.onContentSizeChange();
  expect(scrollToOffset).toHaveBeenLastCalledWith({ animated: false, offset: 11 * 336 });
});
