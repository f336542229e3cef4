import { act, renderHook } from '@testing-library/react-native';
import type { FlatList, LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { useCardRow } from './useCardRow';

const FOLDED = { step: 336, width: 360 };
const UNFOLDED = { step: 710, width: 800 };

it('stays on its card when a phone is unfolded and folded, which first pulls the last cards aside', () => {
  const scrollToOffset = jest.fn();
  const { result } = renderHook(() => useCardRow(0));
  const row = () => result.current.row;
  row().ref.current = { scrollToOffset } as unknown as FlatList;
  const resize = ({ width }: typeof FOLDED) =>
    act(() => row().onLayout({ nativeEvent: { layout: { width } } } as LayoutChangeEvent));
  const scroll = (x: number, { width }: typeof FOLDED) =>
    row().onScroll({
      nativeEvent: { contentOffset: { x }, layoutMeasurement: { width } },
    } as NativeSyntheticEvent<NativeScrollEvent>);

  resize(FOLDED);
  row().onContentSizeChange();
  scroll(12 * FOLDED.step, FOLDED);

  scroll(3746, UNFOLDED);
  resize(UNFOLDED);
  scroll(3746, UNFOLDED);
  row().onContentSizeChange();
  expect(scrollToOffset).toHaveBeenLastCalledWith({ animated: false, offset: 12 * UNFOLDED.step });

  scroll(8 * UNFOLDED.step, UNFOLDED);
  resize(FOLDED);
  row().onContentSizeChange();
  expect(scrollToOffset).toHaveBeenLastCalledWith({ animated: false, offset: 8 * FOLDED.step });
});
