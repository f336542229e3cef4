/** Only browsers need help with the keyboard. */
export function addBrowserKeys(): void {}
