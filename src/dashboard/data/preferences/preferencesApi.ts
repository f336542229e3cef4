import { build_query, build_url, get, readAnswer, type RequestOptions } from '@/core/http/http';
import { toList } from '@/core/http/lists';
import { snakeToCamel } from '@/core/values/keyCase';
import type { UserSurvey } from '../survey/surveyRecords';
import type {
  CulinaryPartnerStats,
  LocationInfo,
  LocationRestrictionStat,
  LocationTagPreference,
  LocationTopMenuItem,
  RecentItemRating,
  UserTagPreference,
} from './preferencesRecords';

/** The signed-in user, in either interface. */
export interface Asker {
  user: RequestOptions & { id: number | string | null };
}

export interface LocationAsker extends Asker {
  locationId: number;
}

async function read<Body>(path: string, { cookies }: Asker['user'], name: string): Promise<Body> {
  return readAnswer<Body>(await get(build_url(path), { cookies }), `${name} GET request`);
}

const readResults = async <Results>(path: string, user: Asker['user'], name: string) =>
  (await read<{ results: Results }>(path, user, name)).results;

const asList = async <Row>(answer: Promise<Row[]>) => toList<Row>(await answer);

export function get_user_tag_preferences({ category, user }: Asker & { category: number }) {
  const path = `/api/v4/catering/users/${user.id}/user_tag_preferences${build_query({ category, min: 1 })}`;
  return asList(readResults<UserTagPreference[]>(path, user, 'get_user_tag_preferences'));
}

export function get_location_tag_preferences({
  category,
  locationId,
  user,
}: LocationAsker & { category: number }) {
  const path = `/api/v4/company_address/${locationId}/top_tags${build_query({ category })}`;
  return asList(readResults<LocationTagPreference[]>(path, user, 'get_location_tag_preferences'));
}

export function get_recent_item_ratings({
  count,
  is_positive,
  user,
}: Asker & { count: number; is_positive: boolean }) {
  const path = `/api/v4/recent_user_item_feedback${build_query({ is_positive, limit: count })}`;
  return asList(read<RecentItemRating[]>(path, user, 'get_recent_item_ratings'));
}

export function get_user_culinary_partners({
  companyAddress,
  companyId,
  user,
}: Asker & { companyAddress: number; companyId: number }) {
  const query = build_query({ address_id: companyAddress, company: companyId });
  const path = `/api/v4/catering/users/${user.id}/top_vendors${query}`;
  return asList(read<CulinaryPartnerStats[]>(path, user, 'get_user_culinary_partners'));
}

export function get_location_culinary_partners({ companyAddress, user }: Asker & { companyAddress: number }) {
  const path = `/api/v4/company_address/${companyAddress}/top_vendors`;
  return asList(read<CulinaryPartnerStats[]>(path, user, 'get_location_top_culinary_partners'));
}

export async function get_user_survey_data({ user }: Asker) {
  return snakeToCamel<UserSurvey[]>(
    await asList(read<unknown[]>('/cateringsurvey/api/user_survey/', user, 'get_user_survey_data')),
  );
}

export async function get_location_info({ locationId, user }: LocationAsker) {
  const path = `/api/v4/company_address/${locationId}/location_info`;
  const info = await readResults<LocationInfo | null | undefined>(path, user, 'get_location_info');
  // An empty answer would look like an office where nobody has taken the survey.
  if (!info) throw new Error('The answer has no information.');
  return info;
}

export function get_most_liked_items({
  count,
  locationId,
  most_liked,
  user,
}: LocationAsker & { count: number; most_liked: boolean }) {
  const query = build_query({ limit: count, reverse: most_liked ? null : 1 });
  const path = `/api/v4/company_address/${locationId}/top_menu_items${query}`;
  return asList(readResults<LocationTopMenuItem[]>(path, user, 'get_most_liked_items'));
}

export function get_location_dietary_allergen_info({ locationId, user }: LocationAsker) {
  const path = `/api/v4/company_address/${locationId}/dietary_allergen_info`;
  return asList(readResults<LocationRestrictionStat[]>(path, user, 'get_location_dietary_allergen_info'));
}
