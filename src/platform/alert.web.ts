import type * as phone from './alert';

/** The browser's dialog names its buttons itself. */
export const showAlert: typeof phone.showAlert = async (message) => window.confirm(message);
