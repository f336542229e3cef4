import { sortPure } from '@/core/values/comparators';
import type { WorkDay } from '@/dashboard/state/user/scheduleSettings';
import { type DispatchScheduleSettings, sortByDayOfWeek } from '../scheduleForm';

export interface DaysInOffice {
  dispatchScheduleSettings: DispatchScheduleSettings;
  primaryLocationId: number;
  workDays: WorkDay[];
}

type Change<Field extends keyof WorkDay> = Pick<WorkDay, Field> & { workDay: WorkDay };

export type DaysInOfficeOperations = ReturnType<typeof useDaysInOfficeSelection>;

export function useDaysInOfficeSelection({
  dispatchScheduleSettings,
  primaryLocationId,
  workDays,
}: DaysInOffice) {
  const changeDay = ({ dayOfWeek }: WorkDay, fields: Partial<WorkDay>) =>
    dispatchScheduleSettings({
      workDays: workDays.map((day) => (day.dayOfWeek === dayOfWeek ? { ...day, ...fields } : day)),
    });
  return {
    onWeekdayClick: ({ day, isSelected }: { day: number; isSelected: boolean }) => {
      const added = { dayOfWeek: day, endTime: null, locationId: primaryLocationId, startTime: null };
      dispatchScheduleSettings({
        workDays: isSelected
          ? workDays.filter(({ dayOfWeek }) => dayOfWeek !== day)
          : sortPure([...workDays, added], sortByDayOfWeek),
      });
    },
    onWorkDayLocationChange: ({ locationId, workDay }: Change<'locationId'>) =>
      changeDay(workDay, { locationId }),
    onWorkDayOfficeTimingChange: ({ endTime, startTime, workDay }: Change<'endTime' | 'startTime'>) =>
      changeDay(workDay, { endTime, startTime }),
  };
}
