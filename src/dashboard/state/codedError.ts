import { readBody } from '@/core/http/http';

/** An error for the user, with a message of its own or one that its code selects. It isn't reported to Sentry. */
export function codedError(message: string, code: string | undefined): Error {
  return Object.assign(new Error(message), { code, doNotNotifySentry: true });
}

export function codeOf(error: unknown): string | undefined {
  const hasCode = typeof error === 'object' && error !== null && 'code' in error;
  return hasCode && typeof error.code === 'string' ? error.code : undefined;
}

/** If a refusal isn't JSON, its status is enough. A body that got lost on the way still fails. */
export async function readRefusalBody<Body>(response: Response): Promise<Partial<Body>> {
  try {
    return (await readBody<Partial<Body> | null>(response)) ?? {};
  } catch (error) {
    if ((error as Error).name === 'SyntaxError') return {};
    throw error;
  }
}
