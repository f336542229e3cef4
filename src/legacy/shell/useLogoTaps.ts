import { useRef } from 'react';

import { useAuth } from '@/core/session/auth';

const TAPS = 5;
const PAUSE_MS = 2_000;

/** Five quick taps on the logo open the environment panel. After a pause the count starts again. */
export function useLogoTaps() {
  const { showEnvironmentInfoModal } = useAuth();
  const taps = useRef({ count: 0, lastAt: 0 });
  return function handleLogoClicked() {
    const now = Date.now();
    const count = now - taps.current.lastAt < PAUSE_MS ? taps.current.count + 1 : 1;
    taps.current = { count, lastAt: now };
    if (count === TAPS) void showEnvironmentInfoModal();
  };
}
