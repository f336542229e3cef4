import { use, useEffect } from 'react';
import { View } from 'react-native';

import { PageScrollContext } from '@/dashboard/common/pageScroll';
import { useV3Selector, type V3State } from '@/dashboard/state/v3State';
import { noteChangeUnderFinger } from '@/ui/doubleTaps';

const HALF_CONTROL = 20;
/** The toast above the bar. */
const TOAST = 65;
/** The margin under the day's last card. */
const DAY_MARGIN = 20;

interface SpaceUnderTotalsProps {
  /** 0 while there is no bar. */
  selectBarHeight: (state: V3State) => number;
}

/**
 * Lets the last card scroll out from under the bar with the totals. That bar appears with a day's first order and would
 * often cover the tapped control, so the page scrolls until the control is visible.
 */
export function SpaceUnderTotals({ selectBarHeight }: SpaceUnderTotalsProps) {
  const { page, screen, scrolled, tapped } = use(PageScrollContext);
  const height = useV3Selector(selectBarHeight);
  useEffect(() => {
    if (height === 0) return;
    screen.current?.measureInWindow((_x, y, _width, screenHeight) => {
      const end = y + screenHeight;
      const tap = tapped.current - scrolled.current;
      const covered = tap + HALF_CONTROL - (end - height - TOAST);
      if (covered > 0 && tap < end) {
        page.current?.scrollTo({ animated: true, y: scrolled.current + covered });
        noteChangeUnderFinger();
      }
    });
  }, [height, page, screen, scrolled, tapped]);
  return <View style={{ height: height && height + TOAST - DAY_MARGIN }} />;
}
