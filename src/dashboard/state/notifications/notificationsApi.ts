import { build_url, get, post, readAnswer, type RequestOptions, throw_resp_error } from '@/core/http/http';
import { snakeToCamel } from '@/core/values/keyCase';
import type { NotificationType } from './notificationSettingsSlice';

interface NotificationChoice {
  notification_type_id: number;
  opt_in: boolean;
}

const read = async <Answer>(path: string, options: RequestOptions, context: string) =>
  snakeToCamel<Answer>(await readAnswer(await get(build_url(path), options), context));

const getNotificationTypes = ({ cookies }: RequestOptions) =>
  read<{ id: number; name: string }[]>('/api/v4/notification/types', { cookies }, 'get notification types');

const getNotificationOptedOut = ({ cookies }: RequestOptions) =>
  read<{ optOutPreferences: { id: number }[] }>(
    '/api/v4/notification/me',
    { cookies },
    'get notification opted out',
  );

/** Ends with the latest choice, and all before it. */
let lastSave: Promise<unknown> = Promise.resolve();

/** The types with the user's choices, including those that are made meanwhile. */
export async function fetchNotificationSettings(
  options: RequestOptions,
): Promise<{ optOutPreferences: { id: number }[]; types: NotificationType[] }> {
  const types = await getNotificationTypes(options);
  const save = lastSave;
  await save;
  const { optOutPreferences } = await getNotificationOptedOut(options);
  // The answer may lack the newest choice, and its switch would jump back.
  if (save !== lastSave) return fetchNotificationSettings(options);
  const isOptedIn = (typeId: number) => !optOutPreferences.some(({ id }) => id === typeId);
  return { optOutPreferences, types: types.map((type) => ({ ...type, optIn: isOptedIn(type.id) })) };
}

/** The answer isn't read: it may be empty. */
export async function setNotificationOptedOut({
  cookies,
  param,
}: RequestOptions & { param: NotificationChoice }): Promise<void> {
  const saving = post(build_url('/api/v4/notification/me/opt_out_preference'), param, { cookies });
  lastSave = Promise.allSettled([lastSave, saving]);
  const response = await saving;
  if (!response.ok) await throw_resp_error(response, 'set notification opted out');
}
