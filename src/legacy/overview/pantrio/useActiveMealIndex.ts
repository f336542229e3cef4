import { useEffect } from 'react';

import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { loadRecentMealData } from '../../state/summary/pantrioSummaryOperations';
import { selectHasLoadFailed, selectSummaryState } from '../../state/summary/summarySelectors';
import { useShownMeal } from '../rating/useShownMeal';

/**
 * The position of the shown meal among the recent ones. It starts with the last one. A meal's data loads when it is
 * first shown.
 */
export function useActiveMealIndex() {
  const dispatch = useLegacyDispatch();
  const meals = useLegacySelector((state) => selectSummaryState(state).recentMeals.meals);
  const ids = meals?.map(({ id }) => id) ?? [];
  const totalMeals = ids.length;
  const [activeMealIndex, setActiveMealIndex] = useShownMeal(ids, totalMeals - 1);
  const entry = meals?.[activeMealIndex];
  const missingId = entry?.busy ? entry.id : undefined;
  useEffect(() => {
    if (missingId !== undefined) void dispatch(loadRecentMealData({ mealId: missingId }));
  }, [dispatch, missingId]);

  const isThereError = useLegacySelector((state) =>
    selectHasLoadFailed(
      state,
      'pantrio',
      missingId === undefined ? 'recentMeals' : `recentMeal ${missingId}`,
    ),
  );
  return {
    activeMeal: entry?.busy ? undefined : entry,
    activeMealIndex,
    isLoading: !isThereError && (meals === null || missingId !== undefined),
    isThereError,
    setActiveMealIndex,
    totalMeals,
  };
}
