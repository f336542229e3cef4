import { use, useEffect, useRef, useState } from 'react';
import type { View } from 'react-native';

import { limitNumber } from '@/core/values/numbers';
import { getApplicationOrigin, getApplicationWindow } from '@/ui/theme/applicationWindow';
import { PageScrollContext } from '../../pageScroll';

/** Far enough for a row to be drawn before a quick swipe brings it into sight. */
const MARGIN = 400;

/**
 * The rows of a list that are near the screen, from `start` to before `end`. One list can be several screens long, and
 * with rows of one height a single measurement places them all.
 */
export function useRowsInViewport(count: number, rowHeight: number) {
  const ref = useRef<View>(null);
  const [start, setStart] = useState(0);
  const [end, setEnd] = useState(0);
  const { subscribe } = use(PageScrollContext);
  useEffect(() => {
    const measure = () =>
      ref.current?.measureInWindow((_x, y) => {
        const top = y - getApplicationOrigin().y;
        const toRows = (distance: number) => limitNumber((distance - top) / rowHeight, 0, count);
        setStart(Math.floor(toRows(-MARGIN)));
        setEnd(Math.ceil(toRows(getApplicationWindow().height + MARGIN)));
      });
    measure();
    return subscribe(measure);
  }, [count, rowHeight, subscribe]);
  return { end, ref, start };
}
