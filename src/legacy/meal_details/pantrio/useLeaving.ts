import { useIsFocused, useNavigation, usePreventRemove } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useStore } from 'react-redux';

import { passScreenGate } from '@/core/navigation/navigation';
import { useTrackAnalytics } from '@/core/reporting/analytics';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import { isWayBack } from '../../focus/waysBack';
import { selectUser } from '../../state/app/user';
import { updateOrderModalState } from '../../state/pantrio/order/orderModalSlice';
import { selectDidOrderChange, selectOrderModal } from '../../state/pantrio/pantrioSelectors';
import { type LegacyState, useLegacyDispatch, useLegacySelector } from '../../state/store';
import type { MealNavigation } from './useMealLoading';

type LeaveTarget = 'back' | 'nextMeal' | 'previousMeal' | 'PreferenceSurvey' | 'ratingView';

/** Both pauses let a dialog close first. */
const AFTER_ANSWER_MS = 200;
const BEFORE_SURVEY_MS = 400;

/** Delays a step, and drops it if the screen has lost the focus by then. Only the latest step counts. */
function useDelayedStep() {
  const navigation = useNavigation();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return (milliseconds: number, step: () => void) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => navigation.isFocused() && step(), milliseconds);
  };
}

export type Leaving = ReturnType<typeof useLeaving>;

/**
 * The ways out of a meal. They ask first if there are unsaved changes. The handlers read the store only when they are
 * called, so that they stay the same when the order changes.
 */
export function useLeaving(isMealShown: boolean) {
  const dispatch = useLegacyDispatch();
  const store = useStore<LegacyState>();
  const navigation = useNavigation<MealNavigation>();
  const track = useTrackAnalytics();
  const later = useDelayedStep();

  const trackMenuViewWithoutPlacingOrder = () => {
    const { isEventTracked, meal } = selectOrderModal(store.getState());
    if (isEventTracked) return;
    void track(EVENTS_TO_LOG_TO_FIREBASE.menuDetailsViewWithoutPlacingOrder, {
      mealId: meal?.id,
      product: 'pantrio',
      userId: selectUser(store.getState()).id,
    });
  };

  const isDecided = useRef(false);
  const goBackUnasked = () => {
    isDecided.current = true;
    if (navigation.canGoBack()) navigation.goBack();
    isDecided.current = false;
  };

  const openSurvey = () =>
    navigation.navigate('PreferenceSurvey', {
      navigateBack: { navigateTo: 'PantrioMealDetails', shouldNavigate: true },
    });

  const leave = (target: LeaveTarget) => {
    if (target === 'ratingView') {
      dispatch(updateOrderModalState(true));
      return;
    }
    trackMenuViewWithoutPlacingOrder();
    const { meal } = selectOrderModal(store.getState());
    if (target === 'back') goBackUnasked();
    else if (target === 'PreferenceSurvey') openSurvey();
    else if (meal) navigation.setParams({ mealId: meal[target] });
  };
  const leaveFor = (target: LeaveTarget) => passScreenGate(() => navigation.isFocused() && leave(target));

  const isFocused = useIsFocused();
  const isGuarded = useLegacySelector(selectDidOrderChange) && isMealShown && isFocused;
  usePreventRemove(isGuarded, ({ data: { action } }) => {
    if (isDecided.current || !isWayBack(action)) navigation.dispatch(action);
    else leaveFor('back');
  });
  const onWayBack = useEffectEvent(() => {
    if (!isGuarded && !isDecided.current) trackMenuViewWithoutPlacingOrder();
  });
  useEffect(
    () => navigation.addListener('beforeRemove', ({ data }) => isWayBack(data.action) && onWayBack()),
    [navigation],
  );

  return {
    leaveFor,
    navigateToUserSurvey: () => {
      trackMenuViewWithoutPlacingOrder();
      const didOrderChange = selectDidOrderChange(store.getState());
      later(BEFORE_SURVEY_MS, () => (didOrderChange ? leaveFor('PreferenceSurvey') : openSurvey()));
    },
    goBackUnasked,
    goBackAfterDialog: () => later(AFTER_ANSWER_MS, () => leaveFor('back')),
  };
}
