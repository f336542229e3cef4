import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

import type { Interval } from './weeks';

/** Loads whenever the view comes into sight, and when its interval changes while it is seen. */
export function useFetchPageData(fetchData: () => void, { endDate, startDate }: Interval): void {
  const isFocused = useIsFocused();
  const fetch = useEffectEvent(fetchData);
  useEffect(() => {
    if (isFocused) fetch();
  }, [endDate, isFocused, startDate]);
}
