import { startTransition, use, useEffect, useRef, useState } from 'react';
import type { View } from 'react-native';

import { getApplicationOrigin, getApplicationWindow } from '@/ui/theme/applicationWindow';
import { PageScrollContext } from './pageScroll';

/** Far enough for a row to be drawn before a quick swipe brings it into sight. */
const MARGIN = 400;

/** How many rows end above a line that lies at this distance from the list's top. */
function countRowsAbove(rowHeights: number[], distance: number): number {
  let bottom = 0;
  const crossed = rowHeights.findIndex((height) => (bottom += height) > distance);
  return crossed === -1 ? rowHeights.length : crossed;
}

/**
 * The rows of a list that are near the screen, from `start` to before `end`. One list can be many screens long, and with
 * known heights a single measurement places all its rows. The leading rows don't wait for that measurement.
 */
export function useRowsInViewport(rowHeights: number[], leadingRows = 0) {
  const ref = useRef<View>(null);
  const [start, setStart] = useState(0);
  const [end, setEnd] = useState(leadingRows);
  const { subscribe } = use(PageScrollContext);
  useEffect(() => {
    const measure = () =>
      ref.current?.measureInWindow((_x, y) => {
        const top = y - getApplicationOrigin().y;
        const lowerEdge = getApplicationWindow().height + MARGIN - top;
        // React renders the new rows in the background while the page scrolls.
        startTransition(() => {
          setStart(countRowsAbove(rowHeights, -MARGIN - top));
          setEnd(lowerEdge > 0 ? countRowsAbove(rowHeights, lowerEdge) + 1 : 0);
        });
      });
    measure();
    return subscribe(measure);
  }, [rowHeights, subscribe]);
  return { end, ref, start };
}
