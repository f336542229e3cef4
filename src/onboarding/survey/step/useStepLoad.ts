import type { QueuedOperation } from '@/dashboard/data/survey/surveyOperations';
import { type Load, useLoad } from '@/ui/pages/useLoad';
import { useSurveyDispatch } from './surveyStore';

/**
 * Runs a load of the set when the step opens. The store still holds the last visit's content, which a step must not show
 * before this load has succeeded: what the user marked in it would vanish.
 */
export function useStepLoad(load: () => QueuedOperation): Load {
  const dispatch = useSurveyDispatch();
  return useLoad(() => dispatch(load()));
}
