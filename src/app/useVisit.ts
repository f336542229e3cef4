import { useState, useSyncExternalStore } from 'react';

import { repeatLastStart } from '@/core/http/earlyRequests';
import { passScreenGate } from '@/core/navigation/navigation';
import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { onReturn } from '@/platform/absence';

/** Whoever is back sooner may be in the middle of something, also when it was midnight meanwhile. */
const PAUSE_MS = 5 * 60_000;

const readToday = () => getToday(DATE_FORMATS.YYYYMMDD);

function createVisit() {
  const firstDay = readToday();
  let day = firstDay;
  const subscribe = (update: () => void) =>
    onReturn((absence) => {
      if (day === readToday() || absence < PAUSE_MS) return;
      // The older interface asks before it drops an unsaved order.
      passScreenGate(() => {
        day = readToday();
        void repeatLastStart();
        update();
      }, 'PreferenceSurvey');
    });
  return { firstDay, readDay: () => day, subscribe };
}

/**
 * The day on which the visit began. A visit ends with the first return on a later day: everything that is drawn has this as
 * its key, and begins as after a tap on the icon. What still runs keeps the old store.
 */
export function useVisit() {
  const [{ firstDay, readDay, subscribe }] = useState(createVisit);
  const day = useSyncExternalStore(subscribe, readDay);
  return { day, isFirst: day === firstDay };
}
