import { useState } from 'react';

import { resetCalendarDailyView } from '@/dashboard/data/calendar/calendarActions';
import { resetWeeklyViewCalendar } from '@/dashboard/data/calendar/weeklyViewCalendarSlice';
import { VIEW_BY_CALENDAR_TYPE } from '@/dashboard/state/constants/calendarConstants';
import type { CalendarViewType, MenusViewType } from '@/dashboard/state/user/calendarView';
import { selectMenuAndCalendarViewType } from '@/dashboard/state/user/userSelectors';
import { updateViewByMenus } from '@/dashboard/state/user/userSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';

/** The calendar's current view, and the user's selection before it is applied. */
export function useViewBySelectionState() {
  const dispatch = useV3Dispatch();
  const saved = useV3Selector(selectMenuAndCalendarViewType);
  const { calendarViewType, menusViewType } = saved;
  // Drops the user's selection if the saved view changes meanwhile.
  const [choice, setChoice] = useState({ ...saved, from: saved });
  const choose = (change: Partial<typeof choice>) => setChoice({ ...choice, ...change });
  if (choice.from !== saved) choose({ ...saved, from: saved });
  const { calendarViewType: selectedViewByCalendar, menusViewType: selectedViewByMenus } = choice;

  return {
    calendarViewType,
    menusViewType,
    selectedViewByCalendar,
    selectedViewByMenus,
    isWeeklyView: selectedViewByCalendar === VIEW_BY_CALENDAR_TYPE.weekly,
    setSelectedViewByCalendar: (type: CalendarViewType) => choose({ calendarViewType: type }),
    setSelectedViewByMenus: (type: MenusViewType) => choose({ menusViewType: type }),
    handleCancel: () => choose(saved),
    handleSave: () => {
      dispatch(resetCalendarDailyView({ doNotClearDate: selectedViewByCalendar === calendarViewType }));
      dispatch(resetWeeklyViewCalendar({ doNotClearOrderTotal: true }));
      void dispatch(
        updateViewByMenus({ dash3ViewMenuBy: `${selectedViewByCalendar}_${selectedViewByMenus}` }),
      );
    },
  };
}
