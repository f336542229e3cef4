/**
 * The tokens of sessions that have ended without a restart. An operation that began in one may still ask for something.
 * When that is refused, it must not sign out the next person.
 */
export const endedSessions = new Set<string | undefined>();
