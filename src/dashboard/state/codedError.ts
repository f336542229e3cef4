/** A refusal that the user can mend on the same screen. The code chooses the text shown there; nothing is reported. */
export function codedError(message: string, code: string | undefined): Error {
  return Object.assign(new Error(message), { code, doNotNotifySentry: true });
}

export function codeOf(error: unknown): string | undefined {
  const hasCode = typeof error === 'object' && error !== null && 'code' in error;
  return hasCode && typeof error.code === 'string' ? error.code : undefined;
}

/** A refusal's body need not be readable: the status says enough. */
export async function readBody<Body>(response: Response): Promise<Partial<Body>> {
  try {
    return ((await response.json()) ?? {}) as Partial<Body>;
  } catch {
    return {};
  }
}
