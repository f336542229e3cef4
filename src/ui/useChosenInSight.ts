import { useEffect, useRef } from 'react';
import type { ScrollView, View } from 'react-native';

import { getApplicationWindow } from './theme/applicationWindow';

/**
 * For a row that scrolls sideways: brings the chosen entry into sight, at first and after each change of `choice`. `row`
 * is the view inside the scroll view that holds the entries.
 *
 * It may bring the tapped entry's neighbour under the finger. The tap itself calls `noteChangeUnderFinger` for that, because
 * `choice` also changes without one. A tap on a day doesn't: days are so narrow that a quick one on the next would be lost.
 */
export function useChosenInSight(choice: unknown) {
  const scroller = useRef<ScrollView>(null);
  const row = useRef<View>(null);
  const chosen = useRef<View>(null);
  useEffect(() => {
    if (!row.current) return;
    chosen.current?.measureLayout(row.current, (left, _top, width) =>
      scroller.current?.scrollTo({ x: Math.max(0, left + (width - getApplicationWindow().width) / 2) }),
    );
  }, [choice]);
  return { chosen, row, scroller };
}
