/*
 * Holds the ids, labels and date ranges shared by the insights filters and tabs, and tells whether
 * a date filter looks ahead. That check goes by the option's id, never by comparing days, so a new
 * future option must have its id in the list that the check reads.
 */
import { DATE_FORMATS, getToday } from '@/core/values/dates';

/** Stands in any insights filter for "no restriction". */
export const ALL_FILTER_ID = 'all';
export const FUTURE_DATE_FILTER_ID = 'future';

/**
 * The custom options carry no `value`, unlike a `DateOption`, so the range has to be supplied
 * separately.
 */
export const CUSTOM_DATE_OPTION = { hasSubMenu: true, id: 'custom', text: 'Custom Range (Past)' } as const;
export const CUSTOM_FUTURE_DATE_OPTION = {
  hasSubMenu: true,
  id: 'customFuture',
  text: 'Custom Range (Future)',
} as const;

export interface DateRange {
  start: string;
  end: string;
}

export interface DateOption {
  id: string;
  text: string;
  value: DateRange;
}

/**
 * Both ends belong to the range, so 7 days counted from 1 May run from 2 to 8 May.
 */
function fromTomorrowFor(amount: number, unit: 'day' | 'month'): DateRange {
  const today = getToday();
  return {
    start: today.add(1, 'day').format(DATE_FORMATS.YYYYMMDD),
    end: today.add(amount, unit).format(DATE_FORMATS.YYYYMMDD),
  };
}

export const STATIC_FUTURE_DATE_FILTER_OPTIONS: readonly DateOption[] = [
  { id: 'nextWeek', text: 'Next Week', value: fromTomorrowFor(7, 'day') },
  { id: 'next3Weeks', text: 'Next 3 Weeks', value: fromTomorrowFor(21, 'day') },
  { id: 'next3Months', text: 'Next 3 Months', value: fromTomorrowFor(3, 'month') },
];

/**
 * Ids of static options are taken over automatically; the custom one has to be named because it
 * isn't among them.
 */
export const FUTURE_DATE_FILTER_OPTIONS: readonly string[] = [
  CUSTOM_FUTURE_DATE_OPTION.id,
  ...STATIC_FUTURE_DATE_FILTER_OPTIONS.map(({ id }) => id),
];

/** `FUTURE_DATE_FILTER_ID` itself names no range, so it doesn't count. */
export function isFutureDateRangeFilterActive(filters?: { date?: unknown } | null): boolean {
  // A date filter may also be missing or a plain string for a single day. Neither has an `id` to
  // look up, so both count as not future.
  const date = filters?.date;
  return (
    typeof date === 'object' &&
    date !== null &&
    'id' in date &&
    typeof date.id === 'string' &&
    FUTURE_DATE_FILTER_OPTIONS.includes(date.id)
  );
}

export const CONSUMPTION_TAB_VIEW_BY = { perPerson: 'per_person', total: 'total' } as const;
export const CONSUMPTION_CHART_TOGGLE_VIEW_BY_OPTIONS = [
  { label: 'Per Person', value: CONSUMPTION_TAB_VIEW_BY.perPerson },
  { label: 'Total', value: CONSUMPTION_TAB_VIEW_BY.total },
] as const;

export const CONSUMPTION_TABS = {
  badge: 'badge',
  consumption: 'consumption',
  data: 'data',
  headcount: 'headcount',
  issues: 'issues',
  summary: 'summary',
} as const;

/**
 * Sets its own order and wording: `data`, for example, is labelled "Item Details".
 */
export const CONSUMPTION_TAB_ITEMS = [
  { label: 'Summary', tab: CONSUMPTION_TABS.summary },
  { label: 'Headcount', tab: CONSUMPTION_TABS.headcount },
  { label: 'Consumption', tab: CONSUMPTION_TABS.consumption },
  { label: 'Issues', tab: CONSUMPTION_TABS.issues },
  { label: 'Item Details', tab: CONSUMPTION_TABS.data },
  { label: 'Badge Data', tab: CONSUMPTION_TABS.badge },
] as const;
