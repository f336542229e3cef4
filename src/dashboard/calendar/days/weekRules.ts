import { isNotEmpty } from '@/core/values/collections';
import { DATE_FORMATS, getAllDatesInTheRange, getWeekRange } from '@/core/values/dates';
import { hasAnyMeal } from '@/dashboard/common/calendarViewSelectors';
import type { DayMealServices } from '@/dashboard/data/meals/mealServicesApi';
import { SELECTED_ALL_LOCATIONS } from '@/dashboard/state/constants/calendarConstants';
import { MEAL_TYPES } from '@/dashboard/state/constants/menuConstants';

/** Rules for the strip of days. All dates are "YYYY-MM-DD". */

export const getMonday = (date: string): string => getWeekRange(date).startDate;

export const getDaysOfWeek = (monday: string): string[] =>
  getAllDatesInTheRange({ ...getWeekRange(monday), format: DATE_FORMATS.YYYYMMDD });

/** Whether a Saturday or Sunday gets a card. */
export function isDayServed(day: DayMealServices | undefined, isMyScheduleView: boolean): boolean {
  if (!day) return false;
  return isMyScheduleView
    ? isNotEmpty(day.scheduled_location) || isNotEmpty(day.primary_location)
    : hasAnyMeal(day);
}

interface OrderedMeal {
  mealType: string;
}

interface ScheduleDaySummary {
  dayOnSchedule?: boolean;
  primaryLocation: string[];
  scheduledLocation: string[];
  userMealTypes: OrderedMeal[];
}

interface LocationsDaySummary {
  allLocationMealTypes: string[];
  selectedLocationMealTypes: string[];
  userMealTypes: OrderedMeal[];
}

export type DayServiceSummary = LocationsDaySummary | ScheduleDaySummary;

/** The schedule's view has no location selection. */
export type StripView = { locationIds: number[]; selectedLocation: number | string | null } | null;

export function summarizeDay(day: DayMealServices, view: StripView): DayServiceSummary {
  const userMealTypes = (day.user ?? []).map(({ meal_type }) => ({ mealType: meal_type }));
  if (!view) {
    return {
      dayOnSchedule: day.day_on_schedule,
      primaryLocation: day.primary_location ?? [],
      scheduledLocation: day.scheduled_location ?? [],
      userMealTypes,
    };
  }
  const servedAt = (ids: number[]) => [...new Set(ids.flatMap((id) => day[id] ?? []))];
  const isSelected = (id: number) =>
    view.selectedLocation === SELECTED_ALL_LOCATIONS || view.selectedLocation === id;
  return {
    allLocationMealTypes: servedAt(view.locationIds),
    selectedLocationMealTypes: servedAt(view.locationIds.filter(isSelected)),
    userMealTypes,
  };
}

/** On an office day the meals at the scheduled office count, on any other day those at the primary location. */
function doesLocationOrScheduleHaveNoService(summary: DayServiceSummary): boolean {
  if ('selectedLocationMealTypes' in summary) return summary.selectedLocationMealTypes.length === 0;
  const { dayOnSchedule, primaryLocation, scheduledLocation, userMealTypes } = summary;
  const served = dayOnSchedule === false ? primaryLocation : scheduledLocation;
  return served.length === 0 && userMealTypes.length === 0;
}

export interface DayCardState {
  availableMealTypes: string[];
  orderedMealTypes: OrderedMeal[];
  dayOffSchedule: boolean;
  hasNoService: boolean;
}

const unknownDay: DayCardState = {
  availableMealTypes: [],
  orderedMealTypes: [],
  dayOffSchedule: false,
  hasNoService: false,
};

/** Without a summary nothing is known of the day, so its card stays empty. */
export function getDayCardState(summary: DayServiceSummary | undefined): DayCardState {
  if (!summary) return unknownDay;
  const { userMealTypes } = summary;
  const offered =
    'allLocationMealTypes' in summary
      ? summary.allLocationMealTypes
      : [
          ...summary.scheduledLocation,
          ...summary.primaryLocation,
          ...userMealTypes.map(({ mealType }) => mealType),
        ];
  return {
    availableMealTypes: Object.values(MEAL_TYPES).filter((mealType) => offered.includes(mealType)),
    orderedMealTypes: userMealTypes,
    dayOffSchedule: 'dayOnSchedule' in summary && summary.dayOnSchedule === false,
    hasNoService: doesLocationOrScheduleHaveNoService(summary),
  };
}
