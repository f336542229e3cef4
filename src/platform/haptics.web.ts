import type { HapticPattern } from './haptics';

/** The browser is for development: nothing there has to shake. */
export function knock(_pattern: HapticPattern): void {}
