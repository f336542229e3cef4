import CookieManager from '@preeternal/react-native-cookie-manager';

/** The cookies of an address, by name. */
export type WebCookies = Record<string, { value: string }>;

/** The cookies set in embedded web views, including those that page scripts can't read. */
export function readWebCookies(url: string): Promise<WebCookies> {
  return CookieManager.get(url, { iosCookieStore: 'webKit' });
}

export async function clearWebCookies(): Promise<void> {
  await CookieManager.clearAllStores();
}
