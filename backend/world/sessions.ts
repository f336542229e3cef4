import type { Account } from './accounts';
import { layOutLunchAgain } from './lateLunch';
import type { World } from './world';

export const sessionCookies = ['token', 'sso_session', 'mangled_id', 'is_vendor', 'ov_user'] as const;

export type SessionCookies = Record<(typeof sessionCookies)[number], string>;

let lastOpened = 0;

/**
 * `sso_session` is the token of all later requests. It contains the person and the time, so that everybody stays signed
 * in when the local backend restarts.
 */
export function openSession(world: World, account: Account): SessionCookies {
  layOutLunchAgain(world);
  lastOpened = Math.max(Date.now(), lastOpened + 1);
  const token = `local-${account.id}-${lastOpened}`;
  return {
    token: `web-${token}`,
    sso_session: token,
    mangled_id: `m${account.id}`,
    is_vendor: 'false',
    ov_user: String(account.id),
  };
}

export function accountOfSession(world: World, token: string): Account | undefined {
  const [, id, openedAt] = /^local-(\d+)-(\d+)$/.exec(token) ?? [];
  const account = world.accounts.find((candidate) => String(candidate.id) === id);
  return account && Number(openedAt) > (world.sessionsEnded.get(account.id) ?? 0) ? account : undefined;
}

export function endSessions(world: World, account: Account): void {
  lastOpened = Math.max(Date.now(), lastOpened);
  world.sessionsEnded.set(account.id, lastOpened);
}
