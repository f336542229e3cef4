import { range } from '@/core/values/collections';
import {
  DATE_FORMATS,
  formatDate,
  getAllDatesInTheRange,
  getIsoMonthStartAndEnd,
  isDateAWeekend,
  skipWeekend,
} from '@/core/values/dates';
import type { LocationUserMealServices } from '@/dashboard/data/meals/mealServicesApi';
import { SELECTED_ALL_LOCATIONS } from '@/dashboard/state/constants/calendarConstants';
import { MEAL_TYPE_SORT_ORDER } from '@/dashboard/state/constants/menuConstants';
import { getDayCardState, getDaysOfWeek, getMonday, isDayServed, summarizeDay } from '../days/weekRules';

/** Rules for the month's grid. All dates are "YYYY-MM-DD". */

export interface MonthGridDate {
  date: string;
  /** The day of the month. */
  day: number;
  /** A day of the month before or after, which fills the first or the last week. */
  isGreyedOut: boolean;
}

/** The four to six weeks, each Monday first, that cover the month of this date. */
export function getMonthGrid(anchor: string): MonthGridDate[][] {
  const { endDate, numOfWeeks, startDate } = getIsoMonthStartAndEnd(anchor);
  const month = formatDate(anchor, 'MM');
  const days = getAllDatesInTheRange({ endDate, format: DATE_FORMATS.YYYYMMDD, startDate }).map((date) => ({
    date,
    day: Number(formatDate(date, 'D')),
    isGreyedOut: formatDate(date, 'MM') !== month,
  }));
  return range(numOfWeeks).map((week) => days.slice(week * 7, week * 7 + 7));
}

export interface MealTypeDot {
  /** The meal type. */
  key: string;
  hasOrder: boolean;
}

export interface DotList {
  dayOffSchedule: boolean;
  noService: boolean;
  dots: MealTypeDot[];
}

export interface MonthServices {
  isMyScheduleView: boolean;
  locations: number[];
  mealServiceData: LocationUserMealServices;
}

export function getMealServiceDotList({
  date,
  isMyScheduleView,
  locations,
  mealServiceData,
}: MonthServices & { date: string }): DotList {
  const record = mealServiceData[date] ?? {};
  const view = isMyScheduleView ? null : { locationIds: locations, selectedLocation: SELECTED_ALL_LOCATIONS };
  const day = getDayCardState(summarizeDay(record, view));
  const offered = [...day.availableMealTypes, ...locations.flatMap((id) => record[id] ?? [])];
  return {
    dayOffSchedule: day.dayOffSchedule,
    noService: day.hasNoService,
    dots: MEAL_TYPE_SORT_ORDER.filter((mealType) => offered.includes(mealType)).map((key) => ({
      key,
      hasOrder: day.orderedMealTypes.some(({ mealType }) => mealType === key),
    })),
  };
}

/** Whether a weekday, a number of `WEEKDAY_INDEX`, is without meals in all weeks of the anchor's month. */
export function isWeekdayWithoutService(
  anchor: string,
  specificDay: number,
  { isMyScheduleView, mealServiceData }: MonthServices,
): boolean {
  const days = { ...getIsoMonthStartAndEnd(anchor), format: DATE_FORMATS.YYYYMMDD, specificDay };
  return !getAllDatesInTheRange(days).some((date) => isDayServed(mealServiceData[date], isMyScheduleView));
}

/** Where "Today" leads: at a weekend that is known to have no meals, to the next Monday. */
export function getDayForToday(
  today: string,
  isMyScheduleView: boolean,
  loaded: LocationUserMealServices[],
): string {
  if (!isDateAWeekend(today)) return today;
  const weekend = getDaysOfWeek(getMonday(today)).slice(5);
  const known = loaded.filter((days) => weekend.every((date) => date in days));
  const isServed = known.some((days) => weekend.some((date) => isDayServed(days[date], isMyScheduleView)));
  return known.length > 0 && !isServed ? skipWeekend(today) : today;
}
