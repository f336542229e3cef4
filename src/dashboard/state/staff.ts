import { ORVANE_DOMAIN } from './menuConstants';

/** The operator's own people, who may look at the application as somebody else. */
export function isOrvaneUser(email?: string | null): boolean {
  const ending = `@${ORVANE_DOMAIN}`;
  return !!email && email.length > ending.length && email.endsWith(ending);
}
