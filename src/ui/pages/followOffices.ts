import { isJustBack } from '@/core/http/catchUp';
import { isChanging } from '@/core/http/unansweredRequests';
import { getRestartedFor, setRestartedFor } from '@/core/session/storage';
import { restartApplication } from '@/platform/restart';
import { isPageCovered } from '../overlays/overlayNotice';

interface Offices {
  /** The ids of the offices that were loaded at the start. */
  known: number[];
  /** The ids of the offices in the user's profile now. */
  current: number[];
  /**
   * Whether the user is on a calendar, and a restart would interrupt nothing. Elsewhere they may be reading a pickup
   * code.
   */
  canRestart: () => boolean;
}

const join = (ids: number[]) => [...new Set(ids)].sort((a, b) => a - b).join();

/**
 * Offices are loaded only at the start. So if the user's offices have changed, for example after a move, the app
 * restarts when the user returns to a calendar. If that would interrupt something, it waits for a later return.
 */
export async function followOffices({ canRestart, current, known }: Offices): Promise<void> {
  const offices = join(current);
  // Every user has an office, so an answer without any is an error of the backend.
  if (current.length === 0 || offices === join(known)) return;
  // A restart that hasn't brought these offices wouldn't do so the next time either.
  if ((await getRestartedFor()) === offices) return;
  if (!isJustBack() || isPageCovered() || isChanging() || !canRestart()) return;
  await setRestartedFor(offices);
  await restartApplication();
}
