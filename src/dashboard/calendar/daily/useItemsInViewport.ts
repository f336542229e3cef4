import { use, useCallback, useEffect, useRef, useState } from 'react';
import type { View } from 'react-native';

import { PageScrollContext } from '@/dashboard/common/pageScroll';
import { getApplicationOrigin, getApplicationWindow } from '@/ui/theme/applicationWindow';

const ENTER_MARGIN = 150;
/** Wider than `ENTER_MARGIN`, so that a view at the border doesn't flicker. */
const LEAVE_MARGIN = 250;

/** `top` is the distance from the window's top edge. */
export function checkIsVisible({
  height,
  margin,
  top,
  windowHeight,
}: Record<'height' | 'margin' | 'top' | 'windowHeight', number>): boolean {
  return top < windowHeight + margin && (top > -margin || top + height > -margin);
}

interface ViewportState {
  isVisibleOnScreen: boolean;
  /** The height when it was last visible, for the placeholder. */
  previousHeight?: number;
}

/** Whether a view is near the screen. Measured after every render of the calling view and whenever the page scrolls. */
export function useItemsInViewport({ startsVisible }: { startsVisible: boolean }) {
  const ref = useRef<View>(null);
  const wasVisible = useRef(false);
  const [state, setState] = useState<ViewportState>({ isVisibleOnScreen: startsVisible });
  const { subscribe } = use(PageScrollContext);

  const measure = useCallback(() => {
    ref.current?.measureInWindow((_x, y, _width, height) => {
      const margin = wasVisible.current ? LEAVE_MARGIN : ENTER_MARGIN;
      const top = y - getApplicationOrigin().y;
      const isVisibleOnScreen = checkIsVisible({
        height,
        margin,
        top,
        windowHeight: getApplicationWindow().height,
      });
      const isMeasuredInFull = wasVisible.current;
      wasVisible.current = isVisibleOnScreen;
      setState((last) => {
        const previousHeight = isMeasuredInFull ? height : last.previousHeight;
        const isUnchanged =
          last.isVisibleOnScreen === isVisibleOnScreen && last.previousHeight === previousHeight;
        return isUnchanged ? last : { isVisibleOnScreen, previousHeight };
      });
    });
  }, []);
  useEffect(measure);
  useEffect(() => subscribe(measure), [measure, subscribe]);

  return { ...state, onLayout: measure, ref };
}
