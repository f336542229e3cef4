import { config } from '@/core/config';
import type { SessionCookies } from '@/core/session/storage';
import type { WebCookies } from '@/platform/webCookies';

export interface CookieEntry {
  name: string;
  value: string;
}

const NAMES = ['token', 'sso_session', 'mangled_id', 'is_vendor', 'ov_user'] as const;

/** All of them or none: with an incomplete session the next request would sign the user out. */
function collect(find: (name: string) => { value: string } | undefined): SessionCookies {
  const cookies: SessionCookies = {};
  for (const name of NAMES) {
    const cookie = find(name);
    if (!cookie) throw new Error(`The session came without the cookie "${name}"`);
    cookies[name] = cookie.value;
  }
  return cookies;
}

/** Reads the session from the answer of a sign-in. */
export const generateCookiesObject = (entries: CookieEntry[]): SessionCookies =>
  collect((name) => entries.find((entry) => entry.name === name));

/** Reads the session from the cookies of a web page. */
export const generateCookiesFromObject = (cookies: WebCookies): SessionCookies =>
  collect((name) => (Object.hasOwn(cookies, name) ? cookies[name] : undefined));

function getOrigin(address: string): string | null {
  try {
    return new URL(address).origin;
  } catch {
    return null;
  }
}

const ownOrigins = [config.apiUrlBase, config.hostUrlBase, config.ovBaseUrl].map(getOrigin);

/** Only the operator's own pages may provide a session: any other page could inject one. */
export function isOwnPage(address: string): boolean {
  const origin = getOrigin(address);
  return origin !== null && origin !== 'null' && ownOrigins.includes(origin);
}
