import { isJustBack } from '@/core/http/catchUp';
import { isChanging } from '@/core/http/http';
import { hasRecentLink } from '@/core/navigation/deepLinks';
import { getOfficeRestarts, setOfficeRestarts } from '@/core/session/storage';
import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { isAppHidden } from '@/platform/absence';
import { restartApplication } from '@/platform/restart';
import { isPageCovered } from '../overlays/overlayNotice';

interface Offices {
  /** The ids that the start has loaded. */
  known: number[];
  /** Those of the profile as it is now. */
  current: number[];
  /** Whether the page holds something that a restart would take away. */
  isBusy: () => boolean;
  /** Only a calendar lacks an office that was added. Elsewhere somebody may be reading a pickup code. */
  isOnCalendar: () => boolean;
}

/**
 * Only a start loads the offices. So the application restarts for whoever comes back and has lost one of them, by moving
 * to another, for example, or comes back to a calendar and has a new one. If that would interrupt something, it waits for a
 * later return.
 */
export async function followOffices({ current, isBusy, isOnCalendar, known }: Offices): Promise<void> {
  const hasLost = known.some((id) => !current.includes(id));
  // Nobody works nowhere: an answer without offices is a failure of the services.
  if (current.length === 0 || (!hasLost && current.every((id) => known.includes(id)))) return;
  const today = getToday(DATE_FORMATS.YYYYMMDD);
  const restart = `${today} ${[...new Set(current)].sort((a, b) => a - b).join()}`;
  const earlier = (await getOfficeRestarts())?.filter((other) => other.startsWith(today)) ?? [];
  // A restart that hasn't brought these offices wouldn't do so the next time either.
  if (earlier.includes(restart)) return;
  if (!isJustBack() || isAppHidden() || isPageCovered() || hasRecentLink()) return;
  if (isChanging() || isBusy() || !(hasLost || isOnCalendar())) return;
  await setOfficeRestarts([...earlier, restart]);
  await restartApplication();
}
