import { getCalendarViewTypeAndMenusViewType } from './calendarView';

test.each([
  ['weekly_locations', 'weekly', 'locations'],
  ['daily_schedule', 'daily', 'schedule'],
  [undefined, 'daily', 'schedule'],
])('the saved view "%s"', (savedView, calendarViewType, menusViewType) => {
  expect(getCalendarViewTypeAndMenusViewType(savedView)).toEqual({ calendarViewType, menusViewType });
});
