import { clearLocalStorage } from '@/core/session/storage';
import { restartApplication } from '@/platform/restart';

/** The staff member's own session is gone, so the application starts signed out. */
export async function endImpersonation(): Promise<void> {
  await clearLocalStorage();
  await restartApplication();
}
