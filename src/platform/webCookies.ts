import CookieManager from '@preeternal/react-native-cookie-manager';

/** The cookies that pages in an embedded web view have set; page scripts may not see them all. */
export async function readWebCookies(url: string): Promise<Record<string, string>> {
  const cookies = await CookieManager.get(url, { iosCookieStore: 'webKit' });
  return Object.fromEntries(Object.entries(cookies).map(([name, cookie]) => [name, cookie.value]));
}

export async function clearWebCookies(): Promise<void> {
  await CookieManager.clearAllStores();
}

/** A cookie of the page the application runs in. A phone has none. */
export function readNamedCookie(_name: string): string | undefined {
  return undefined;
}
