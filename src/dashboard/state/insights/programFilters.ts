/*
 * Translates the insights filters to and from query strings. Going out, values of "all" are
 * dropped, the rest get the names the API uses, and each caller's list of keys decides which are
 * sent. Coming back, a missing parameter becomes "all" again. The print links reuse the outgoing
 * half and add sorting, the kiosk flag and the company.
 */
import { snakeToCamel } from '@/core/values/keyCase';
import {
  ALL_FILTER_ID,
  CUSTOM_DATE_OPTION,
  FUTURE_DATE_FILTER_ID,
  isFutureDateRangeFilterActive,
  type DateRange,
} from './insightsConstants';
import { pickParams, withAllLocations, writeQuery, type QueryParams } from './insightsRequests';

type Id = number | string;

/** Each field but `date` and `kioskOnly` may hold "all": no restriction. */
export interface InsightsFilters {
  company?: Id | Id[];
  date?: Partial<DateRange> & { id: string };
  location?: Id;
  mealId?: Id;
  mealType?: string | string[];
  product?: string;
  scheduleType?: string;
  kioskOnly?: boolean;
}

/**
 * Joins several meal types with commas and leaves out "all": `['all', 'lunch', 'dinner']` gives
 * 'lunch,dinner'. `['all']` leaves an empty text, which becomes undefined, meaning no restriction.
 */
function formatMealTypes(mealType: InsightsFilters['mealType']): string | undefined {
  if (typeof mealType !== 'object') return mealType;
  return mealType.filter((type) => type !== ALL_FILTER_ID).join(',') || undefined;
}

export function getApiQueryParamsFromFilters(
  filters: InsightsFilters,
  keys: readonly string[] = [],
  showAllLocations = false,
): string {
  // Compares whole values, so an "all" inside an array survives this step; for meal types
  // `formatMealTypes` removes it.
  const active: InsightsFilters = Object.fromEntries(
    Object.entries(filters).filter(([, value]) => value !== ALL_FILTER_ID),
  );
  const params: QueryParams = {
    address_id: active.location,
    company_ids: active.company || undefined,
    end: active.date?.end,
    meal_id: active.mealId,
    meal_type: formatMealTypes(active.mealType),
    product_type: active.product,
    schedule_type: active.scheduleType,
    start: active.date?.start,
  };
  // Added after the keys are picked, so a caller's list can't drop it.
  const future = isFutureDateRangeFilterActive(filters) ? '1' : undefined;
  return withAllLocations(writeQuery({ ...pickParams(params, keys), future }), showAllLocations);
}

interface FilterQuery {
  addressId?: string;
  company?: string;
  end?: string;
  future?: string;
  kioskOnly?: string;
  mealType?: string;
  productType?: string;
  scheduleType?: string;
  start?: string;
}

/** Reads the filters back from the address of a page. */
export function getFiltersFromQueryParams(query: Record<string, string | undefined>): InsightsFilters {
  const given = snakeToCamel<FilterQuery>(query);
  // Values from an address are texts, so company 3 comes back as '3'. Any non-empty `future`
  // selects the future range; otherwise the dates count as a custom range.
  return {
    company: given.company ?? ALL_FILTER_ID,
    date: {
      id: given.future ? FUTURE_DATE_FILTER_ID : CUSTOM_DATE_OPTION.id,
      start: given.start,
      end: given.end,
    },
    location: given.addressId ?? ALL_FILTER_ID,
    mealType: given.mealType ?? ALL_FILTER_ID,
    product: given.productType ?? ALL_FILTER_ID,
    scheduleType: given.scheduleType ?? ALL_FILTER_ID,
    kioskOnly: !!given.kioskOnly,
  };
}

/**
 * Leaves out `company_ids`, because the links carry the company in a separate `company` parameter,
 * the name that `getFiltersFromQueryParams` reads.
 */
const PRINT_KEYS = ['address_id', 'end', 'meal_type', 'product_type', 'schedule_type', 'start'];
const PRINT_PATH = '/v3-dashboard/insights/print?';

interface SelectedCompany {
  companyId: number;
}

/**
 * Brings its own `&`, so it must follow another part of the query.
 */
const companyPart = (company?: SelectedCompany | null) => (company ? `&company=${company.companyId}` : '');

export function getPrintLink({
  filters,
  isOvUser = false,
  menuDetailsSortState: { sortState },
  selectedCompany,
}: {
  filters: InsightsFilters;
  isOvUser?: boolean;
  menuDetailsSortState: { sortState: { columnKey?: string; sortDirection?: string | null } };
  selectedCompany?: SelectedCompany | null;
}): string {
  const { columnKey, sortDirection } = sortState;
  // Without a direction the table isn't sorted, so the column is left out as well.
  const sorting = sortDirection ? { sortColumn: columnKey, sortDirection } : {};
  const query = getApiQueryParamsFromFilters(filters, PRINT_KEYS, isOvUser);
  return `${PRINT_PATH}${query}&${writeQuery(sorting)}${companyPart(selectedCompany)}`;
}

export function getKioskRatingsPrintLink({
  filters,
  selectedCompany,
}: {
  filters: InsightsFilters;
  selectedCompany?: SelectedCompany | null;
}): string {
  const query = getApiQueryParamsFromFilters(filters, PRINT_KEYS);
  return `${PRINT_PATH}${query}&kiosk_only=true${companyPart(selectedCompany)}`;
}
