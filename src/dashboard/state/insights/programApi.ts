/*
 * Requests the insights data and passes each answer through its formatter. Most getters come from
 * one factory, which turns the filters into a query, sends the request and formats the record that
 * comes back. The others are written out because they take no filters, take other arguments or
 * read companies. Failures aren't caught here, so they reach the caller.
 */
import type { RequestOptions } from '@/core/http/http';
import { formatCompanies, formatCompanyDataForProgramInsights, type CompanyAnswer } from './companies';
import { requestAnswer, requestRecord, writeQuery } from './insightsRequests';
import { getApiQueryParamsFromFilters, type InsightsFilters } from './programFilters';
import {
  formatFoodExperienceCuisineData,
  formatFoodExperienceData,
  formatFoodExperienceQualityData,
  formatMenuDetailData,
  formatOnsiteExperienceData,
  formatPricingAndPortionData,
  formatProgramEngagementData,
  formatSpendAndConsumptionData,
  formatSummaryData,
} from './programFormatters';

interface InsightsRequest extends RequestOptions {
  /**
   * A getter sends just the filters named by its list of keys; the rest have no effect on it.
   */
  filters: InsightsFilters;
  /** The operator's staff see every location. */
  isOvUser?: boolean;
}

/**
 * The default for getters that name no keys of their own. `meal_id` isn't among them, so a meal
 * filter is dropped there.
 */
const SUMMARY_KEYS = [
  'company_ids',
  'address_id',
  'end',
  'meal_type',
  'product_type',
  'schedule_type',
  'start',
];

/**
 * Makes a getter from the last part of the path, a label for the request, a formatter and the
 * allowed query keys. The types of the answer and the result follow from the formatter, so
 * changing a formatter's signature changes the getter's as well.
 */
const insightsRequest =
  <Answer, Result>(
    name: string,
    context: string,
    format: (answer: Answer) => Result,
    keys: readonly string[] = SUMMARY_KEYS,
  ) =>
  async ({ cookies, filters, isOvUser = false }: InsightsRequest): Promise<Result> => {
    const path = `/api/v4/insights/${name}?${getApiQueryParamsFromFilters(filters, keys, isOvUser)}`;
    return format(await requestRecord<Answer>(path, context, { cookies }));
  };

/**
 * For answers handed on unformatted; the result is typed unknown, so the caller has to check its
 * shape.
 */
const asItIs = (answer: unknown) => answer;

export const getSummaryData = insightsRequest('summary', 'get insights summary data', formatSummaryData);
export const getProgramEngagementData = insightsRequest(
  'engagement',
  'get insights program engagement data',
  formatProgramEngagementData,
);
/**
 * Has its own formatter, since cuisines need both a shortened and a full variety list; the item
 * type and menu item getters share the general one.
 */
export const getFoodExperienceCuisineData = insightsRequest(
  'food_experience/cuisine',
  'get insights food experience cuisine data',
  formatFoodExperienceCuisineData,
);
export const getFoodExperienceItemTypeData = insightsRequest(
  'food_experience/item_type',
  'get insights food experience item type data',
  formatFoodExperienceData,
);
export const getFoodExperienceMenuItemData = insightsRequest(
  'food_experience/menu_item',
  'get insights food experience menu item data',
  formatFoodExperienceData,
);
export const getFoodExperienceQualityData = insightsRequest(
  'food_experience/quality',
  'get insights food experience quality data',
  formatFoodExperienceQualityData,
);
export const getOnsiteExperienceData = insightsRequest(
  'onsite_experience',
  'get insights onsite experience data',
  formatOnsiteExperienceData,
);
export const getSpendAndConsumptionData = insightsRequest(
  'spend_consumption',
  'get insights spend and consumption data',
  formatSpendAndConsumptionData,
);
export const getMenuDetails = insightsRequest(
  'menu_detail',
  'get insights mnu details',
  formatMenuDetailData,
);
export const getTimeTempLogImages = insightsRequest(
  'time_temp_log/temp_logs',
  'get insights time temp log images',
  asItIs,
  ['end', 'start', 'company_ids'],
);
export const getTimeTempLogItemDetails = insightsRequest(
  'time_temp_log/temp_log_items',
  'get insights time temp log item details',
  asItIs,
  ['company_ids', 'address_id', 'end', 'start'],
);
/**
 * Asks by meal alone: dates, company and location in the filters aren't sent.
 */
export const getMealTimeTempLogImages = insightsRequest(
  'time_temp_log/temp_log_images',
  'get insights time temp log images',
  asItIs,
  ['meal_id'],
);

export async function getPortionAndPricingTierData({ cookies }: RequestOptions) {
  const context = 'get portion and pricing tier data';
  // The answer's type is taken from the formatter's parameter, so the two can't drift apart.
  const answer = await requestRecord<Parameters<typeof formatPricingAndPortionData>[0]>(
    '/api/v4/insights/portion_pricing',
    context,
    { cookies },
  );
  return formatPricingAndPortionData(answer);
}

export async function getKioskRatingsData({
  companyId,
  cookies,
  endDate,
  mealType,
  startDate,
}: RequestOptions & {
  companyId?: number;
  endDate?: string;
  mealType: string;
  startDate?: string;
}): Promise<unknown> {
  const query = writeQuery({ company_ids: companyId, end: endDate, start: startDate });
  const path = `/api/v4/insights/kiosk_rating?${query}&${writeQuery({ meal_type: mealType })}`;
  const answer = await requestAnswer(path, 'get insights kiosk ratings data', { cookies });
  // The answer may be of any type, and `in` throws on null or a plain string, so both are ruled
  // out first. An answer without `results` gives undefined.
  return typeof answer === 'object' && answer !== null && 'results' in answer ? answer.results : undefined;
}

/**
 * Shared by the single and the list request, so both ask for the same fields. It brings its own
 * `?` and goes straight after the final slash of the path.
 */
const COMPANY_QUERY =
  '?fields=id,name,acceptable_food_leftover_pct,display_kiosk_ratings_on_admin_client_dashboard,display_time_temp_logs_on_admin_client_dashboard,time_temp_log_type';

export async function getCompany({ companyId, cookies }: RequestOptions & { companyId: number }) {
  const path = `/api/mp3/companies/${companyId}/${COMPANY_QUERY}`;
  return formatCompanyDataForProgramInsights(
    await requestRecord<CompanyAnswer>(path, 'get company for program insights', { cookies }),
  );
}

export async function getAllCompanies({ cookies }: RequestOptions) {
  const path = `/api/mp3/companies/${COMPANY_QUERY}`;
  // A failed load appears under this text as the name of the reported error.
  const context = 'get all companies for program insights';
  return formatCompanies(await requestRecord<CompanyAnswer[]>(path, context, { cookies }), true);
}
