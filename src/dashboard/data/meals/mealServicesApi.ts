/*
 * Requests the meal data of the dashboard and turns the answers into the records that the pages
 * use. Each function builds a path below one common prefix, sends the request with the caller's
 * cookies and hands the response to `readAnswer` with a text that names the failed call. Most
 * answers are then converted to camel case, while the day's meal services are returned in the
 * backend's spelling for `formatMealServices` to convert later. The functions that change
 * favorites also pass their request through `trackSave`. Nothing is kept between calls.
 */
import {
  build_query,
  build_url,
  get,
  post,
  readAnswer,
  remove,
  throw_resp_error,
  type RequestOptions,
} from '@/core/http/http';
import { sortPure } from '@/core/values/comparators';
import { snakeToCamel } from '@/core/values/keyCase';
import type {
  AssignedLocation,
  MealServiceOrderTotal,
  OrderTotal,
  StoredOrder,
  WeeklyMealService,
} from '@/dashboard/state/records';
import { sortByUpdatedAt } from '@/dashboard/state/rules/comparators';
import { trackSave } from '../savingRequests';
import {
  formatDaySummaries,
  formatOrderTotal,
  formatWeeklyMealServices,
  type MealServiceList,
  type WireLocationEntry,
} from './mealServicesFormatters';

/** One id, or several joined by commas. */
type LocationIds = number | string | null;

/**
 * One day's meal types, by location id or, in the schedule's view, by the role of the location. `user` has the user's
 * orders.
 */
export interface DayMealServices {
  /**
   * A numeric index signature restricts only numeric keys, so `user` and `day_on_schedule` may
   * hold something other than lists of meal types.
   */
  [locationId: number]: string[] | undefined;
  user?: { meal_type: string }[];
  primary_location?: string[];
  scheduled_location?: string[];
  day_on_schedule?: boolean;
}

/** The meals served and ordered on each day, by "YYYY-MM-DD". Not converted to camel case, because the keys are data. */
export type LocationUserMealServices = Record<string, DayMealServices>;

export interface WeeklyUserMealServicesInfo {
  /** The week's Monday. */
  startDate: string;
  mealServiceCount: number;
  orderCount: number;
}

/**
 * Already in camel case. `updatedAt` is the field by which `getTeamRatingsAndComments` orders the
 * list.
 */
export interface TeamRatingComment {
  username?: string | null;
  comment?: string | null;
  updatedAt: string;
  mealId: number;
  vendorName: string;
  /** Null for a rating of the meal itself. */
  menuItemName?: string | null;
  itemImageUrl?: string | null;
  category?: string | null;
  isPositive: boolean | null;
  ratingCount?: number;
  happyRatingsCount?: number;
  neutralRatingsCount?: number;
  sadRatingsCount?: number;
  savorix?: number | null;
}

export interface SampleMenu {
  id: number;
  companyId: number;
  locationId: number;
  mealType: string;
  time: string;
  timezone: string;
  menuName: string;
  cpName: string;
}

interface Query extends RequestOptions {
  locationId?: LocationIds;
  signal?: AbortSignal;
  useUserSchedule?: boolean;
}

/**
 * Both dates are "YYYY-MM-DD" and are put into the query as they are.
 */
interface SpanQuery extends Query {
  startDate: string;
  endDate: string;
}

const path = (end: string) => build_url(`/api/v5/dashboard/${end}`);
/**
 * Null, undefined, 0 and an empty string all count as no location and give an empty part, which
 * `joinQuery` drops. Several ids keep their commas: "12,34" becomes `location_id=12,34`.
 */
const locationPart = (locationId?: LocationIds) => (locationId ? `location_id=${locationId}` : '');
/**
 * The flag is sent even when it is false. The default replaces undefined only, so an omitted flag
 * becomes `use_user_schedule=false`.
 */
const schedulePart = (useUserSchedule = false) => `use_user_schedule=${useUserSchedule}`;
/**
 * Dropping empty parts prevents a stray "&" where there is no location. The values aren't
 * percent-encoded, which suits ids, dates and flags. Text such as a meal type goes through
 * `build_query` instead.
 */
const joinQuery = (...parts: string[]) => `?${parts.filter(Boolean).join('&')}`;

export async function getMealServices({
  cookies,
  date,
  locationId,
  signal,
  useUserSchedule,
}: Query & { date: string }) {
  const query = joinQuery(locationPart(locationId), `date=${date}`, schedulePart(useUserSchedule));
  const response = await get(path(`meal_service_details${query}`), { cookies }, signal);
  // Left in the backend's spelling on purpose of the type: `formatMealServices` converts each
  // service separately, so that one unreadable service doesn't cost the whole day.
  return readAnswer<WireLocationEntry[]>(
    response,
    `get meal service api call failed with locationId ${locationId} and date ${date}`,
  );
}

/**
 * Puts the location after the dates. `getWeeklyMealServices` needs it in front and therefore
 * builds its own query.
 */
const spanQuery = ({ endDate, locationId, startDate, useUserSchedule }: SpanQuery) =>
  joinQuery(
    `start_date=${startDate}`,
    `end_date=${endDate}`,
    locationPart(locationId),
    schedulePart(useUserSchedule),
  );

export async function getLocationUserMealServices(span: SpanQuery): Promise<LocationUserMealServices> {
  const { cookies, endDate, locationId, signal, startDate } = span;
  const response = await get(path(`location_user_meal_services/${spanQuery(span)}`), { cookies }, signal);
  const context = `get meal service order api call failed with locationId ${locationId} startDate ${startDate} and endDate ${endDate}`;
  // Only nulls are cleaned up here. A conversion to camel case would treat the dates and location
  // ids, which are keys of this answer, as field names.
  return formatDaySummaries(await readAnswer(response, context));
}

/**
 * `assignedLocations` is split off because it isn't part of the request. It serves to match the
 * answer's location ids with the user's locations and to leave out the rest.
 */
export async function getWeeklyMealServices({
  assignedLocations,
  ...span
}: SpanQuery & { assignedLocations: readonly AssignedLocation[] }): Promise<
  MealServiceList<WeeklyMealService>
> {
  const { cookies, endDate, locationId, signal, startDate, useUserSchedule } = span;
  const query = joinQuery(
    locationPart(locationId),
    `start_date=${startDate}`,
    `end_date=${endDate}`,
    schedulePart(useUserSchedule),
  );
  const response = await get(path(`weekly_meal_service_details/${query}`), { cookies }, signal);
  const body = await readAnswer(
    response,
    `get weekly meal service api call failed with locationId ${locationId}, startDate ${startDate} and endDate ${endDate}`,
  );
  // The whole body is converted before it is formatted, because `WeeklyLocationEntry` is in camel
  // case, unlike the day's `WireLocationEntry`.
  return formatWeeklyMealServices({ assignedLocations, mealServicesResponse: snakeToCamel(body) });
}

export async function getWeeklyUserMealServices(span: SpanQuery): Promise<WeeklyUserMealServicesInfo[]> {
  const { cookies, endDate, locationId, signal, startDate } = span;
  const response = await get(path(`weekly_user_meal_services_info/${spanQuery(span)}`), { cookies }, signal);
  return snakeToCamel(
    await readAnswer(
      response,
      `get weekly user meal service api call failed with locationId ${locationId} startDate ${startDate} and endDate ${endDate}`,
    ),
  );
}

export async function getUserOrders({
  cookies,
  date,
  signal,
}: RequestOptions & { date: string; signal?: AbortSignal }): Promise<StoredOrder[]> {
  const response = await get(path(`orders?date=${date}`), { cookies }, signal);
  return snakeToCamel(await readAnswer(response, `get user orders api call failed with date ${date}`));
}

/**
 * Enough for the total of a day. The week or a single meal service is chosen by the fields that
 * the overloads add.
 */
interface OrderTotalQuery extends RequestOptions {
  date: string;
  signal?: AbortSignal;
}

interface MealServiceOfTotal {
  locationId: number;
  mealType: string;
  /** The local time, "HH:mm:ss". */
  time: string;
}

/** With a location, a meal type and a time it is the total of that meal service, otherwise of the day or week. */
export function getOrderTotalBreakdown(
  query: OrderTotalQuery & MealServiceOfTotal,
): Promise<MealServiceOrderTotal>;
export function getOrderTotalBreakdown(query: OrderTotalQuery & { timespan?: 'weekly' }): Promise<OrderTotal>;
/**
 * Callers don't see this signature and must fit one of the two overloads, which tie the type of
 * the answer to the fields of the query. Here all the fields of a meal service are optional,
 * because one body handles both cases.
 */
export async function getOrderTotalBreakdown({
  cookies,
  date,
  locationId,
  mealType,
  signal,
  time,
  timespan,
}: OrderTotalQuery & Partial<MealServiceOfTotal> & { timespan?: 'weekly' }): Promise<
  OrderTotal | MealServiceOrderTotal
> {
  // Fields that are undefined don't appear in the query, so a plain day gives `?date=2024-05-06`.
  // Values are encoded: "Happy Hour" at "12:00:00" becomes
  // `meal_type=Happy%20Hour&time=12%3A00%3A00`.
  const query = build_query({ date, location_id: locationId, meal_type: mealType, time, timespan });
  const response = await get(path(`order_total${query}`), { cookies }, signal);
  return formatOrderTotal(await readAnswer(response, `get order total api call failed with date ${date}`));
}

export async function postUserFavorite({
  cookies,
  mealId,
  menuItem,
  vendorId,
}: RequestOptions & { mealId?: number | null; menuItem?: number | null; vendorId?: number | null }): Promise<{
  id: number;
}> {
  const named = Object.entries({ meal_id: mealId, menu_item: menuItem, vendor: vendorId });
  // Only undefined and null are removed, not every falsy value. With meal 7, dish 812 and a null
  // vendor the body is `{ meal_id: 7, menu_item: 812 }`, and with vendor 4 alone it is `{ vendor:
  // 4 }`.
  const body = Object.fromEntries(named.filter(([, id]) => id !== undefined && id !== null));
  // `trackSave` receives the promise of a request that has already started, and its result is
  // awaited as the response.
  const response = await trackSave(post(path('user_favorites'), body, { cookies }));
  return snakeToCamel(
    await readAnswer(response, `post user favorite api call failed with meal id ${mealId}`),
  );
}

export async function deleteUserFavorite({
  cookies,
  id,
}: RequestOptions & { id: number }): Promise<{ id: number }> {
  const response = await trackSave(remove(path(`user_favorites/${id}`), { cookies }));
  // The body of a successful deletion isn't read, so `readAnswer` isn't used and the status has to
  // be checked here. The await makes a rejection reach the caller before `{ id }` could be
  // returned.
  if (!response.ok) {
    await throw_resp_error(response, `delete user favorite api call failed with user_favorite id ${id}`);
  }
  // The id comes from the argument, so the caller learns which favorite is gone whatever the
  // backend answered.
  return { id };
}

export async function getTeamRatingsAndComments({
  cookies,
  mealIds,
}: RequestOptions & { mealIds: readonly number[] }): Promise<TeamRatingComment[]> {
  // The joined ids serve both the request and the error text. An empty list still sends a request,
  // with nothing after `meal_ids=`.
  const ids = mealIds.join(',');
  const response = await get(path(`ratings/get_team_comments_and_ratings?meal_ids=${ids}`), { cookies });
  const comments: TeamRatingComment[] = snakeToCamel(
    await readAnswer(response, `get team ratings api call failed with mealIds ${ids}`),
  );
  // Callers may rely on the newest comment being first, whatever order the backend used.
  return sortPure(comments, sortByUpdatedAt);
}

export async function fetchSampleMenus({ cookies }: RequestOptions): Promise<SampleMenu[]> {
  const response = await get(path('sample_menus'), { cookies });
  return snakeToCamel(await readAnswer(response, 'get sample menus api call failed'));
}
