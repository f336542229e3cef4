/*
 * Translates the dashboard's filters into the query string of the consumption endpoints. Filters
 * that mean "all" are removed first, the remaining ones are laid out under each backend name they
 * may go by, and the allowed keys then select what is sent. Two helpers for the charts pick a
 * field name and a count of missing meals.
 */
import { ALL_FILTER_ID, isFutureDateRangeFilterActive, type DateRange } from './insightsConstants';
import { pickParams, withAllLocations, writeQuery, type QueryParams } from './insightsRequests';

type Id = number | string;

/** Each field may hold "all" or be missing: no restriction. */
export interface ConsumptionFilters {
  company?: Id | Id[];
  location?: Id | Id[];
  /** A range, or a single day. */
  date?: (Partial<DateRange> & { id?: string }) | string;
  daysOfWeek?: Id[] | string;
  issues?: string[] | string;
  issue?: string[] | string;
  itemCategories?: string[] | string;
  mealId?: Id;
  mealType?: string[] | string;
  productType?: string[] | string;
  showNonOssMeals?: boolean;
  view_by?: string;
  cps?: Id[] | string;
  cuisine?: Id[] | string;
  locationId?: Id;
}

/**
 * A list counts as "all" only if that is its sole entry.
 */
const isAll = (value: unknown) =>
  value === ALL_FILTER_ID || (Array.isArray(value) && value.length === 1 && value[0] === ALL_FILTER_ID);

/**
 * An empty list becomes an empty string here, which `writeQuery` still writes, as in `issues=`.
 * `joinIfAny` turns it into undefined, so the parameter disappears.
 */
const join = (list?: readonly Id[] | string) => (typeof list === 'object' ? list.join(',') : list);
const joinIfAny = (list?: readonly Id[] | string) => join(list) || undefined;

export function getApiQueryParamsFromFilters(
  filters: ConsumptionFilters,
  allowedKeys: readonly string[] = [],
  showAllLocations = false,
): string {
  const active: ConsumptionFilters = Object.fromEntries(
    Object.entries(filters).filter(([, value]) => !isAll(value)),
  );
  const isFuture = isFutureDateRangeFilterActive(active);
  const range = typeof active.date === 'object' ? active.date : undefined;
  // Companies and locations stay lists, which gives `company_ids=3&company_ids=4`, whereas joined
  // lists become one parameter such as `meal_types=lunch%2Cdinner`.
  const params: QueryParams = {
    company_ids: active.company,
    location_ids: active.location,
    start_date: range?.start,
    end_date: range?.end,
    days_of_week: join(active.daysOfWeek),
    issues: join(active.issues),
    consumption_issues: join(active.issues),
    issue: joinIfAny(active.issue),
    item_category: join(active.itemCategories),
    meal_id: active.mealId,
    meal_type: join(active.mealType),
    meal_types: join(active.mealType),
    product_type: join(active.productType),
    view_by: active.view_by,
    show_non_oss_meals: isFuture ? undefined : active.showNonOssMeals,
    vendor_ids: joinIfAny(active.cps),
    cuisine_ids: joinIfAny(active.cuisine),
    location_id: active.locationId || undefined,
    date: typeof active.date === 'string' ? active.date || undefined : undefined,
  };
  // Added after the picking, so endpoints needn't list it among their keys. Without allowed keys
  // it isn't sent.
  const future = isFuture && allowedKeys.length > 0 ? '1' : undefined;
  return withAllLocations(writeQuery({ ...pickParams(params, allowedKeys), future }), showAllLocations);
}

export const getConsumptionIssueKey = (issueKey: string, isPercentage: boolean) =>
  `${issueKey}${isPercentage ? 'Pct' : 'Count'}`;

export function getMissingMealsCountForConsumptionVarianceChart({
  isTotal,
  missingBadged,
  missingConsumed,
  missingCounted,
  toggleView,
}: {
  isTotal?: boolean;
  missingBadged: number;
  missingConsumed: number;
  missingCounted: number;
  toggleView: 'badged' | 'consumed' | 'counted';
}): number {
  // The total ignores the toggle.
  if (isTotal) return missingConsumed;
  return toggleView === 'counted' ? missingCounted : missingBadged;
}
