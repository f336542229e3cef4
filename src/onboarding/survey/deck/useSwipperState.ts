import { useEffect } from 'react';

import { useTrackAnalytics } from '@/core/reporting/analytics';
import { EVENTS_TO_LOG_TO_FIREBASE as EVENTS } from '@/core/reporting/analyticsEvents';
import { selectSurveyState, selectSurveyUser } from '@/dashboard/data/survey/surveySlice';
import { triggerVibration } from '@/ui/haptics';
import {
  generateParamForItemFeedback,
  generateParamForTrackingSteps,
  getFeedbackMultiplier,
  screenTracking,
} from '../step/surveyParams';
import type { StepProps } from '../step/surveySteps';
import { useSurveyDispatch, useSurveyOperations, useSurveySelector } from '../step/surveyStore';
import { useStepLoad } from '../step/useStepLoad';
import { prefetchCardPictures } from './SwipeCard';
import { type Swipe, useCardDeck } from './useCardDeck';

const SWIPE_EVENTS = { left: EVENTS.menuItemSwipedLeft, right: EVENTS.menuItemSwipedRight };
const THUMB_EVENTS = { left: EVENTS.menuItemThumbsDownTapped, right: EVENTS.menuItemThumbsUpTapped };

export function useSwipperState({ nextStep }: Pick<StepProps, 'nextStep'>) {
  const dispatch = useSurveyDispatch();
  const operations = useSurveyOperations();
  const trackAnalytics = useTrackAnalytics();
  const userId = useSurveySelector((state) => selectSurveyUser(state).id);
  const { filteredItem, selectedFilteredItem } = useSurveySelector(selectSurveyState);
  const load = useStepLoad(operations.loadFilteredItems);
  const isLoaded = load.status === 'success';
  // Until the deck has loaded, the store still has the last visit's ratings, which don't count any more.
  const ratings = isLoaded ? selectedFilteredItem : [];
  const lastRating = ratings.at(-1);
  const swipedAllCards = ratings.length >= filteredItem.length;

  useEffect(() => {
    if (isLoaded) prefetchCardPictures(filteredItem);
  }, [filteredItem, isLoaded]);

  const swipeHandler = ({ direction, index, isByButton }: Swipe) => {
    const dish = filteredItem[index];
    if (!dish) return;
    const rating = generateParamForItemFeedback({
      itemId: dish.id,
      isPositive: direction === 'right',
      multiplier: getFeedbackMultiplier('filteredItems', direction),
    });
    triggerVibration();
    void trackAnalytics((isByButton ? THUMB_EVENTS : SWIPE_EVENTS)[direction], { userId });
    dispatch(operations.selectFilteredItem(rating, 'add'));
  };

  // Each rating stands for one card that is gone, so deck and ratings can't disagree.
  const deck = useCardDeck({ top: ratings.length, onSwiped: swipeHandler });

  return {
    deck,
    filteredItem,
    load,
    swipedAllCards,
    isUndoDisabled: !lastRating,
    // Without cards there is nothing to wait for.
    isNextDisabled: load.status === 'loading' || (isLoaded && !lastRating && !swipedAllCards),
    handleLikeClick: () => deck.swipe('right'),
    handleDislikeClick: () => deck.swipe('left'),
    handleSwipeBack: () => {
      if (!lastRating || deck.isMoving()) return;
      void trackAnalytics(EVENTS.menuItemUndoTapped, { userId });
      deck.bringBack(lastRating.is_positive ? 'right' : 'left');
      dispatch(operations.selectFilteredItem({}, 'undo'));
    },
    nextHandler: () => {
      if (deck.isMoving()) return;
      const body = generateParamForTrackingSteps(screenTracking.filteredItem, 'pending');
      void dispatch(operations.submitUserItemFeedback('filter', ratings));
      void dispatch(operations.patchOrPostUserSurvey({ body }));
      nextStep();
    },
  };
}
