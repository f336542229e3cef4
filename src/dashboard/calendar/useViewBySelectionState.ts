import { useState } from 'react';

import { resetCalendarDailyView } from '../data/calendarActions';
import { resetWeeklyViewCalendar } from '../data/weeklyViewCalendarSlice';
import { VIEW_BY_CALENDAR_TYPE } from '../state/calendarConstants';
import type { CalendarViewType, MenusViewType } from '../state/calendarView';
import { selectMenuAndCalendarViewType } from '../state/userSelectors';
import { updateViewByMenus } from '../state/userSlice';
import { useV3Dispatch, useV3Selector } from '../state/v3State';

/** How the calendar is viewed, and what the user chooses before that is applied. */
export function useViewBySelectionState() {
  const dispatch = useV3Dispatch();
  const saved = useV3Selector(selectMenuAndCalendarViewType);
  const { calendarViewType, menusViewType } = saved;
  // A choice belongs to the view that it was made from: when that changes, it is gone.
  const [choice, setChoice] = useState({ ...saved, from: saved });
  const { calendarViewType: selectedViewByCalendar, menusViewType: selectedViewByMenus } =
    choice.from === saved ? choice : saved;
  const choose = (change: Partial<typeof saved>) =>
    setChoice({
      calendarViewType: selectedViewByCalendar,
      menusViewType: selectedViewByMenus,
      ...change,
      from: saved,
    });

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
