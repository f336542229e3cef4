import type { HapticPattern } from './haptics';

/** Browsers have no haptics. */
export function knock(_pattern: HapticPattern): void {}
