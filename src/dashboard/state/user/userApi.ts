/*
 * Sends and reads the user's account, profile, catering setting and dietary tags. The reads of
 * account and profile pass through the formatters, so callers get complete records instead of the
 * wire's shape. Profile and tags change between camel and snake case on the way, while the account
 * is a document whose attributes stay in camel case. Most calls throw on a refusal, with a context
 * that names the failed call.
 */
import {
  build_url,
  get,
  patch,
  post,
  put,
  readAnswer,
  readBody,
  throw_resp_error,
  type RequestOptions,
} from '@/core/http/http';
import { createOnce } from '@/core/http/lostAnswers';
import { camel_to_snake, snakeToCamel } from '@/core/values/keyCase';
import type { CoreUser, UserCompanyInfo } from '../records';
import { formatCateringUser, formatCoreUser, formatUserData, type ProfileAnswer } from './userFormatters';

const ACCOUNT_PATH = '/me';
const PROFILE_PATH = '/api/v5/dashboard/me/';

/**
 * Wraps a change in the document that the account's path takes, for example `{ data: { attributes:
 * { name }, type: 'User' } }`.
 */
const accountChange = (attributes: Partial<CoreUser>) => ({ data: { attributes, type: 'User' } });

export async function getCoreUser({ cookies }: RequestOptions): Promise<CoreUser> {
  const response = await get(build_url(ACCOUNT_PATH), { cookies });
  return formatCoreUser(await readAnswer(response, 'get user api call failed'));
}

export async function getUserData({ cookies }: RequestOptions): Promise<UserCompanyInfo> {
  const response = await get(build_url(PROFILE_PATH), { cookies });
  const context = 'get user locations and company api call failed';
  // The keys are converted first, because the formatter reads camel case only.
  return formatUserData(snakeToCamel<ProfileAnswer>(await readAnswer(response, context)));
}

export async function updateCateringUser({
  anonymizeData,
  cookies,
}: RequestOptions & { anonymizeData: boolean }): Promise<{ anonymizeData?: boolean }> {
  const response = await put(
    build_url('/api/v4/catering/me'),
    { anonymize_data: anonymizeData },
    { cookies },
  );
  // An answer without the setting gives undefined, which the caller can tell from a stored false.
  return formatCateringUser(snakeToCamel(await readAnswer(response)));
}

export async function updateCoreUser({
  cookies,
  name,
}: RequestOptions & { name: string }): Promise<CoreUser> {
  const response = await patch(build_url(ACCOUNT_PATH), accountChange({ name }), { cookies });
  return formatCoreUser(await readAnswer(response));
}

export async function patchDashboardVisited({ cookies }: RequestOptions): Promise<void> {
  const response = await patch(build_url(ACCOUNT_PATH), accountChange({ dashboardVisited: true }), {
    cookies,
  });
  // Nothing is read from the answer, so this check is what keeps a refusal from passing as a
  // success.
  if (!response.ok) await throw_resp_error(response, 'could not patch user object');
}

export async function patchUserData({
  cookies,
  payload,
}: RequestOptions & { payload: Partial<UserCompanyInfo> }): Promise<void> {
  // Only the given fields are sent. The conversion also splits off digits: `dash3ViewMenuBy` goes
  // out as `dash_3_view_menu_by`.
  const response = await patch(build_url(PROFILE_PATH), camel_to_snake(payload), { cookies });
  if (!response.ok) await throw_resp_error(response, 'patch me api call failed');
}

/** The web dashboard's check. The phone uses `getUserEnabledDashboardForMobile`. @public */
export async function getUserEnabledDashboard({ cookies }: RequestOptions): Promise<unknown> {
  const response = await get(build_url('/api/v5/dashboard/uses_dashboard_3'), { cookies });
  // A refusal counts as "not enabled" here and doesn't throw. The body is handed on unchecked,
  // hence the unknown type.
  return response.ok ? readBody(response) : false;
}

/** Replaces the user's whole list of dietary and allergen tags. */
export function createDietaryTags({
  context = 'Unable to update user preferences',
  cookies,
  payload,
}: RequestOptions & { context?: string; payload: { tags: number[] } }): Promise<unknown> {
  const url = build_url('/cateringsurvey/user_tags');
  // Serves both as `create` and as `change` below, since each post carries the complete list.
  const save = async () => {
    const response = await post(url, camel_to_snake(payload), { cookies });
    if (!response.ok) await throw_resp_error(response, context);
  };
  return createOnce<unknown>({
    key: 'dietary tags',
    create: save,
    find: async () => {
      const response = await get(url, { cookies });
      const { selected_tags: stored } = await readAnswer<{ selected_tags: number[] }>(response);
      // The order doesn't matter: stored tags 5 and 3 match a payload of 3 and 5, while 3, 5 and 7
      // fail on the length.
      return stored.length === payload.tags.length && payload.tags.every((tag) => stored.includes(tag));
    },
    change: save,
  });
}
