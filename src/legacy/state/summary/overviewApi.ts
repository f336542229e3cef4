import { build_query, build_url, get, readAnswer, responseError } from '@/core/http/http';
import { toList } from '@/core/http/lists';
import type { SessionCookies } from '@/core/session/storage';
import { formatDateWithTimezone } from '@/core/values/dates';
import { snakeToCamel } from '@/core/values/keyCase';
import { MS_INTO_THE_PAST } from '../../constants';
import { formatScheduledMeal } from '../catering/cateringFormatters';
import type { ScheduledMeal } from '../catering/cateringRecords';
import { formatMeals } from '../pantrio/pantrioFormatters';
import { formatSummaryScore } from './summaryFormatters';
import type {
  InfluencerRow,
  ItemFeedbackRow,
  MealExperienceRow,
  MealScore,
  TopItemRow,
  TopMealRow,
} from './summaryRecords';

interface Session {
  cookies: SessionCookies | null;
}

interface LocationRequest extends Session {
  addressId: number;
}

export interface IntervalRequest extends LocationRequest {
  /** "YYYY-MM-DD" */
  start_date: string;
  end_date: string;
}

/** Different from other requests, a 403 signs nobody out here: a company may simply hide these figures. */
async function read<Body = unknown>(
  path: string,
  query: Parameters<typeof build_query>[0],
  { cookies }: Session,
): Promise<Body> {
  const response = await get(build_url(`/api/v4/${path}${build_query(query)}`), { cookies });
  const context = `${path} GET request`;
  if (response.status === 403) throw responseError(response, context);
  return readAnswer<Body>(response, context);
}

const intervalRead =
  <Result>(endpoint: string, format: (results: unknown) => Result) =>
  async ({ addressId, start_date, end_date, ...session }: IntervalRequest): Promise<Result> => {
    const path = `company_address/${addressId}/${endpoint}`;
    const { results } = await read<{ results?: unknown }>(
      path,
      { start: start_date, end: end_date },
      session,
    );
    return format(results);
  };

export const get_engagement = intervalRead('daily_engagement', formatSummaryScore);
export const get_overall_satisfaction = intervalRead('meal_experience', formatSummaryScore);
export const get_savorix = intervalRead('savorix', formatSummaryScore);
export const get_top_influencers = intervalRead('top_influencers', toList<InfluencerRow>);
export const get_top_meals = intervalRead('top_meals', toList<TopMealRow>);
export const get_top_items = intervalRead('top_menu_items', toList<TopItemRow>);

/** These two requests need dates in UTC without leading zeros. */
function lastThirtyDays() {
  const toDay = (date: number) => formatDateWithTimezone({ date, format: 'YYYY-M-D', timezoneValue: 'UTC' });
  const now = Date.now();
  return { start: toDay(now - MS_INTO_THE_PAST), end: toDay(now) };
}

export const get_recent_meal_experience_feedback = async (session: Session) =>
  toList<MealExperienceRow>(await read('meal_experience_feedback', lastThirtyDays(), session));

export const get_recent_item_ratings = async (session: Session) =>
  toList<ItemFeedbackRow>(await read('recent_user_item_feedback', lastThirtyDays(), session), ['menu_item']);

/** All catering meals of a location, oldest first. */
export const get_meals = async ({ addressId, ...session }: LocationRequest) =>
  toList<ScheduledMeal>(await read('scheduled_meals', { company_address: addressId }, session), [
    'timezone',
  ]).map(formatScheduledMeal);

export const get_meal_savorix = async ({ mealId, ...session }: Session & { mealId: number }) =>
  toList<MealScore>(await read('location_meal_savorix_score', { meal: mealId }, session)).at(0);

export const getMealSavorix = async (request: Session & { mealId: number }) =>
  snakeToCamel<MealScore | undefined>(await get_meal_savorix(request));

export async function getRecentMealIds({ addressId, ...session }: LocationRequest): Promise<number[]> {
  const { results } = await read<{ results: { recent_meals?: unknown } }>(
    'pantrio/recent_meals',
    { address_id: addressId, upcoming: 1 },
    session,
  );
  return toList<number>(results.recent_meals ?? []);
}

export const getUpcomingMeals = async ({ addressId, ...session }: LocationRequest) =>
  formatMeals(toList(await read('pantrio/meals', { address_id: addressId, upcoming: 1 }, session)));
