import { nanoid } from '@reduxjs/toolkit';

/** The newest run of a load, as the store keeps it. A sign-out empties the store, which drops the answers to come. */
export interface Load {
  id: string;
  status: 'running' | 'done' | 'failed';
}

export type Loads<Name extends string> = Partial<Record<Name, Load>>;

export interface LoadSteps<Answer> {
  /** Whatever the steps do after waiting must check `isNewest` again. */
  ask: (isNewest: () => boolean) => Promise<Answer>;
  onAnswer?: (answer: Answer, isNewest: () => boolean) => unknown;
  onFailure?: () => void;
}

interface LoadKeeper {
  readLoad: () => Load | undefined;
  writeLoad: (load: Load) => void;
  reportFailure: (error: unknown) => unknown;
}

/** Runs a load. Its answer or failure counts only if no newer one has started. Never rejects. */
export async function runNewestLoad<Answer>({
  ask,
  onAnswer,
  onFailure,
  readLoad,
  reportFailure,
  writeLoad,
}: LoadKeeper & LoadSteps<Answer>): Promise<void> {
  const id = nanoid();
  const isNewest = () => readLoad()?.id === id;
  writeLoad({ id, status: 'running' });
  try {
    const answer = await ask(isNewest);
    if (!isNewest()) return;
    await onAnswer?.(answer, isNewest);
    if (isNewest()) writeLoad({ id, status: 'done' });
  } catch (error) {
    if (!isNewest()) return;
    writeLoad({ id, status: 'failed' });
    onFailure?.();
    await reportFailure(error);
  }
}
