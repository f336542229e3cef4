import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';

import { noteInSight } from './state/app/appErrors';

/** For a view that says when this change is refused: while the user sees the view, no notice needs to. */
export function useRefusalInSight(change: string): void {
  const isFocused = useIsFocused();
  useEffect(() => (isFocused ? noteInSight(change) : undefined), [change, isFocused]);
}
