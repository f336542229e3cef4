import { useEffect, useRef, useState } from 'react';

import { resetDeeplinkObj } from '@/core/navigation/deepLinks';
import { selectIsImpersonating, selectIsUserOrvaneUser } from '@/dashboard/state/user/userSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';

const TAPS_TO_OPEN = 5;
const RESET_AFTER_MS = 2000;

/** Five quick taps on the initials open the environment panel, for staff and during an impersonation. */
export function useMyAccountState() {
  const isImpersonating = useV3Selector(selectIsImpersonating);
  const isOrvaneUser = useV3Selector(selectIsUserOrvaneUser);
  const [isPanelVisible, setIsPanelVisible] = useState(false);
  const taps = useRef(0);
  const resetTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    void resetDeeplinkObj();
    return () => clearTimeout(resetTimer.current);
  }, []);

  const handleLogoClicked = () => {
    if (!isOrvaneUser && !isImpersonating) return;
    taps.current += 1;
    if (taps.current === TAPS_TO_OPEN) setIsPanelVisible(true);
    clearTimeout(resetTimer.current);
    resetTimer.current = setTimeout(() => {
      taps.current = 0;
    }, RESET_AFTER_MS);
  };

  return { handleLogoClicked, isImpersonating, isPanelVisible, setIsPanelVisible };
}
