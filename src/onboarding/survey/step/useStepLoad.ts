import { useEffect, useState } from 'react';

import type { QueuedOperation } from '@/dashboard/data/survey/surveyOperations';
import { useSurveyDispatch } from './surveyStore';

export interface StepLoad {
  status: 'error' | 'loading' | 'success';
  /** Repeats the load. */
  refresh: () => void;
}

/**
 * Runs a load of the set when the step opens. The store still holds the last visit's content, which a step must not show
 * before this load has succeeded: what the user marked in it would vanish.
 */
export function useStepLoad(load: () => QueuedOperation): StepLoad {
  const dispatch = useSurveyDispatch();
  const [status, setStatus] = useState<StepLoad['status']>('loading');
  const isLoading = status === 'loading';
  useEffect(() => {
    if (isLoading) void dispatch(load()).then((isLoaded) => setStatus(isLoaded ? 'success' : 'error'));
  }, [dispatch, isLoading, load]);
  return { status, refresh: () => setStatus('loading') };
}
