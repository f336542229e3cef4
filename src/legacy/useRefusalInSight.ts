import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';

import { noteInSight } from './state/app/appErrors';

/** For a view that shows when this change is refused. While the user sees the view, no notice appears. */
export function useRefusalInSight(change: string): void {
  const isFocused = useIsFocused();
  useEffect(() => (isFocused ? noteInSight(change) : undefined), [change, isFocused]);
}
