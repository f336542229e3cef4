import { useState } from 'react';

import type { SurveyProgress, SurveyProgressParams } from '@/dashboard/data/survey/surveyRecords';
import { selectAsksBudget, selectUserSurvey } from '@/dashboard/data/survey/surveySlice';
import { generateParamForTrackingSteps, screenTracking } from '../step/surveyParams';
import { HEADINGS, type StepProps } from '../step/surveySteps';
import { useSurveyDispatch, useSurveyOperations, useSurveySelector } from '../step/surveyStore';
import { useStepLoad } from '../step/useStepLoad';
import {
  type Budget,
  canAdjust,
  type FoodKind,
  getBudget,
  getServings,
  type Servings,
  toBudgetFields,
  toOunceFields,
} from './portions';

/** The portions, then the budget if the survey asks for it. */
export function useEntreeAndSidePickerState({ heading, nextStep, previousStep, setStepHeading }: StepProps) {
  const dispatch = useSurveyDispatch();
  const { awaitPortionData, patchOrPostUserSurvey } = useSurveyOperations();
  const load = useStepLoad(awaitPortionData);
  const survey = useSurveySelector(selectUserSurvey);
  const asksBudget = useSurveySelector(selectAsksBudget);
  // The user's own changes. A later answer from the backend must not undo them.
  const [ownServings, setServings] = useState<Servings>();
  const [ownBudget, setBudget] = useState<Budget>();
  const servings = ownServings ?? getServings(survey);
  const budget = ownBudget ?? getBudget(survey);

  const showBudgetView = heading === HEADINGS.budget;
  const ounces = toOunceFields(servings);
  const save = (progress: SurveyProgress, fields: Partial<SurveyProgressParams>) => {
    const body = { ...generateParamForTrackingSteps(progress, 'pending'), ...fields };
    void dispatch(patchOrPostUserSurvey({ body }));
  };

  return {
    adjustQuantity: (kind: FoodKind, change: 1 | -1) =>
      setServings((counts = servings) =>
        canAdjust(kind, counts[kind], change) ? { ...counts, [kind]: counts[kind] + change } : counts,
      ),
    backHandler: () => (showBudgetView ? setStepHeading(HEADINGS.portion) : previousStep()),
    budget,
    changeBudget: (change: Partial<Budget>) => setBudget((amounts = budget) => ({ ...amounts, ...change })),
    isNextDisabled: load.status !== 'success' || (showBudgetView && budget.normal === 0),
    load,
    nextHandler: () => {
      if (showBudgetView) save(screenTracking.budget, toBudgetFields(budget));
      else save(screenTracking.portion, ounces);
      if (asksBudget && !showBudgetView) setStepHeading(HEADINGS.budget);
      else nextStep();
    },
    servings,
    showBudgetView,
    // Without the budget there is no step "3b.", so this one isn't "3a." but "3.".
    shownHeading: asksBudget ? heading : heading.replace('3a.', '3.'),
    totalEntree: ounces.entree_oz,
    totalSides: ounces.starch_oz + ounces.vegetable_oz + ounces.salad_oz,
  };
}
