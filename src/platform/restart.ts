import { reloadAppAsync } from 'expo';

import { keyValueStorage } from './keyValueStorage';

const RESTARTED_KEY = 'restarted';

/** Starts the application afresh: nothing of the process's state survives, nor does the link that launched it. */
export async function restartApplication(): Promise<void> {
  await keyValueStorage.set(RESTARTED_KEY, 'true').catch(() => undefined);
  await reloadAppAsync();
}

/** Whether this start follows a restart of the application's own. True once. */
export async function wasRestarted(): Promise<boolean> {
  try {
    const isMarked = (await keyValueStorage.get(RESTARTED_KEY)) !== null;
    if (isMarked) await keyValueStorage.remove(RESTARTED_KEY);
    return isMarked;
  } catch {
    return false;
  }
}
