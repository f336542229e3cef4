import type { QueuedOperation } from '@/dashboard/data/survey/surveyOperations';
import { type Load, useLoad } from '@/ui/pages/useLoad';
import { useReload } from '@/ui/pages/useReload';
import { useSurveyDispatch } from './surveyStore';

/**
 * Loads a step's data when the step opens. Until that has succeeded, the step must not show the data of the last visit:
 * the answer would replace it, and undo what the user has marked there.
 */
export function useStepLoad(load: () => QueuedOperation): Load {
  const dispatch = useSurveyDispatch();
  const loading = useLoad(() => dispatch(load()));
  useReload(loading.status === 'error', loading.reload);
  return loading;
}
