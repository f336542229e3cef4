/*
 * Sends the requests of the consumption dashboard and shapes their answers. Reads that depend on
 * filters build their path from an endpoint name and a list of query keys, then go through
 * `requestRecord`, which turns the answer's keys into camel case. Badge writes share one helper
 * that does the same conversion after sending. Company and location requests carry a fixed field
 * list instead of filters, and their answers pass through the formatters for options.
 */
import { build_url, patch, post, readAnswer, type RequestOptions } from '@/core/http/http';
import { snakeToCamel } from '@/core/values/keyCase';
import {
  formatCompanies,
  formatCompanyDataForConsumptionEnabled,
  formatCompanyLocations,
  type CompanyAnswer,
} from './companies';
import { getApiQueryParamsFromFilters, type ConsumptionFilters } from './consumptionFilters';
import { requestAnswer, requestRecord } from './insightsRequests';

interface ConsumptionRequest extends RequestOptions {
  filters: ConsumptionFilters;
  /** The operator's staff see every location. */
  isOv?: boolean;
}

/**
 * These names must match the parameter names in `getApiQueryParamsFromFilters`. A name that is
 * unknown there is picked as undefined and drops out of the query without an error.
 */
const PERIOD = ['start_date', 'end_date', 'company_ids', 'location_ids'];
const MEALS = [...PERIOD, 'meal_types', 'days_of_week', 'issues', 'show_non_oss_meals'];

/**
 * `isOv` ends up as `show_all_locations=true` behind the filters' parameters.
 */
const pathOf = (name: string, keys: readonly string[], { filters, isOv = false }: ConsumptionRequest) =>
  `/api/v5/consumption_insights/${name}?${getApiQueryParamsFromFilters(filters, keys, isOv)}`;

/**
 * Fixes the endpoint, its keys and the error context once, and returns the function that callers
 * use with their filters and cookies.
 */
const consumptionRequest =
  (name: string, keys: readonly string[], context: string) => (request: ConsumptionRequest) =>
    requestRecord(pathOf(name, keys, request), context, request);

export const getConsumptionSummaryStats = consumptionRequest(
  'summary_stats',
  MEALS,
  'get consumption summary stats',
);
export const getMealDetails = consumptionRequest('meals_data', MEALS, 'get meal details');
export const getHeadcountStats = consumptionRequest('headcount_stats', MEALS, 'get headcount stats');
export const getIssuesStats = consumptionRequest('issues_stats', MEALS, 'get issues stats');
export const getBadgeStats = consumptionRequest(
  'badge_data',
  [...PERIOD, 'days_of_week', 'show_non_oss_meals'],
  'get badge stats',
);
/**
 * Sends the chosen issues as `consumption_issues` where the `MEALS` requests send `issues`; both
 * are filled from the same filter.
 */
export const getDataStats = consumptionRequest(
  'menu_items_data',
  [
    ...PERIOD,
    'consumption_issues',
    'meal_types',
    'days_of_week',
    'product_type',
    'item_category',
    'cuisine_ids',
    'vendor_ids',
    'show_non_oss_meals',
  ],
  'get data stats',
);
export const getConsumptionStats = consumptionRequest(
  'consumption_stats',
  [...MEALS, 'view_by', 'item_category'],
  'get consumption stats',
);

interface CuisineAnswer {
  id: number;
  name: string;
}

/** Cuisines of the same name become one entry that holds all their ids. */
export function formatOptions<Options extends { cuisines: readonly CuisineAnswer[] }>(options: Options) {
  // A Map keeps the order in which names first appear. Ids 3 and 7 under one name become "3,7".
  // Chosen as a `cuisine` filter together with "9", that entry is joined to "3,7,9", so the query
  // still reads as one flat list of ids.
  const ids = new Map<string, string>();
  for (const { id, name } of options.cuisines) {
    const known = ids.get(name);
    ids.set(name, known === undefined ? String(id) : `${known},${id}`);
  }
  return { ...options, cuisines: Array.from(ids, ([name, id]) => ({ id, name })) };
}

export async function getOptions(request: ConsumptionRequest) {
  const keys = ['company_ids', 'start_date', 'end_date', 'show_non_oss_meals'];
  const path = pathOf('get_vendors_and_cuisines', keys, request);
  return formatOptions(
    await requestRecord<{ cuisines: CuisineAnswer[] }>(path, 'get vendors and cuisines', request),
  );
}

/**
 * Goes through `requestAnswer`, so the keys keep the backend's spelling, unlike in the other
 * reads. `date` is sent only if the date filter is a single day given as a string; a range leaves
 * it out.
 */
export function getConsumptionIssuesBreakdown(request: ConsumptionRequest): Promise<unknown> {
  const keys = ['location_id', 'meal_type', 'date', 'meal_id', 'show_non_oss_meals'];
  const path = pathOf('consumption_issues_breakdown', keys, request);
  return requestAnswer(path, 'get consumption issues breakdown', request);
}

/**
 * `send` decides between creating and patching. The body is passed on as it comes, so its keys
 * must already be in the form the endpoint expects; only the answer is converted.
 */
const badgeWrite =
  (send: typeof post, name: string, context: string) =>
  async ({ body, cookies }: RequestOptions & { body: unknown }): Promise<unknown> => {
    const response = await send(build_url(`/api/v5/consumption_insights/${name}`), body, { cookies });
    return snakeToCamel(await readAnswer(response, context));
  };

export const uploadBadgeData = badgeWrite(post, 'badge_data/csv_upload', 'upload badge data failed');
export const patchBadgeData = badgeWrite(patch, 'badge_data', 'patch badge data failed');
export const postBadgeData = badgeWrite(post, 'badge_data', 'post badge data failed');

/**
 * Begins with "?" and is appended straight to a path. Its last parameter restricts the answer to
 * companies with the dashboard enabled, in the list as well as in the request for one company.
 */
const COMPANY_QUERY =
  '?fields=id,name,dashboard_display_name,is_consumption_dash_enabled,acceptable_food_leftover_pct&is_consumption_dash_enabled=true';

export async function getAllCompaniesWithConsumptionDashEnabled(options: RequestOptions) {
  const context = 'get all companies with consumption dash enabled';
  const path = `/api/mp3/companies/${COMPANY_QUERY}`;
  return formatCompanies(await requestRecord<CompanyAnswer[]>(path, context, options));
}

interface OfCompany extends RequestOptions {
  companyId: number;
}

export async function getCompanyWithConsumptionDashEnabled({ companyId, cookies }: OfCompany) {
  const context = 'get company with consumption dash enabled';
  const path = `/api/mp3/companies/${companyId}/${COMPANY_QUERY}`;
  return formatCompanyDataForConsumptionEnabled(
    await requestRecord<CompanyAnswer>(path, context, { cookies }),
  );
}

export async function getCompanyLocations({ companyId, cookies }: OfCompany) {
  const fields =
    'id,dashboard_display_name,company,is_consumption_dash_enabled,label,is_pantrio_location,is_catering_location';
  const path = `/api/mp3/companyaddresses/?company=${companyId}&fields=${fields}`;
  return formatCompanyLocations(
    await requestRecord<{ id: number; label: string }[]>(path, 'get company locations', { cookies }),
  );
}
