import type { GestureResponderEvent, ViewProps } from 'react-native';

import { isSecondHalf } from './doubleTaps';

const GUARD: ViewProps = {
  // React offers each touch from the outermost view inwards, also those in the windows of overlays. Here it ends the
  // offer without taking the touch: a list doesn't scroll while a view around it holds one.
  onStartShouldSetResponderCapture: (event: GestureResponderEvent) => {
    if (isSecondHalf(event.nativeEvent)) event.stopPropagation();
    return false;
  },
};

/** For the outermost view: keeps the second half of a double tap from pressing what the first half has opened. */
export const useTouchGuard = (): ViewProps => GUARD;
