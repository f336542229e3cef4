/** Opens a web page in a new tab, or a new mail in the mail application. */
export async function openAddress(address: string): Promise<void> {
  if (address.startsWith('mailto:')) window.location.href = address;
  else window.open(address, '_blank', 'noopener');
}

/** In a browser the page's address is the link, and the navigation library reads it. */
export async function getLaunchAddress(): Promise<string | null> {
  return null;
}

/** Any other link reloads the page. */
export function onAddress(_listener: (address: string) => void): () => void {
  return () => {};
}

/** The part of the page's address after "#", which the navigation library ignores. Returned only once. */
export function completePath(path: string): string {
  const { hash, pathname, search } = window.location;
  if (!hash || path !== pathname + search) return path;
  window.history.replaceState(window.history.state, '', path);
  return path + hash;
}
