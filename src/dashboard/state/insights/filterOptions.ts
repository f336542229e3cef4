/*
 * Builds the choices offered by the insights filters, and a few display texts. Date options are
 * worked out from today's date on each call and hold their first and last day as text. The lists
 * for locations, products and vendors begin with the shared "All" entry, whose id the consumption
 * query treats as no restriction.
 */
import { PRODUCT_CONTEXT } from '@/core/enums';
import { byText } from '@/core/values/comparators';
import { DATE_FORMATS, getMonthYearFromDate, getToday, type DateValue } from '@/core/values/dates';
import { cents_to_dollars_display } from '@/core/values/money';
import { ALL_FILTER_ID, FUTURE_DATE_FILTER_ID, type DateOption, type DateRange } from './insightsConstants';

export const DATE_RANGE_LABELS = {
  today: 'Today',
  yesterday: 'Yesterday',
  currentWeek: 'Current Week',
  pastWeek: 'Past Week',
  currentMonth: 'Current Month',
  pastMonth: 'Past Month',
} as const;

const days = (start: DateValue, end: DateValue) => ({
  start: start.format(DATE_FORMATS.YYYYMMDD),
  end: end.format(DATE_FORMATS.YYYYMMDD),
});

/** From the first day of one month to the last day of another. */
const months = (first: DateValue, last: DateValue) => ({
  start: getMonthYearFromDate(first).startDate,
  end: getMonthYearFromDate(last).endDate,
});

export function getStaticDateFilterOptions(): DateOption[] {
  // The same date is shifted several times below, which relies on `subtract` and `add` returning
  // new dates and leaving `today` as it is.
  const today = getToday();
  const lastMonth = today.subtract(1, 'month');
  // Goes back to the first month of the quarter, with months counted from 1: in May, (5 - 1) % 3 =
  // 1 month back gives April, and adding 2 gives June. The day of the month doesn't matter, since
  // `months` widens the result to whole months.
  const quarter = today.subtract((getMonthYearFromDate(today).month - 1) % 3, 'month');
  return [
    { id: 'currentMonth', text: 'Current Month', value: months(today, today) },
    { id: 'pastMonth', text: 'Last Month', value: months(lastMonth, lastMonth) },
    { id: 'currentQuarter', text: 'Current Quarter', value: months(quarter, quarter.add(2, 'month')) },
    {
      id: 'pastQuarter',
      text: 'Last Quarter',
      value: months(quarter.subtract(3, 'month'), quarter.subtract(1, 'month')),
    },
    { id: 'last6Months', text: 'Last 6 Months', value: days(today.subtract(6, 'month'), today) },
    { id: 'lastYear', text: 'Last 12 Months', value: days(today.subtract(12, 'month'), today) },
  ];
}

/** The weeks of kiosk ratings begin on Sunday. */
export function getStaticKioskRatingsDateFilterOptions(): DateOption[] {
  const today = getToday();
  const yesterday = today.subtract(1, 'day');
  // `day()` is 0 on Sunday, so this goes back to the latest Sunday, or stays on today if it is
  // one. On Friday 31 May 2024 it goes back 5 days to 26 May, and the past week runs from 19 to 25
  // May.
  const sunday = today.subtract(today.day(), 'day');
  const lastMonth = today.subtract(1, 'month');
  // The id is also the key of the label, so an option without an entry in `DATE_RANGE_LABELS`
  // doesn't compile.
  const option = (id: keyof typeof DATE_RANGE_LABELS, value: DateRange) => ({
    id,
    text: DATE_RANGE_LABELS[id],
    value,
  });
  return [
    option('today', days(today, today)),
    option('yesterday', days(yesterday, yesterday)),
    option('currentWeek', days(sunday, sunday.add(6, 'day'))),
    option('pastWeek', days(sunday.subtract(7, 'day'), sunday.subtract(1, 'day'))),
    option('currentMonth', months(today, today)),
    option('pastMonth', months(lastMonth, lastMonth)),
  ];
}

/**
 * This range starts today, while the static future options start tomorrow.
 */
export function getFutureDateFilterOption(): DateOption {
  const today = getToday();
  return { id: FUTURE_DATE_FILTER_ID, text: 'Next 3 Months', value: days(today, today.add(3, 'month')) };
}

interface FilterOption {
  id: number | string;
  text: string;
  disabled?: boolean;
}

const ALL_OPTION: FilterOption = { id: ALL_FILTER_ID, text: 'All' };

/**
 * `showAll` overrides `include`. Without locations the result is just the "All" entry.
 */
export function getLocationFilterOptions<Location extends { id: number; name: string }>(
  locations: readonly Location[] = [],
  include: (location: Location) => boolean = () => true,
  showAll = false,
): FilterOption[] {
  const options = locations
    .filter((location) => showAll || include(location))
    .map(({ id, name }) => ({ id, text: name }));
  // "All" is put in front after sorting, so it stays first whatever the names are. The sort works
  // on the array made by `map`, not on the caller's list.
  return [ALL_OPTION, ...options.sort(byText)];
}

/**
 * A product that no location offers is disabled rather than left out, unless `enableAll` is set.
 */
export function getProductFilterOptions(
  locations: readonly { isCateringLocation?: boolean; isPantrioLocation?: boolean }[],
  enableAll: boolean,
): FilterOption[] {
  const hasCatering = locations.some(({ isCateringLocation }) => isCateringLocation);
  const hasPantrio = locations.some(({ isPantrioLocation }) => isPantrioLocation);
  return [
    ALL_OPTION,
    { id: PRODUCT_CONTEXT.catering, text: 'Catering', disabled: !enableAll && !hasCatering },
    { id: PRODUCT_CONTEXT.pantrio, text: 'Pantrio', disabled: !enableAll && !hasPantrio },
  ];
}

/**
 * Each vendor appears once, in the order of its first row. The name doubles as the id, so vendors
 * with the same name share one option.
 */
export function getCpNameFilterOptions(rows: readonly { vendorName: string }[]): FilterOption[] {
  const names = new Set(rows.map(({ vendorName }) => vendorName));
  return [ALL_OPTION, ...Array.from(names, (name) => ({ id: name, text: name }))];
}

const PORTION_TIER_TEXTS: Partial<Record<string, string>> = {
  petite: 'Petite',
  light: 'Light',
  standard: 'Standard',
  hearty: 'Hearty',
};
const PRICING_TIER_TEXTS: Partial<Record<string, string>> = {
  budget: 'Budget',
  essential: 'Essential',
  elite: 'Elite',
};

/**
 * An unknown tier gives null, which leaves the fallback to the caller.
 */
export const getPortionTierText = (tier: string) => PORTION_TIER_TEXTS[tier] ?? null;
export const getPricingTierText = (tier: string) => PRICING_TIER_TEXTS[tier] ?? null;

/** As used in the markup of the chart's legend. */
export function totalSpendLegendLabelFormatter(point: {
  name: string;
  /**
   * In cents, like `perPersonSpend`.
   */
  y: number;
  custom: { perPersonSpend: number };
}): string {
  return [
    `<span style="font-size: 16px; font-weight: 500">${point.name}</span>`,
    cents_to_dollars_display(point.y),
    `${cents_to_dollars_display(point.custom.perPersonSpend)} / person`,
  ].join('<br/>');
}
