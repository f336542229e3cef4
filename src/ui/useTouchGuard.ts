import type { GestureResponderEvent, ViewProps } from 'react-native';

import { isMisdirected } from './doubleTaps';

const GUARD: ViewProps = {
  // React passes each touch through the views from the outside in, also in overlays' windows. `stopPropagation` ends
  // that here. This view must not take the touch itself, because then no list inside it could scroll.
  onStartShouldSetResponderCapture: (event: GestureResponderEvent) => {
    if (isMisdirected(event.nativeEvent)) event.stopPropagation();
    return false;
  },
};

/** For the outermost view: drops touches on something that has only just appeared under the finger. */
export const useTouchGuard = (): ViewProps => GUARD;
