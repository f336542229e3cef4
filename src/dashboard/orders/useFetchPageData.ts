import { useIsFocused } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect } from 'react';

import { inBackground } from '@/core/http/inBackground';
import { useV3Dispatch, type V3Thunk } from '@/dashboard/state/v3State';
import { useReload } from '@/ui/pages/useReload';
import type { Interval } from './weeks';

/** Loads whenever the view comes into sight, and when the chosen interval changes while it is seen. */
export function useFetchPageData(fetchData: V3Thunk, chosen?: Interval): void {
  const dispatch = useV3Dispatch();
  const isFocused = useIsFocused();
  const noteLoad = useReload(isFocused, () => dispatch(inBackground(fetchData)));
  const fetch = useEffectEvent(() => {
    noteLoad();
    void dispatch(fetchData);
  });
  useLayoutEffect(() => {
    if (isFocused) fetch();
  }, [chosen?.endDate, chosen?.startDate, isFocused]);
}
