import CookieManager from '@preeternal/react-native-cookie-manager';

/** The cookies of one address, by their names. */
export type WebCookies = Record<string, { value: string }>;

/** The cookies that pages in an embedded web view have set; page scripts may not see them all. */
export function readWebCookies(url: string): Promise<WebCookies> {
  return CookieManager.get(url, { iosCookieStore: 'webKit' });
}

export async function clearWebCookies(): Promise<void> {
  await CookieManager.clearAllStores();
}
