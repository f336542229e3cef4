import { useEffect } from 'react';

import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { loadRecentMealData } from '../../state/summary/pantrioSummaryOperations';
import type { RecentMealEntry } from '../../state/summary/pantrioSummarySlice';
import { selectHasLoadFailed, selectSummaryState } from '../../state/summary/summarySelectors';
import { useShownMeal } from '../rating/useShownMeal';

function useMissingMeal(meal: RecentMealEntry | undefined): void {
  const dispatch = useLegacyDispatch();
  const missingId = meal?.busy ? meal.id : undefined;
  useEffect(() => {
    if (missingId !== undefined) void dispatch(loadRecentMealData({ mealId: missingId }));
  }, [dispatch, missingId]);
}

/**
 * The recent meal that the card shows, at first the last one. A meal is loaded when it is first shown. A new one is loaded
 * before it takes the place of another.
 */
export function useActiveMealIndex() {
  const { loadedOn, meals } = useLegacySelector((state) => selectSummaryState(state).recentMeals);
  const ids = meals?.map(({ id }) => id) ?? [];
  const totalMeals = ids.length;
  const newest = meals?.at(-1);
  const [activeMealIndex, setActiveMealIndex] = useShownMeal(
    ids,
    totalMeals - 1,
    newest?.busy ? undefined : loadedOn,
  );
  const entry = meals?.[activeMealIndex];
  useMissingMeal(entry);
  useMissingMeal(newest === entry ? undefined : newest);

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
