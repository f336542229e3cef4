import { useIsFocused } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect } from 'react';

import { useReload } from '@/ui/pages/useReload';
import type { Interval } from './weeks';

/** Loads whenever the view comes into sight, and when the chosen interval changes while it is seen. */
export function useFetchPageData(fetchData: () => void, chosen?: Interval): void {
  const isFocused = useIsFocused();
  const noteLoad = useReload(isFocused, fetchData);
  const fetch = useEffectEvent(() => {
    noteLoad();
    fetchData();
  });
  useLayoutEffect(() => {
    if (isFocused) fetch();
  }, [chosen?.endDate, chosen?.startDate, isFocused]);
}
