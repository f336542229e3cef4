import { getCookies, type SessionCookies } from '../session/storage';
import type { RequestOptions } from './http';

export function get_api_key(
  options: RequestOptions | undefined,
  storedCookies: SessionCookies | null | undefined,
): string | undefined {
  return (options?.cookies ?? storedCookies)?.sso_session;
}

export async function getHeaders(options?: RequestOptions): Promise<Record<string, string>> {
  // A phone's encrypted storage is slow, so read it only without a given session.
  const token = get_api_key(options, options?.cookies ? null : await getCookies());
  const csrfToken = options?.cookies?.csrftoken;
  return {
    Accept: 'application/json',
    'Content-Type': 'application/json',
    'X-Requested-With': 'XMLHttpRequest',
    ...(token ? { Authorization: `Token ${token}` } : {}),
    ...(csrfToken ? { 'X-CSRFToken': csrfToken } : {}),
  };
}
