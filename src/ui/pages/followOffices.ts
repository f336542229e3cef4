import { isJustBack } from '@/core/http/catchUp';
import { isChanging } from '@/core/http/unansweredRequests';
import { getRestartedFor, setRestartedFor } from '@/core/session/storage';
import { restartApplication } from '@/platform/restart';
import { isPageCovered } from '../overlays/overlayNotice';

interface Offices {
  /** The ids that the start has loaded. */
  known: number[];
  /** Those of the profile as it is now. */
  current: number[];
  /** On a calendar, with nothing that a restart would take away. Elsewhere somebody may be reading a pickup code. */
  canRestart: () => boolean;
}

const join = (ids: number[]) => [...new Set(ids)].sort((a, b) => a - b).join();

/**
 * Only a start loads the offices. So the application restarts for whoever comes back to a calendar and has others since, by
 * moving, for example. If that would interrupt something, it waits for a later return.
 */
export async function followOffices({ canRestart, current, known }: Offices): Promise<void> {
  const offices = join(current);
  // Nobody works nowhere: an answer without offices is a failure of the services.
  if (current.length === 0 || offices === join(known)) return;
  // A restart that hasn't brought these offices wouldn't do so the next time either.
  if ((await getRestartedFor()) === offices) return;
  if (!isJustBack() || isPageCovered() || isChanging() || !canRestart()) return;
  await setRestartedFor(offices);
  await restartApplication();
}
