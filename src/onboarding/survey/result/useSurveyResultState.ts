import { useEffect } from 'react';

import { selectSurveyState } from '@/dashboard/data/survey/surveySlice';
import { generateParamForTrackingSteps, screenTracking } from '../step/surveyParams';
import { useSurveyDispatch, useSurveyOperations, useSurveySelector } from '../step/surveyStore';
import { useStepLoad } from '../step/useStepLoad';

/** Loads the result, and marks the survey complete whether or not that succeeds. */
export function useSurveyResultState() {
  const dispatch = useSurveyDispatch();
  const { loadSurveryResult, patchOrPostUserSurvey } = useSurveyOperations();
  const result = useSurveySelector((state) => selectSurveyState(state).surveyResult);
  // Sent before the load, because requests wait for each other here and the user may close the app at once.
  useEffect(() => {
    const body = generateParamForTrackingSteps(screenTracking.done, 'complete');
    void dispatch(patchOrPostUserSurvey({ body }));
  }, [dispatch, patchOrPostUserSurvey]);
  const load = useStepLoad(loadSurveryResult);
  return { ...result, load };
}
