import type { GestureResponderEvent, ViewProps } from 'react-native';

import { isMisdirected } from './doubleTaps';

const GUARD: ViewProps = {
  // React offers each touch from the outermost view inwards, also those in the windows of overlays. Here it ends the
  // offer without taking the touch: a list doesn't scroll while a view around it holds one.
  onStartShouldSetResponderCapture: (event: GestureResponderEvent) => {
    if (isMisdirected(event.nativeEvent)) event.stopPropagation();
    return false;
  },
};

/** For the outermost view: keeps touches from pressing what has just appeared under the finger. */
export const useTouchGuard = (): ViewProps => GUARD;
