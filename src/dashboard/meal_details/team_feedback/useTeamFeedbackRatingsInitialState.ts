import { createSelector } from '@reduxjs/toolkit';
import { useEffect, useRef } from 'react';

import { deep_equals } from '@/core/values/collections';
import { loadTeamRatingsAndComments } from '@/dashboard/data/meal_details/mealDetailsLoading';
import {
  selectMealDetails,
  selectMealDetailsMealServicesDetails,
  selectMealDetailTeamRatingsAndComments,
} from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { useV3Dispatch, useV3Selector, type V3State } from '@/dashboard/state/v3State';
import { useReload } from '@/ui/pages/useReload';

const RELOAD_WAIT_MS = 1500;

/**
 * The user's own thumbs, comments and hearts. Scores are left out: they arrive with the refresh that follows each
 * rating, and would load the feedback a second time.
 */
const selectRatedContent = createSelector(
  [
    (state: V3State) => selectMealDetailsMealServicesDetails(state)?.items,
    (state: V3State) => selectMealDetailsMealServicesDetails(state)?.mealIds,
  ],
  (items = {}, mealIds = []) => {
    const opinions = Object.values(items).flatMap((dishes) =>
      dishes.map(({ isFavorite, userItemFeedback: own }) => [
        isFavorite,
        own?.id ? [own.id, own.isPositive, own.userFeedbackComment || null] : null,
      ]),
    );
    return mealIds.length > 0 ? { mealIds, opinions } : null;
  },
);

/** Loads the colleagues' feedback at once, and again when the user's own ratings have stopped changing. */
export function useTeamFeedbackRatingsInitialState() {
  const dispatch = useV3Dispatch();
  // Compared by content: every new order total replaces the service with an equal copy.
  const content = useV3Selector(selectRatedContent, deep_equals);
  const hasMounted = useRef(false);
  useEffect(() => {
    const isFirstCall = !hasMounted.current;
    hasMounted.current = true;
    if (!content) return undefined;
    const load = () => void dispatch(loadTeamRatingsAndComments());
    if (isFirstCall) return load();
    const wait = setTimeout(load, RELOAD_WAIT_MS);
    return () => clearTimeout(wait);
  }, [content, dispatch]);

  const { error, isLoading, isModalVisible } = useV3Selector(selectMealDetailTeamRatingsAndComments);
  useReload(error !== null, () => dispatch(loadTeamRatingsAndComments()));
  const wasAsked = useV3Selector((state) => selectMealDetails(state).loadIds.teamRatings !== undefined);
  return { isLoading: isLoading || (content !== null && !wasAsked), isModalVisible };
}
