/** A refusal that the user can correct on the same screen. Its code chooses the message; it isn't reported. */
export function codedError(message: string, code: string | undefined): Error {
  return Object.assign(new Error(message), { code, doNotNotifySentry: true });
}

export function codeOf(error: unknown): string | undefined {
  const hasCode = typeof error === 'object' && error !== null && 'code' in error;
  return hasCode && typeof error.code === 'string' ? error.code : undefined;
}

/** The body of a refusal may be unreadable: the status is enough. */
export async function readBody<Body>(response: Response): Promise<Partial<Body>> {
  try {
    return ((await response.json()) ?? {}) as Partial<Body>;
  } catch {
    return {};
  }
}
