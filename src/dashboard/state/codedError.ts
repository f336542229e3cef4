import { readBody } from '@/core/http/http';

/** A failure that is told to the user, by its message or by one that its code chooses. It isn't reported. */
export function codedError(message: string, code: string | undefined): Error {
  return Object.assign(new Error(message), { code, doNotNotifySentry: true });
}

export function codeOf(error: unknown): string | undefined {
  const hasCode = typeof error === 'object' && error !== null && 'code' in error;
  return hasCode && typeof error.code === 'string' ? error.code : undefined;
}

/** A refusal needn't be JSON: its status is enough then. A body that is lost on the way still fails. */
export async function readRefusalBody<Body>(response: Response): Promise<Partial<Body>> {
  try {
    return (await readBody<Partial<Body> | null>(response)) ?? {};
  } catch (error) {
    if ((error as Error).name === 'SyntaxError') return {};
    throw error;
  }
}
