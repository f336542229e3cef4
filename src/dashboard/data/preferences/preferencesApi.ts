import { build_query, build_url, get, readAnswer, type RequestOptions } from '@/core/http/http';
import type {
  CulinaryPartnerStats,
  LocationTagPreference,
  RecentItemRating,
  UserTagPreference,
} from './preferencesRecords';

/** The signed-in user of either generation. */
interface Asker {
  user: RequestOptions & { id: number | string | null };
}

async function read<Body>(path: string, { cookies }: Asker['user'], name: string): Promise<Body> {
  return readAnswer<Body>(await get(build_url(path), { cookies }), `${name} GET request`);
}

export async function get_user_tag_preferences({ category, user }: Asker & { category: number }) {
  const path = `/api/v4/catering/users/${user.id}/user_tag_preferences${build_query({ category, min: 1 })}`;
  return (await read<{ results: UserTagPreference[] }>(path, user, 'get_user_tag_preferences')).results;
}

export async function get_location_tag_preferences({
  category,
  location,
  user,
}: Asker & { category: number; location: { id: number } }) {
  const path = `/api/v4/company_address/${location.id}/top_tags${build_query({ category })}`;
  return (await read<{ results: LocationTagPreference[] }>(path, user, 'get_location_tag_preferences'))
    .results;
}

export function get_recent_item_ratings({
  count,
  is_positive,
  user,
}: Asker & { count: number; is_positive: boolean }) {
  const path = `/api/v4/recent_user_item_feedback${build_query({ is_positive, limit: count })}`;
  return read<RecentItemRating[]>(path, user, 'get_recent_item_ratings');
}

export function get_user_culinary_partners({
  companyAddress,
  companyId,
  user,
}: Asker & { companyAddress: number; companyId: number }) {
  const query = build_query({ address_id: companyAddress, company: companyId });
  const path = `/api/v4/catering/users/${user.id}/top_vendors${query}`;
  return read<CulinaryPartnerStats[]>(path, user, 'get_user_culinary_partners');
}

export function get_location_culinary_partners({ companyAddress, user }: Asker & { companyAddress: number }) {
  const path = `/api/v4/company_address/${companyAddress}/top_vendors`;
  return read<CulinaryPartnerStats[]>(path, user, 'get_location_top_culinary_partners');
}
