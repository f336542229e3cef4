import type { ErrorReportingSettings } from './errorReporting';

// In the browser whoever develops the application reads the errors in the console.

export function startErrorReporting(_settings: ErrorReportingSettings): void {}

export async function reportError(error: unknown): Promise<void> {
  console.error(error);
}

export function setReportedUser(_id: number | string | null): void {}
