import { use, useEffect, useState } from 'react';

import { selectIsMyScheduleView } from '@/dashboard/common/calendarViewSelectors';
import { PageScrollContext } from '@/dashboard/common/pageScroll';
import { selectCalendarFilter } from '@/dashboard/data/calendar/calendarSelectors';
import { selectWeeklyMealServices } from '@/dashboard/data/calendar/weeklyViewCalendarSelectors';
import { selectAssignedLocation, selectIsAdminOfPantrioLocation } from '@/dashboard/state/user/userSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';
import { selectWeekDays, type WeeklyDayServices } from './weekDays';

const getDates = (days: WeeklyDayServices[]) => days.map(({ day }) => day);

const getDefaultFolding = (list: string, days: WeeklyDayServices[]) => ({
  expanded: getDates(days.filter(({ isDayOutOfSchedule }) => !isDayOutOfSchedule)),
  list,
});

/**
 * Which days are unfolded: at first all but those outside the schedule. The folding is kept until `list` changes, which
 * names the listed days.
 */
function useDayFolding(days: WeeklyDayServices[], list: string) {
  const [folding, setFolding] = useState(() => getDefaultFolding(list, days));
  if (folding.list !== list) setFolding(getDefaultFolding(list, days));
  // Another quick filter can move the days without a change of the page's height, so nothing else reports this.
  const { reportMove } = use(PageScrollContext);
  useEffect(() => reportMove(), [days, folding, reportMove]);
  return {
    collapseAllDays: () => setFolding({ expanded: [], list }),
    expandAllDays: () => setFolding({ expanded: getDates(days), list }),
    expandedDays: folding.expanded,
    toggleDayExpand: (day: string) =>
      setFolding(({ expanded, ...last }) => ({
        ...last,
        expanded: expanded.includes(day) ? expanded.filter((other) => other !== day) : [...expanded, day],
      })),
  };
}

export function useWeeklyViewWrapperState() {
  const days = useV3Selector(selectWeekDays);
  const isMyLocationsView = !useV3Selector(selectIsMyScheduleView);
  const { isIncomplete, isLoaded, isLoading } = useV3Selector(selectWeeklyMealServices);
  const { quickFilter, selectedLocation: locationId } = useV3Selector(selectCalendarFilter);
  const selectedLocation = useV3Selector((state) => selectAssignedLocation(state, locationId));
  const noData = days.length === 0 || (isMyLocationsView && !selectedLocation);
  const places = days.map(({ day, isDayOutOfSchedule }) => [day, isDayOutOfSchedule]);
  return {
    ...useDayFolding(days, JSON.stringify([isMyLocationsView && locationId, quickFilter, places])),
    days,
    isAdminOfPTLocation: useV3Selector(selectIsAdminOfPantrioLocation),
    /** Also true after a failed load, behind the blocking error: a week counts as empty only once it has loaded. */
    isAwaited: noData && (isLoading || !isLoaded),
    isIncomplete,
    isLoading,
    isMyLocationsView,
    locationName: isMyLocationsView ? selectedLocation?.locationNameToDisplay : undefined,
    noData,
  };
}
