import { build_url, get, readAnswer, type RequestOptions } from '@/core/http/http';
import { snakeToCamel } from '@/core/values/keyCase';

export type QueryValue = string | number | boolean | null | undefined | readonly (string | number)[];
export type QueryParams = Record<string, QueryValue>;

const encode = (text: string | number | boolean) =>
  encodeURIComponent(text).replace(
    /[!'()*]/g,
    (character) => `%${character.charCodeAt(0).toString(16).toUpperCase()}`,
  );

/** Without the "?". Names in alphabetical order, a list as one pair for each entry. */
export function writeQuery(params: QueryParams): string {
  return Object.keys(params)
    .sort()
    .flatMap((key) => {
      const value = params[key];
      if (value === null || value === undefined) return [];
      const values = typeof value === 'object' ? value : [value];
      return values.map((entry) => `${encode(key)}=${encode(entry)}`);
    })
    .join('&');
}

/** The parameters among `keys` that have a value; without any key, all of them. */
export function pickParams(params: QueryParams, keys: readonly string[]): QueryParams {
  if (keys.length === 0) return params;
  return Object.fromEntries(keys.map((key) => [key, params[key]]));
}

export const withAllLocations = (query: string, showAllLocations: boolean) =>
  showAllLocations ? `${query}&show_all_locations=true` : query;

/** The answer in the backend's spelling. `context` names the request in the error of a failed one. */
export async function requestAnswer(
  path: string,
  context: string,
  { cookies }: RequestOptions,
): Promise<unknown> {
  const response = await get(build_url(path), { cookies });
  return readAnswer(response, context);
}

/** The caller chooses the type of the answer. */
export async function requestRecord<Answer = unknown>(
  path: string,
  context: string,
  options: RequestOptions,
): Promise<Answer> {
  return snakeToCamel<Answer>(await requestAnswer(path, context, options));
}
