/** Phones need no browser styles. */
export function addBrowserStyle(): void {}
