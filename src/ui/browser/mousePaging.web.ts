import { useEffect } from 'react';

import { followDrags } from './drags';
import type * as phone from './mousePaging';

/** A shorter swipe falls back to its page. */
const TURNING_DISTANCE = 40;

function pageWithMouse(element: HTMLElement): () => void {
  let page = 0;
  let isHeld = false;
  // Scroll snapping would undo each step of the drag, so it is off until the pages have stopped.
  const snapAgain = () => {
    if (!isHeld) element.style.removeProperty('scroll-snap-type');
  };
  element.addEventListener('scrollend', snapAgain);
  const stopFollowing = followDrags(element, {
    axis: 'x',
    begins() {
      isHeld = true;
      page = Math.round(element.scrollLeft / element.clientWidth);
      element.style.setProperty('scroll-snap-type', 'none');
      return true;
    },
    onMove(distance) {
      element.scrollLeft = page * element.clientWidth - distance;
    },
    onEnd(distance) {
      isHeld = false;
      const step = Math.abs(distance) < TURNING_DISTANCE ? 0 : -Math.sign(distance);
      const last = element.scrollWidth - element.clientWidth;
      const left = Math.max(0, Math.min((page + step) * element.clientWidth, last));
      if (Math.abs(left - element.scrollLeft) < 1) snapAgain();
      else element.scroll({ behavior: 'smooth', left });
    },
  });
  return () => {
    stopFollowing();
    element.removeEventListener('scrollend', snapAgain);
  };
}

export const useMousePaging: typeof phone.useMousePaging = (pager) => {
  useEffect(() => pageWithMouse(pager.current?.getScrollableNode()), [pager]);
};
