import type { PushData, PushPermission } from './push';

// Browsers get no push messages, so there is neither a token nor any message.

export async function getPushToken(): Promise<string> {
  throw new Error('A browser has no push token');
}

export async function endMessages(): Promise<void> {}

export function setUpMessages(): void {}

export function onMessageOpened(_listener: (data: PushData) => void): () => void {
  return () => {};
}

export function takeLaunchMessage(): PushData | null {
  return null;
}

const permissions: Record<NotificationPermission, PushPermission> = {
  default: 'denied',
  denied: 'blocked',
  granted: 'granted',
};

export async function getPushPermission(): Promise<PushPermission> {
  return 'Notification' in window ? permissions[Notification.permission] : 'unavailable';
}

export async function requestPushPermission(): Promise<PushPermission> {
  return 'Notification' in window ? permissions[await Notification.requestPermission()] : 'unavailable';
}

/** A page can't open the browser's settings. */
export async function openSystemSettings(): Promise<void> {}
