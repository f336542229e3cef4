import { reloadAppAsync } from 'expo';

import { keyValueStorage } from './keyValueStorage';

const RESTARTED_KEY = 'restarted';

/** Restarts the application. Neither the process's state nor the link that started it is kept. */
export async function restartApplication(): Promise<void> {
  await keyValueStorage.set(RESTARTED_KEY, 'true').catch(() => undefined);
  await reloadAppAsync();
}

/** Whether the application was started by `restart`. True only once. */
export async function wasRestarted(): Promise<boolean> {
  try {
    const isMarked = (await keyValueStorage.get(RESTARTED_KEY)) !== null;
    if (isMarked) await keyValueStorage.remove(RESTARTED_KEY);
    return isMarked;
  } catch {
    return false;
  }
}
