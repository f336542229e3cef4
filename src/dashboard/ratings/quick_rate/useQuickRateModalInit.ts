import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

import { selectMayBeReminded } from '@/dashboard/common/usePreferenceProfileReminderModalState';
import { selectDashboardVisited } from '@/dashboard/state/user/userSelectors';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { openOncePerDay } from './quickRateOpening';

/** Tries the automatic opening when the screen is first seen, and when what it depends on has changed. */
export function useQuickRateModalInit(): void {
  const dispatch = useV3Dispatch();
  const isFocused = useIsFocused();
  const conditions = useV3Selector(
    (state) => `${selectMayBeReminded(state)} ${selectDashboardVisited(state)}`,
  );
  const tried = useRef<string>(null);
  useEffect(() => {
    if (!isFocused || tried.current === conditions) return;
    tried.current = conditions;
    void dispatch(openOncePerDay());
  }, [conditions, dispatch, isFocused]);
}
