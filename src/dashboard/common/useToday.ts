import { useEffect, useEffectEvent, useState } from 'react';

import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { useClock } from './useClock';

const readToday = () => getToday(DATE_FORMATS.YYYYMMDD);

/** The phone's date as "YYYY-MM-DD". */
export const useToday = (): string => useClock(readToday);

/** Calls `leave` when a view that was opened on another day is still, or again, in sight. */
export function useLeaveOnNextDay(isShown: boolean, leave: () => unknown): void {
  const today = useToday();
  const [firstDay] = useState(today);
  const isOver = isShown && today !== firstDay;
  const leaveNow = useEffectEvent(() => void leave());
  useEffect(() => {
    if (isOver) leaveNow();
  }, [isOver]);
}
