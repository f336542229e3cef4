import {
  addNotificationResponseReceivedListener,
  AndroidImportance,
  clearLastNotificationResponse,
  dismissAllNotificationsAsync,
  getLastNotificationResponse,
  getPermissionsAsync,
  IosAuthorizationStatus,
  type NotificationPermissionsStatus,
  type NotificationResponse,
  requestPermissionsAsync,
  setNotificationChannelAsync,
  setNotificationHandler,
} from 'expo-notifications';
import { Linking, Platform } from 'react-native';

import { deleteFirebaseToken, getFirebaseToken } from './pushToken';

/** After "denied" the user can be asked again; "blocked" can only be changed in the system's settings. */
export type PushPermission = 'unavailable' | 'denied' | 'limited' | 'granted' | 'blocked';

/** The message's data, such as the `url` to open. */
export type PushData = Record<string, unknown>;

/** The token under which the operator reaches this device. Throws when there is none. */
export const getPushToken = (): Promise<string> => getFirebaseToken();

/**
 * Removes the messages on the screen and deletes the push token, so that no more messages come. Rejects if the token
 * couldn't be deleted, for instance without a network.
 */
export async function endMessages(): Promise<void> {
  dismissAllNotificationsAsync().catch(() => undefined);
  await deleteFirebaseToken();
}

// The Android channel for messages that name none: `app.config.ts` names it for a closed app, and expo-notifications
// uses this id while the app is open.
const CHANNEL = 'expo_notifications_fallback_notification_channel';

/** Shows messages also while the application is open, except those without title and text. */
export function setUpMessages(): void {
  if (Platform.OS === 'android') {
    // Below high importance a message comes without a banner.
    const channel = { importance: AndroidImportance.HIGH, name: 'Meals and orders' };
    setNotificationChannelAsync(CHANNEL, channel).catch(() => undefined);
  }
  setNotificationHandler({
    handleNotification: async ({ request: { content } }) => {
      const isShown = Boolean(content.title || content.body);
      return {
        shouldShowBanner: isShown,
        shouldShowList: isShown,
        // Android shows no banner for a silent message.
        shouldPlaySound: isShown && Platform.OS === 'android',
        shouldSetBadge: false,
      };
    },
  });
}

function readData({ notification: { request } }: NotificationResponse): PushData {
  // On iOS the message's data is the whole payload.
  const payload = request.trigger && 'payload' in request.trigger ? request.trigger.payload : undefined;
  return { ...payload, ...request.content.data };
}

/** Calls `listener` for each message that is tapped while the application runs. Returns the function that stops it. */
export function onMessageOpened(listener: (data: PushData) => void): () => void {
  const subscription = addNotificationResponseReceivedListener((response) => {
    clearLastNotificationResponse();
    listener(readData(response));
  });
  return () => subscription.remove();
}

/** The message whose tap started the application. Returned only once. */
export function takeLaunchMessage(): PushData | null {
  const response = getLastNotificationResponse();
  if (!response) return null;
  // Android can close the window and open a new one in the same process, which would ask again.
  clearLastNotificationResponse();
  return readData(response);
}

function permissionOf({ granted, canAskAgain, ios }: NotificationPermissionsStatus): PushPermission {
  if (
    ios?.status === IosAuthorizationStatus.PROVISIONAL ||
    ios?.status === IosAuthorizationStatus.EPHEMERAL
  ) {
    return 'limited';
  }
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
}

export async function getPushPermission(): Promise<PushPermission> {
  return permissionOf(await getPermissionsAsync());
}

/** May show the system's permission dialog. */
export async function requestPushPermission(): Promise<PushPermission> {
  return permissionOf(await requestPermissionsAsync());
}

/** Opens the application's page in the system's settings. */
export async function openSystemSettings(): Promise<void> {
  await Linking.openSettings();
}
