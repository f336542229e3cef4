import type { ErrorReportingSettings } from './errorReporting';

// Browsers are only used for development, where errors are read in the console.

export function startErrorReporting(_settings: ErrorReportingSettings): void {}

export async function reportError(error: unknown): Promise<void> {
  console.error(error);
}

export function addToTrail(message: string): void {
  console.info(message);
}

export function setReportedUser(_id: number | string | null): void {}
