/** Opens a web page beside the application, or a new mail in the person's mail application. */
export async function openAddress(address: string): Promise<void> {
  if (address.startsWith('mailto:')) window.location.href = address;
  else window.open(address, '_blank', 'noopener');
}

/** The page's own address started the application; the navigation kit reads it there. */
export async function getLaunchAddress(): Promise<string | null> {
  return null;
}

/** Another link loads the page anew. */
export function onAddress(_listener: (address: string) => void): () => void {
  return () => {};
}

/** The navigation kit leaves out what follows the "#" in the page's address. It is handed out once. */
export function completePath(path: string): string {
  const { hash, pathname, search } = window.location;
  if (!hash || path !== pathname + search) return path;
  window.history.replaceState(window.history.state, '', path);
  return path + hash;
}
