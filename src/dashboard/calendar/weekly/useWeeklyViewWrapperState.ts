import { use, useEffect, useState } from 'react';

import { selectIsMyScheduleView } from '@/dashboard/common/calendarViewSelectors';
import { selectSelectedLocationFilter } from '@/dashboard/data/calendar/calendarSelectors';
import { selectWeeklyMealServices } from '@/dashboard/data/calendar/weeklyViewCalendarSelectors';
import { selectAssignedLocation, selectIsAdminOfPantrioLocation } from '@/dashboard/state/user/userSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';
import { PageScrollContext } from '../pageScroll';
import { selectWeekDays, type WeeklyDayServices } from './weekDays';

const getDates = (days: WeeklyDayServices[]) => days.map(({ day }) => day);

const getDefaultFolding = (days: WeeklyDayServices[]) => ({
  days,
  expanded: getDates(days.filter(({ isDayOutOfSchedule }) => !isDayOutOfSchedule)),
});

/** Which days are open. Every new list of days starts with all but those off the schedule. */
function useDayFolding(days: WeeklyDayServices[]) {
  const [folding, setFolding] = useState(() => getDefaultFolding(days));
  if (folding.days !== days) setFolding(getDefaultFolding(days));
  // Another partner's days can be as high together as the last one's, and stand elsewhere.
  const { reportMove } = use(PageScrollContext);
  useEffect(() => reportMove(), [folding, reportMove]);
  return {
    collapseAllDays: () => setFolding({ days, expanded: [] }),
    expandAllDays: () => setFolding({ days, expanded: getDates(days) }),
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
  const { isLoaded, isLoading } = useV3Selector(selectWeeklyMealServices);
  const selectedLocation = useV3Selector((state) =>
    selectAssignedLocation(state, selectSelectedLocationFilter(state)),
  );
  const noData = days.length === 0 || (isMyLocationsView && !selectedLocation);
  return {
    ...useDayFolding(days),
    days,
    isAdminOfPTLocation: useV3Selector(selectIsAdminOfPantrioLocation),
    /** Also after a failure, behind the blocking error: only a loaded week is an empty one. */
    isAwaited: noData && (isLoading || !isLoaded),
    isLoading,
    isMyLocationsView,
    locationName: isMyLocationsView ? selectedLocation?.locationNameToDisplay : undefined,
    noData,
  };
}
