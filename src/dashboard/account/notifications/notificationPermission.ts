import { showAlert } from '@/platform/alert';
import { getPushPermission, openSystemSettings, requestPushPermission } from '@/platform/push';

const BLOCKED_MESSAGE =
  'Orvane needs your permission to send you notifications. Go to settings and turn Notifications On for Orvane.';

async function decide(): Promise<boolean> {
  const permission = await getPushPermission();
  if (permission === 'denied') return (await requestPushPermission()) === 'granted';
  if (permission === 'blocked' && (await showAlert(BLOCKED_MESSAGE, 'NOT NOW', 'SETTINGS')))
    await openSystemSettings();
  return permission === 'granted';
}

/**
 * Whether the system lets the application show notifications, so that a type may be switched on. Asks the user where
 * the system still allows that, and otherwise offers its settings.
 */
export const obtainNotificationPermission = (): Promise<boolean> => decide().catch(() => false);
