import type { Account } from './accounts';
import { layOutLunchAgain } from './today';
import { nextId } from './world';
import type { World } from './world';

export const sessionCookies = ['token', 'sso_session', 'mangled_id', 'is_vendor', 'ov_user'] as const;

export type SessionCookies = Record<(typeof sessionCookies)[number], string>;

/** The `sso_session` is the token of every later request. */
export function openSession(world: World, account: Account): SessionCookies {
  layOutLunchAgain(world);
  const token = `${account.email.split('@')[0]}-${nextId(world)}`;
  world.sessions.set(token, account.id);
  return {
    token: `web-${token}`,
    sso_session: token,
    mangled_id: `m${account.id}`,
    is_vendor: 'false',
    ov_user: String(account.id),
  };
}
