import { useIsFocused } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect } from 'react';

import { useReload } from '@/ui/pages/useReload';
import type { Interval } from './weeks';

/** Loads whenever the view comes into sight, and when its interval changes or it may be outdated while it is seen. */
export function useFetchPageData(fetchData: () => void, { endDate, startDate }: Interval): void {
  const isFocused = useIsFocused();
  const noteLoad = useReload(isFocused, fetchData);
  const fetch = useEffectEvent(() => {
    noteLoad();
    fetchData();
  });
  useLayoutEffect(() => {
    if (isFocused) fetch();
  }, [endDate, isFocused, startDate]);
}
