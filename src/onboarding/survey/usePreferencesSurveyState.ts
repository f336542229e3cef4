import { CommonActions, type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';

import { resetSurveyLink } from '@/core/navigation/deepLinks';
import type { AppRoutes } from '@/core/navigation/navigation';
import type { SurveyOperations } from '@/dashboard/data/survey/surveyOperations';
import { selectAsksBudget } from '@/dashboard/data/survey/surveySlice';
import { useChangeUnderFinger } from '@/ui/doubleTaps';
import { type Heading, HEADINGS } from './step/surveySteps';
import { useSurveyDispatch, useSurveySelector } from './step/surveyStore';

/** The current view, and the functions that change the step or close the wizard. */
export function usePreferencesSurveyState({ navigateToDashboard }: SurveyOperations) {
  const dispatch = useSurveyDispatch();
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<AppRoutes, 'PreferenceSurvey'>>();
  const asksBudget = useSurveySelector(selectAsksBudget);
  const [stepHeading, setStepHeading] = useState<Heading>(HEADINGS.dietary);
  const [isSurveyExitModalVisibile, setIsExitModalVisible] = useState(false);
  useChangeUnderFinger(stepHeading);

  // A link that opened the builder must not open it again later.
  useEffect(() => void resetSurveyLink(), [params]);

  // The step follows from the heading, so the two can't disagree.
  const headingsOfSteps: Heading[][] = [
    [],
    [HEADINGS.dietary, HEADINGS.allergen],
    asksBudget || stepHeading === HEADINGS.budget ? [HEADINGS.portion, HEADINGS.budget] : [HEADINGS.portion],
    [HEADINGS.filteredItem],
    [HEADINGS.recommendedItem],
    [HEADINGS.done],
  ];
  const activeStepIndex = headingsOfSteps.findIndex((headings) => headings.includes(stepHeading));
  const returnTarget = params?.navigateBack?.shouldNavigate ? params.navigateBack.navigateTo : undefined;

  const leaveSurvey = () => {
    if (!returnTarget) return dispatch(navigateToDashboard());
    const held = navigation.getState()?.routes.findLast(({ name }) => name === returnTarget)?.params;
    navigation.dispatch(CommonActions.navigate(returnTarget, { ...held, reloadPage: true }, { pop: true }));
  };

  // Like the link in the header, Android's back button asks first. Otherwise the user's choices would be lost.
  const onBackButton = useEffectEvent(() =>
    stepHeading === HEADINGS.done ? leaveSurvey() : setIsExitModalVisible(true),
  );
  useEffect(
    () =>
      navigation.addListener('beforeRemove', (event) => {
        if (event.data.action.type !== 'GO_BACK') return;
        event.preventDefault();
        onBackButton();
      }),
    [navigation],
  );

  return {
    activeStepIndex,
    hasReturnTarget: Boolean(returnTarget),
    isSurveyExitModalVisibile,
    leaveSurvey,
    nextStep: () => setStepHeading(headingsOfSteps[activeStepIndex + 1]?.[0] ?? stepHeading),
    previousStep: () => {
      const heading = headingsOfSteps[activeStepIndex - 1]?.at(-1);
      if (heading) setStepHeading(heading);
      else if (returnTarget) leaveSurvey();
    },
    setStepHeading,
    stepHeading,
    toggleModal: (isExitConfirmed = false) => {
      setIsExitModalVisible(!isSurveyExitModalVisibile);
      if (isExitConfirmed) leaveSurvey();
    },
  };
}
