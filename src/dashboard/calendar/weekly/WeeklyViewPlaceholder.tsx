import { resetCalendarDailyView } from '@/dashboard/data/calendar/calendarActions';
import { VIEW_BY_CALENDAR_TYPE } from '@/dashboard/state/constants/calendarConstants';
import { selectMenusViewType } from '@/dashboard/state/user/userSelectors';
import { updateViewByMenus } from '@/dashboard/state/user/userSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { EmptyState } from '@/ui/pages/EmptyState';

/** Placeholder for the weekly view, which this version doesn't have yet. It leads to the daily view. */
export function WeeklyViewPlaceholder() {
  const dispatch = useV3Dispatch();
  const menusViewType = useV3Selector(selectMenusViewType);
  return (
    <EmptyState
      buttonLabel="View the Day"
      illustration="schedule"
      onButtonClick={() => {
        dispatch(resetCalendarDailyView());
        void dispatch(
          updateViewByMenus({ dash3ViewMenuBy: `${VIEW_BY_CALENDAR_TYPE.daily}_${menusViewType}` }),
        );
      }}
      sentence="The weekly view is not here yet."
    />
  );
}
