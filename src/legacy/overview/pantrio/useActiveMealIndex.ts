import { useEffect } from 'react';

import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { loadRecentMealData } from '../../state/summary/pantrioSummaryOperations';
import { selectHasLoadFailed, selectSummaryState } from '../../state/summary/summarySelectors';
import { useShownMeal } from '../rating/useShownMeal';

/**
 * The position of the shown meal among the recent ones. It starts with the last one. A meal's data loads when it is
 * first shown, and that of a new meal before it takes another one's place.
 */
export function useActiveMealIndex() {
  const dispatch = useLegacyDispatch();
  const meals = useLegacySelector((state) => selectSummaryState(state).recentMeals.meals);
  const ids = meals?.map(({ id }) => id) ?? [];
  const totalMeals = ids.length;
  const lastLoaded = meals?.findLastIndex(({ busy }) => !busy) ?? -1;
  const [activeMealIndex, setActiveMealIndex] = useShownMeal(
    ids,
    lastLoaded === -1 ? totalMeals - 1 : lastLoaded,
  );
  const entry = meals?.[activeMealIndex];
  const missingId = [entry, meals?.at(-1)].find((meal) => meal?.busy)?.id;
  useEffect(() => {
    if (missingId !== undefined) void dispatch(loadRecentMealData({ mealId: missingId }));
  }, [dispatch, missingId]);

  const isThereError = useLegacySelector((state) =>
    selectHasLoadFailed(state, 'pantrio', entry?.busy ? `recentMeal ${entry.id}` : 'recentMeals'),
  );
  return {
    activeMeal: entry?.busy ? undefined : entry,
    activeMealIndex,
    isLoading: !isThereError && (meals === null || entry?.busy === true),
    isThereError,
    setActiveMealIndex,
    totalMeals,
  };
}
