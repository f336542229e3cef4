/*
 * Runs `useScrollToElement` against a fake list and a fake meal whose layout is reported
 * synchronously, so the calls can be checked straight after each render.
 */
import { renderHook } from '@testing-library/react-native';
import type { ScrollView, View } from 'react-native';

import { useScrollToElement } from './useScrollToElement';

test('the list scrolls once the meal is laid out, and only a scroll is followed by the reset', () => {
  const scrollTo = jest.fn();
  const resetShouldScrollToMeal = jest.fn();
  const scrollRef = { current: { getInnerViewRef: () => ({}), scrollTo } as unknown as ScrollView };
  const meal = { measureLayout: (_, report) => report(16, 500, 300, 80) } as View;
  const { rerender, unmount } = renderHook(
    (focusedMealViewRef: View | null) =>
      useScrollToElement({ focusedMealViewRef, resetShouldScrollToMeal, scrollRef, shouldScroll: true }),
    { initialProps: null },
  );
  rerender(meal);
  // The same meal again leaves the effect's dependencies equal, so no second scroll follows.
  rerender(meal);
  // The reported top of 500 less the default offset of 20 gives 480.
  expect(scrollTo.mock.calls).toEqual([[{ animated: false, x: 0, y: 480 }]]);
  expect(resetShouldScrollToMeal).not.toHaveBeenCalled();
  unmount();
  expect(resetShouldScrollToMeal).toHaveBeenCalledTimes(1);
});
