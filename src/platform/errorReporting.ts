import { addBreadcrumb, captureException, flush, init, setUser } from '@sentry/react-native';

import { cleanBreadcrumb, cleanException, withoutQueries } from './breadcrumbs';

export interface ErrorReportingSettings {
  address: string;
  environment: string;
}

export function startErrorReporting({ address, environment }: ErrorReportingSettings): void {
  init({
    dsn: address,
    enabled: address !== '',
    environment,
    normalizeDepth: 15,
    beforeBreadcrumb: cleanBreadcrumb,
    beforeSend: ({ breadcrumbs, exception, message, request, ...event }) => ({
      ...event,
      // The native libraries add their breadcrumbs only at this point.
      breadcrumbs: breadcrumbs?.map(cleanBreadcrumb),
      exception: exception && { values: exception.values?.map(cleanException) },
      message: message && withoutQueries(message),
      // Request headers contain the session's token.
      request: request?.url ? { url: withoutQueries(request.url) } : undefined,
    }),
  });
}

/** Resolves when the report is sent or given up. */
export async function reportError(error: unknown): Promise<void> {
  captureException(error);
  await flush();
}

/** Adds to the trail that is sent with later reports. The message must not identify a person. */
export function addToTrail(message: string): void {
  addBreadcrumb({ message });
}

/** Sets the user that reports are attributed to, by id. Null clears it. */
export function setReportedUser(id: number | string | null): void {
  setUser(id === null ? null : { id: String(id) });
}
