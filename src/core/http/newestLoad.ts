import { nanoid } from '@reduxjs/toolkit';

/** The newest run of a load, as the store keeps it. */
export interface Load {
  id: string;
  /** "outdated": there is data, but the last attempt to load it again has failed. */
  status: 'running' | 'done' | 'failed' | 'outdated';
}

export type Loads<Name extends string> = Partial<Record<Name, Load>>;

export const holdsAnswer = (load: Load | undefined): boolean =>
  load?.status === 'done' || load?.status === 'outdated';

/** Whether the newest run of any of these loads has failed. */
export const hasFailedLoad = (loads: Loads<string>): boolean =>
  Object.values(loads).some((load) => load?.status === 'failed' || load?.status === 'outdated');

export interface LoadSteps<Answer> {
  /** `isNewest` may change while you wait for something, so call it again afterwards. */
  ask: (isNewest: () => boolean) => Promise<Answer>;
  onAnswer?: (answer: Answer, isNewest: () => boolean) => unknown;
  onFailure?: () => void;
  /** Takes the old data from the screen. */
  onStart?: () => void;
}

interface LoadKeeper {
  /** The operation's third argument: see `inBackground`. */
  isInBackground: boolean | undefined;
  readLoad: () => Load | undefined;
  writeLoad: (load: Load) => void;
  reportFailure: (error: unknown) => unknown;
}

/**
 * Runs a load. Its answer or failure counts only if no newer run has started. In the background only an answer changes
 * the screen. Never rejects. If the backend gives no answer, the screens load again.
 */
export async function runNewestLoad<Answer>({
  ask,
  isInBackground,
  onAnswer,
  onFailure,
  onStart,
  readLoad,
  reportFailure,
  writeLoad,
}: LoadKeeper & LoadSteps<Answer>): Promise<void> {
  const id = nanoid();
  const isNewest = () => readLoad()?.id === id;
  const earlier = isInBackground ? readLoad() : undefined;
  // In the background the old data, or the notice that it failed to load, stays until an answer comes.
  const status = holdsAnswer(earlier) ? 'done' : (earlier?.status ?? 'running');
  if (status === 'running') onStart?.();
  writeLoad({ id, status });
  try {
    const answer = await ask(isNewest);
    if (!isNewest()) return;
    await onAnswer?.(answer, isNewest);
    if (isNewest()) writeLoad({ id, status: 'done' });
  } catch (error) {
    if (!isNewest()) return;
    writeLoad({ id, status: status === 'done' ? 'outdated' : 'failed' });
    if (status !== 'running') return;
    onFailure?.();
    await reportFailure(error);
  }
}
