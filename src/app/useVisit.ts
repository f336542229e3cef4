import { useEffect, useState } from 'react';

import { repeatLastStart } from '@/core/http/earlyRequests';
import { passScreenGate } from '@/core/navigation/navigation';
import { needsNewVisit, noteNewVisit } from '@/core/newVisit';
import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { onReturn } from '@/platform/absence';

/** After a shorter absence, users may be in the middle of something, even if it was midnight meanwhile. */
const PAUSE_MS = 5 * 60_000;

const readToday = () => getToday(DATE_FORMATS.YYYYMMDD);

/**
 * The number of the visit. The next one begins when the user returns on a later day, or after their offices have changed.
 * Then everything on the screen begins as after a tap on the app's icon. What still runs keeps the old store.
 */
export function useVisit(): number {
  const [visit, setVisit] = useState(0);
  useEffect(() => {
    let day = readToday();
    return onReturn((absence) => {
      if (absence < PAUSE_MS || (day === readToday() && !needsNewVisit())) return;
      // The older interface asks before it drops an unsaved order.
      passScreenGate(() => {
        day = readToday();
        noteNewVisit();
        void repeatLastStart();
        setVisit((count) => count + 1);
      }, 'PreferenceSurvey');
    });
  }, []);
  return visit;
}
