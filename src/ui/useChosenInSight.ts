import { useEffect, useRef } from 'react';
import type { ScrollView, View } from 'react-native';

import { getApplicationWindow } from './theme/applicationWindow';

/**
 * For a row that scrolls sideways: scrolls to the chosen entry, at first and after each change of `choice`. `row` is
 * the view inside the scroll view that contains the entries. This can move another entry under the finger, so a tap
 * that changes `choice` should call `noteChangeUnderFinger`. Days are an exception: they are so narrow that this would
 * ignore a quick tap on the next day.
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
