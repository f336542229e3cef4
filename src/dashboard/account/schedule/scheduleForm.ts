import { deep_equals } from '@/core/values/collections';
import { sortPure } from '@/core/values/comparators';
import { MON_TO_SUN_WEEKDAY_CONVERSION_FROM_DJANGO } from '@/dashboard/state/constants/menuConstants';
import type { AssignedLocation } from '@/dashboard/state/records';
import {
  DEFAULT_WORK_DAYS,
  type ScheduleSettings,
  type WorkDay,
} from '@/dashboard/state/user/scheduleSettings';

/** Changes some fields of the form. */
export type DispatchScheduleSettings = (update: Partial<ScheduleSettings>) => void;

/** Converts the backend's weekday to a position in the week, from Monday 0 to Sunday 6. */
export const getWeekdayPosition = (dayOfWeek: number) =>
  MON_TO_SUN_WEEKDAY_CONVERSION_FROM_DJANGO[dayOfWeek] ?? 0;

export const sortByDayOfWeek = (first: WorkDay, second: WorkDay) =>
  getWeekdayPosition(first.dayOfWeek) - getWeekdayPosition(second.dayOfWeek);

export const findLocation = (locations: AssignedLocation[], id: number | null) =>
  locations.find(({ locationId }) => locationId === id);

export const getDefaultWorkDays = (locationId: number): WorkDay[] =>
  DEFAULT_WORK_DAYS.map((day) => ({ ...day, locationId }));

/**
 * Converts the stored schedule for the form. The backend may leave out an empty list, and the location of a day at the
 * primary location.
 */
export const toForm = (stored: ScheduleSettings): ScheduleSettings => ({
  ...stored,
  outOfOfficeDays: stored.outOfOfficeDays ?? [],
  workDays: sortPure(stored.workDays ?? [], sortByDayOfWeek).map((day) =>
    day.locationId || !stored.primaryLocationId ? day : { ...day, locationId: stored.primaryLocationId },
  ),
});

/** Applies an edit. Choosing the first primary location also adds Monday to Friday, unless there are days already. */
export function scheduleSettingsReducer(
  form: ScheduleSettings,
  update: Partial<ScheduleSettings>,
): ScheduleSettings {
  const edited = { ...form, ...update };
  return update.primaryLocationId && !form.primaryLocationId && edited.workDays.length === 0
    ? { ...edited, workDays: getDefaultWorkDays(update.primaryLocationId) }
    : edited;
}

/** Whether something has changed and every location in the form is still assigned to the user. */
export function canSave(
  form: ScheduleSettings,
  baseline: ScheduleSettings,
  locations: AssignedLocation[],
): boolean {
  const usedIds = [form.primaryLocationId, ...form.workDays.map(({ locationId }) => locationId)];
  return usedIds.every((id) => findLocation(locations, id)) && !deep_equals(form, baseline);
}
