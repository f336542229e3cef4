import { reportError, startErrorReporting } from '@/platform/errorReporting';
import { config, currentEnvironment } from '../config';

export function initSentry(): void {
  startErrorReporting({ address: config.SENTRY_DSN, environment: currentEnvironment });
}

const isToBeKept = (error: unknown) =>
  typeof error === 'object' &&
  error !== null &&
  'doNotNotifySentry' in error &&
  error.doNotNotifySentry === true;

/** Resolves when the report is sent. Errors marked `doNotNotifySentry` stay on the device. */
export async function notifySentry(error?: unknown): Promise<void> {
  if (error && !isToBeKept(error)) await reportError(error);
}
