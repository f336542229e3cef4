import { useEffect, useState } from 'react';

import { isLostAnswer } from '@/core/http/lostAnswers';
import { useTrackAnalytics } from '@/core/reporting/analytics';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import type { SurveyProgress, TagGroup } from '@/dashboard/data/survey/surveyRecords';
import { selectSurveyState, selectSurveyUser } from '@/dashboard/data/survey/surveySlice';
import { generateParamForTrackingSteps, screenTracking } from '../step/surveyParams';
import { HEADINGS, type StepProps } from '../step/surveySteps';
import { useSurveyDispatch, useSurveyOperations, useSurveySelector } from '../step/surveyStore';
import { useStepLoad } from '../step/useStepLoad';
import { FIRST_TAGS } from './TagPicker';

const SHOW_MORE_EVENTS = {
  allergen: EVENTS_TO_LOG_TO_FIREBASE.allergenShowMoreTapped,
  dietary: EVENTS_TO_LOG_TO_FIREBASE.dietaryShowMoreTapped,
};

/** The diets, then the allergens. Both are saved together, when the user goes on from the allergens. */
export function useDietaryRestrcitionState({
  heading,
  nextStep,
  previousStep,
  setStepHeading,
  toggleModal,
}: StepProps) {
  const dispatch = useSurveyDispatch();
  const track = useTrackAnalytics();
  const { loadDietaryAndAllergenTags, loadPortionData, patchOrPostUserSurvey, saveSelectedTags, selectTag } =
    useSurveyOperations();
  const load = useStepLoad(loadDietaryAndAllergenTags);
  useEffect(() => void dispatch(loadPortionData()), [dispatch, loadPortionData]);

  const userId = useSurveySelector((state) => selectSurveyUser(state).id);
  const allergen = useSurveySelector((state) => selectSurveyState(state).allergen);
  const dietary = useSurveySelector((state) => selectSurveyState(state).dietary);
  const storedTags = useSurveySelector((state) => selectSurveyState(state).selectedTags);
  // Until the load has succeeded, the marks are those of the last visit.
  const hasChangedMarks =
    load.status === 'success' &&
    [...dietary, ...allergen].some(({ id, isSelected }) => isSelected !== storedTags.includes(id));
  const [showMoreChoice, setShowMoreChoice] = useState<boolean>();
  const [saving, setSaving] = useState<'error' | 'idle' | 'loading'>('idle');
  const group: TagGroup = heading === HEADINGS.dietary ? 'dietary' : 'allergen';
  const tags = group === 'dietary' ? dietary : allergen;
  // Show the hidden tags if the user has marked one of them. The list stays open when the mark is removed.
  const hasMarkBelow = tags
    .slice(FIRST_TAGS)
    .some(({ id, wasTapped }) => wasTapped || storedTags.includes(id));
  const showMore = showMoreChoice ?? hasMarkBelow;

  const saveProgress = (progress: SurveyProgress) =>
    void dispatch(patchOrPostUserSurvey({ body: generateParamForTrackingSteps(progress, 'pending') }));

  const setSelectedTags = async () => {
    setSaving('loading');
    const marked = [...dietary, ...allergen].filter(({ isSelected }) => isSelected);
    let isRefused = false;
    const isSaved = await dispatch(
      saveSelectedTags(
        marked.map(({ id }) => id),
        (error) => (isRefused = !isLostAnswer(error)),
      ),
    );
    setSaving(isRefused ? 'error' : 'idle');
    if (!isSaved) return;
    saveProgress(screenTracking.allergen);
    nextStep();
  };

  return {
    backHandler: () => {
      if (group === 'dietary') return hasChangedMarks ? toggleModal() : previousStep();
      setShowMoreChoice(undefined);
      setSaving('idle');
      setStepHeading(HEADINGS.dietary);
    },
    clearTags: () => dispatch(selectTag('', true, group)),
    group,
    hasSaveFailed: saving === 'error',
    isLoading: saving === 'loading',
    load,
    nextHandler: () => {
      if (group === 'allergen') return void setSelectedTags();
      setShowMoreChoice(undefined);
      setStepHeading(HEADINGS.allergen);
      saveProgress(screenTracking.dietary);
    },
    selectTagItem: (id: number) => dispatch(selectTag(id)),
    showMore,
    tags,
    toggleShowMore: () => {
      if (!showMore) void track(SHOW_MORE_EVENTS[group], { userId });
      setShowMoreChoice(!showMore);
    },
  };
}
