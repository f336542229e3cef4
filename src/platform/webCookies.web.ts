// An embedded page of another origin keeps its cookies to itself: the development pages hand the session over in a
// message instead (see the embedded page's browser version).
export async function readWebCookies(_url: string): Promise<Record<string, string>> {
  return {};
}

export async function clearWebCookies(): Promise<void> {}

export function readNamedCookie(_name: string): string | undefined {
  return undefined;
}
