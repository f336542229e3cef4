import { useEffect } from 'react';

import { selectIsCalendarWeekly, selectIsDayLoading } from '@/dashboard/common/calendarViewSelectors';
import type { DishPage } from '@/dashboard/common/dishPage';
import { useCalendarContentState } from '@/dashboard/common/useCalendarState';
import { useIsMealDetailsPage, usePageSelector } from '@/dashboard/common/usePageContext';
import { useTrackAnalytics } from '@/dashboard/common/useTrackAnalytics';
import { selectWeeklyMealServices } from '@/dashboard/data/calendar/weeklyViewCalendarSelectors';
import { setMealDetailsFilter } from '@/dashboard/data/meal_details/mealDetailsSlice';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';
import { ALL_TEXT } from '@/dashboard/state/constants/menuConstants';
import type { QuickFilter } from '@/dashboard/state/rules/quickFilter';
import { setCalendarFilter } from '@/dashboard/state/user/calendarActions';
import { useV3Dispatch, type V3State } from '@/dashboard/state/v3State';
import { noteChangeUnderFinger } from '@/ui/doubleTaps';
import { selectDayOptions, selectMealDetailsOptions, selectWeekOptions } from './quickFilterOptions';

function selectOptions(state: V3State, page: DishPage) {
  if (page.isMealDetails) return selectMealDetailsOptions(state);
  return selectIsCalendarWeekly(state) ? selectWeekOptions(state) : selectDayOptions(state);
}

/** A week keeps its pills while it is reloaded. */
function selectIsLoading(state: V3State, page: DishPage): boolean {
  if (page.isMealDetails) return false;
  if (!selectIsCalendarWeekly(state)) return selectIsDayLoading(state);
  return selectWeeklyMealServices(state).isLoading && selectWeekOptions(state).filterOptions.length === 0;
}

const chooseFilter = (filter: QuickFilter, isMealDetails: boolean) =>
  isMealDetails ? setMealDetailsFilter(['quickFilter', filter]) : setCalendarFilter(['quickFilter', filter]);

/** The pills for what the page shows: a day, a week, or the one service of the meal details. */
export function useCpAndCuisineFiltersState() {
  const dispatch = useV3Dispatch();
  const track = useTrackAnalytics();
  const isMealDetails = useIsMealDetailsPage();
  const { shouldShowNoDefaultScheduleConfigured } = useCalendarContentState();
  const { filterOptions, hasMenus, shouldShowAllOption } = usePageSelector(selectOptions);
  const isLoading = usePageSelector(selectIsLoading);
  const selectedQuickFilter = usePageSelector((state, page) => page.selectFilters(state).quickFilter);

  const { type, value } = selectedQuickFilter;
  const isOffered =
    shouldShowAllOption && filterOptions.some((option) => option.type === type && option.value === value);
  const isLost = type !== null && !isLoading && hasMenus && !isOffered;
  // Another office or a reload may bring other menus. Remove a filter that they don't offer, because without its pill or
  // "All" the user couldn't switch it off.
  useEffect(() => {
    if (isLost) dispatch(chooseFilter({ type: null, value: ALL_TEXT }, isMealDetails));
  }, [dispatch, isLost, isMealDetails]);

  const dispatchFilter = (filter: QuickFilter) => {
    noteChangeUnderFinger();
    if (isMealDetails)
      void track(V3_TRACKING_EVENTS.mealDetails.clickQuickFilters, { filter_category: filter.type ?? 'all' });
    dispatch(chooseFilter(filter, isMealDetails));
  };
  // A calendar that asks for a schedule first loads nothing, so its placeholder would never end.
  const isShown = isMealDetails
    ? shouldShowAllOption
    : !shouldShowNoDefaultScheduleConfigured && (isLoading || filterOptions.length > 1);
  return {
    disableFilter: !shouldShowAllOption,
    dispatchFilter,
    filterOptions,
    isLoading,
    isShown,
    selectedQuickFilter,
  };
}
