/** Phones need none: see the browser's sibling. */
export function addBrowserStyle(): void {}
