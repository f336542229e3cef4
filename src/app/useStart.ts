import { useEffect, useState } from 'react';

import { repeatLastStart } from '@/core/http/earlyRequests';
import { navigationRef, passScreenGate } from '@/core/navigation/navigation';
import { needsNewStart, noteNewStart } from '@/core/newStart';
import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { onReturn } from '@/platform/absence';
import { isPageCovered } from '@/ui/overlays/overlayNotice';

/** After a shorter absence, users may be in the middle of something, even if it was midnight meanwhile. */
const PAUSE_MS = 5 * 60_000;

const readToday = () => getToday(DATE_FORMATS.YYYYMMDD);

/** Elsewhere the user may be reading a pickup code, or filling in a form. */
const isOnCalendar = () => navigationRef.getCurrentRoute()?.name.endsWith('Calendar') && !isPageCovered();

/**
 * How often the app has started again since the system launched it. It does so when the user returns on a later day, or
 * to a calendar after their offices have changed. The root view has this number as its key, so everything on the screen
 * begins anew, with a new store. What still runs keeps the old store.
 */
export function useStart(): number {
  const [start, setStart] = useState(0);
  useEffect(() => {
    let day = readToday();
    return onReturn((absence) => {
      if (absence < PAUSE_MS || (day === readToday() && !(needsNewStart() && isOnCalendar()))) return;
      // The older interface asks before it drops an unsaved order.
      passScreenGate(() => {
        day = readToday();
        noteNewStart();
        void repeatLastStart();
        setStart((count) => count + 1);
      });
    });
  }, []);
  return start;
}
