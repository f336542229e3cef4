import { beforeLeaving } from '@/core/http/waitingRequests';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';

/**
 * Reasons and comments are saved after a quiet time. These saves wait here, not in the views, so they outlive a closed
 * drawer and every view of a menu or dish shares one. The saves of one key are sent one after another.
 */

/** Never rejects. It reads the rating's id from the store when it runs, because that may change while it waits. */
export type Save<Result = unknown> = (dispatch: V3Dispatch, getState: () => V3State) => Promise<Result>;

export const menuSaveKey = (mealId: number) => `menu ${mealId}`;
export const dishSaveKey = (mealId: number, menuItem: number) => `dish ${mealId} ${menuItem}`;

interface WaitingSave {
  run: () => Promise<unknown>;
  /** Absent while the save is put off. */
  timer?: ReturnType<typeof setTimeout>;
}

const waiting = new Map<string, WaitingSave>();
const running = new Map<string, Promise<unknown>>();

async function track<Result>(key: string, save: Promise<Result>): Promise<Result> {
  const all = Promise.allSettled([running.get(key), save]).then(() => {
    if (running.get(key) === all) running.delete(key);
  });
  running.set(key, all);
  return save;
}

async function send(key: string): Promise<void> {
  const save = waiting.get(key);
  if (!save) return;
  clearTimeout(save.timer);
  while (running.has(key)) await running.get(key);
  // Replaced, put off or cancelled meanwhile.
  if (waiting.get(key) !== save) return;
  waiting.delete(key);
  await track(key, save.run());
}

/** Replaces the key's waiting save. */
export const scheduleSave =
  (key: string, delay: number, save: Save) =>
  (dispatch: V3Dispatch): void => {
    cancelSave(key);
    const run = () => dispatch(save);
    waiting.set(key, { run, timer: setTimeout(() => void send(key), delay) });
  };

/** Sends a save without a quiet time, in place of the key's waiting one. A later one waits for its answer. */
export const saveAtOnce =
  <Result>(key: string, save: Save<Result>) =>
  (dispatch: V3Dispatch): Promise<Result> => {
    cancelSave(key);
    return track(key, dispatch(save));
  };

/** Sends the key's waiting save now, and ends when all its saves are saved or refused. */
export async function finishSaves(key: string): Promise<void> {
  await send(key);
  while (running.has(key)) await running.get(key);
}

function cancelSave(key: string): void {
  clearTimeout(waiting.get(key)?.timer);
  waiting.delete(key);
}

/** Holds a waiting save back until it is scheduled again, or until `sendWaitingSaves`. */
export function putOffSave(key: string): void {
  const save = waiting.get(key);
  if (!save) return;
  clearTimeout(save.timer);
  waiting.set(key, { run: save.run });
}

export const hasUnfinishedSaves = () => waiting.size > 0 || running.size > 0;

/**
 * Sends every waiting save before it returns. The promise ends when all saves, also those that were already running, are
 * saved or refused.
 */
export async function sendWaitingSaves(): Promise<void> {
  await Promise.all([...waiting.keys()].map(send));
  while (running.size > 0) await Promise.all(running.values());
}

beforeLeaving(sendWaitingSaves);
