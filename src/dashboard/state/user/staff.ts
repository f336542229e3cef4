import { ORVANE_DOMAIN } from '../constants/menuConstants';

/** The operator's staff, who may view the application as another user. */
export function isOrvaneUser(email?: string | null): boolean {
  const ending = `@${ORVANE_DOMAIN}`;
  return !!email && email.length > ending.length && email.endsWith(ending);
}
