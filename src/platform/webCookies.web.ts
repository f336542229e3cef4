import type { WebCookies } from './webCookies';

// A browser hides an embedded page's cookies from the application around it. The development pages send theirs in a
// message, which `webPage.web.tsx` stores here.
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
