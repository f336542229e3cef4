/*
 * Requests the user's profiles and turns the catering answers into the shape that the store keeps.
 * Reading and updating share one path and one formatter, so both give a complete profile.
 */
import { build_url, get, put, readAnswer, type RequestOptions } from '@/core/http/http';
import type { LegacyProductContext, SnacksProductContext } from './user';
import { formatCateringMe } from './userFormatters';

const PROFILE_PATH = '/api/v4/catering/me';

/** The profile with the offices of both products. */
export async function get_catering_data({ cookies }: RequestOptions): Promise<LegacyProductContext> {
  const response = await get(build_url(PROFILE_PATH), { cookies });
  return formatCateringMe(await readAnswer(response, 'get_catering_me GET request'));
}

/**
 * This answer is returned as read, without the formatter of the catering profile.
 */
export async function get_snacks_data({ cookies }: RequestOptions): Promise<SnacksProductContext> {
  const response = await get(build_url('/api/v4/snack/me'), { cookies });
  return readAnswer(response, 'get_snacks_me GET request');
}

export async function update_catering_user({
  anonymize_data,
  cookies,
}: RequestOptions & { anonymize_data: boolean }): Promise<LegacyProductContext> {
  // Only the privacy choice is sent, but the answer is formatted as a whole profile.
  const response = await put(build_url(PROFILE_PATH), { anonymize_data }, { cookies });
  return formatCateringMe(await readAnswer(response));
}
