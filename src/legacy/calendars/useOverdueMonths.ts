import { useState } from 'react';

import { useToday } from '@/dashboard/common/useToday';
import { isUpcomingInterval } from './intervals';

/**
 * How often a new day has found a month chosen in a calendar. As an input of the set-up, it leads back to the upcoming
 * meals. Where those are shown already, they load in the background instead.
 */
export function useOverdueMonths(selectedInterval: Parameters<typeof isUpcomingInterval>[0]): number {
  const today = useToday();
  const [last, setLast] = useState({ count: 0, today });
  if (last.today !== today)
    setLast({ count: last.count + Number(!isUpcomingInterval(selectedInterval)), today });
  return last.count;
}
