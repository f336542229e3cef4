import { useState } from 'react';

import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { useClock } from './useClock';

const readToday = () => getToday(DATE_FORMATS.YYYYMMDD);

/** The phone's date as "YYYY-MM-DD". */
export const useToday = (): string => useClock(readToday);

/** Whether a view has been there since another day. */
export function useIsNextDay(): boolean {
  const today = useToday();
  const [firstDay] = useState(today);
  return today !== firstDay;
}
