/** Loads and saves in an order that keeps switches and server alike. They know no store: both generations use them. */

import type { RequestOptions } from '@/core/http/http';
import {
  getNotificationOptedOut,
  getNotificationTypes,
  type NotificationChoice,
  setNotificationOptedOut,
} from './notificationsApi';
import type { NotificationType } from './notificationSettingsSlice';

/** The end of each type's latest save, failed or not. */
const lastSaves = new Map<number, Promise<unknown>>();

/** Waits for the type's earlier saves, which it could otherwise overtake. By then its user may have signed out. */
export function saveNotificationChoice(
  request: RequestOptions & { param: NotificationChoice },
  isSignedIn: () => boolean,
): Promise<void> {
  const id = request.param.notification_type_id;
  const save = Promise.resolve(lastSaves.get(id)).then(() =>
    isSignedIn() ? setNotificationOptedOut(request) : undefined,
  );
  lastSaves.set(id, Promise.allSettled([save]));
  return save;
}

/**
 * The types with the user's choices. One that is switched meanwhile keeps its position, which the answer may lack. It is
 * recognised by its new record in `getShownTypes`.
 */
export async function fetchNotificationSettings(
  options: RequestOptions,
  getShownTypes: () => NotificationType[],
) {
  const shownBefore = getShownTypes();
  await Promise.all(lastSaves.values());
  const types = await getNotificationTypes(options);
  const { optOutPreferences } = await getNotificationOptedOut(options);
  const switched = getShownTypes().filter((type) => !shownBefore.includes(type));
  const optInOf = (typeId: number) =>
    switched.find(({ id }) => id === typeId)?.optIn ?? !optOutPreferences.some(({ id }) => id === typeId);
  return { optOutPreferences, types: types.map((type) => ({ ...type, optIn: optInOf(type.id) })) };
}
