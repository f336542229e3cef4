import { VIEW_BY_CALENDAR_TYPE, VIEW_BY_MENU_TYPE } from '../constants/calendarConstants';

export type CalendarViewType = keyof typeof VIEW_BY_CALENDAR_TYPE;
export type MenusViewType = keyof typeof VIEW_BY_MENU_TYPE;

export interface CalendarAndMenusViewType {
  calendarViewType: CalendarViewType;
  menusViewType: MenusViewType;
}

/** Splits a saved view, such as "weekly_locations", into its two types. */
export function getCalendarViewTypeAndMenusViewType(savedView?: string | null): CalendarAndMenusViewType {
  const [calendarPart, menusPart] = (savedView ?? '').split('_');
  return {
    calendarViewType:
      calendarPart === VIEW_BY_CALENDAR_TYPE.weekly
        ? VIEW_BY_CALENDAR_TYPE.weekly
        : VIEW_BY_CALENDAR_TYPE.daily,
    menusViewType:
      menusPart === VIEW_BY_MENU_TYPE.locations ? VIEW_BY_MENU_TYPE.locations : VIEW_BY_MENU_TYPE.schedule,
  };
}

/** Links use two names for the locations view. @public */
export function getMenusViewTypeFromQuery({ viewType }: { viewType?: string | null }): MenusViewType {
  return viewType === 'myLocations' || viewType === VIEW_BY_MENU_TYPE.locations
    ? VIEW_BY_MENU_TYPE.locations
    : VIEW_BY_MENU_TYPE.schedule;
}

/** @public */
export function isCalendarViewTypeWeekly({
  calendarViewType,
}: {
  calendarViewType?: CalendarViewType;
}): boolean {
  return calendarViewType === VIEW_BY_CALENDAR_TYPE.weekly;
}
