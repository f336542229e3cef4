import type { WebCookies } from './webCookies';

// A browser keeps the cookies of an embedded page from the application around it. The development pages tell theirs
// in a message instead, and `webPage.web.tsx` leaves them here.
const cookiesOfOrigin = new Map<string, WebCookies>();

export function keepWebCookies(url: string, cookies: WebCookies): void {
  cookiesOfOrigin.set(new URL(url).origin, cookies);
}

export async function readWebCookies(url: string): Promise<WebCookies> {
  return cookiesOfOrigin.get(new URL(url).origin) ?? {};
}

export async function clearWebCookies(): Promise<void> {
  cookiesOfOrigin.clear();
}
