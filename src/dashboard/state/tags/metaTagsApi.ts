/*
 * Fetches the tags with the session's cookies and returns them keyed by id; a malformed answer
 * rejects the promise.
 */
import { build_url, get, readBody, type RequestOptions } from '@/core/http/http';
import type { TagDictionary } from '../records';
import { formatMetatags } from './metaTagsFormatters';

export async function getMetatags({ cookies }: RequestOptions): Promise<TagDictionary> {
  const response = await get(build_url('/api/v4/catering/metatags'), { cookies });
  return formatMetatags(await readBody(response));
}
