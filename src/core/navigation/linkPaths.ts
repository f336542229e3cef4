import { findDashboardLink } from './dashboardLinks';

/**
 * The web application's addresses and this application's route paths differ in order and wording. These rules convert
 * between them; `parts` is the incoming path split at every "/", including its query.
 */

export type QueryMap = Partial<Record<string, string>>;

/** Keys and values as written in the address, not decoded. The last value of a repeated key counts. */
export function getQueryParamsFromUrl(url: string): QueryMap {
  return Object.fromEntries(
    Array.from(url.matchAll(/[?&]([^=#]+)=([^&#]*)/g), ([, key, value]) => [key, value]),
  );
}

/** Links in mails can have a campaign's query between the page's name and the "#". */
const dropQuery = (part = '') => part.replace(/\?[^#]*/, '');

export function handleDeepLinks(parts: string[], path: string): string {
  if (parts.length <= 2) {
    const page = dropQuery(parts.at(-1));
    if (page === 'catering_survey') return 'profileBuilder';
    return page === 'invite' ? 'invite' : '';
  }
  if (parts.includes('guest-ordering')) return 'guestOrdering';
  const secondLast = parts.at(-2) ?? '';
  if (parts.length === 3 && dropQuery(secondLast).includes('catering_survey#')) {
    return handleCaterinSurveryDeepLinks(parts, path);
  }
  return handleDashboardDeepLinks(parts, secondLast, path);
}

export function handleCaterinSurveryDeepLinks(parts: string[], path: string): string {
  const { u, id } = getQueryParamsFromUrl(path);
  if (!parts.at(-1)?.includes('?') || !u || !id) return 'profileBuilder';
  return `${dropQuery(parts.at(-2))}/${u}/${id}`;
}

export function handleDashboardDeepLinks(parts: string[], secondLast: string, path: string): string {
  if (parts.includes('v3-dashboard')) return handleV3DashboardDeepLinks(parts, path);
  const product = parts.at(-3);
  const last = parts.at(-1) ?? '';
  const { meal, rating } = getQueryParamsFromUrl(path);
  if (last.includes('?') && meal) {
    return joinPresent(product, 'mealdetails', meal, secondLast, rating).toLowerCase();
  }
  const [page] = last.split(/[?#]/);
  return joinPresent(...(parts.length === 3 ? [page] : [product, page, secondLast])).toLowerCase();
}

const joinPresent = (...parts: (string | undefined)[]) =>
  parts
    .map((part) => part?.trim())
    .filter(Boolean)
    .join('/');

export function handleV3DashboardDeepLinks(parts: string[], path: string): string {
  const link = findDashboardLink(parts.join('/'));
  if (!link) return 'v3-dashboard/calendar';
  const values = getDashboardValues(path);
  const defaults = path.includes('?') ? link.defaults : undefined;
  const pieces = link.path.split('/').map((piece) => {
    if (!piece.startsWith(':')) return piece;
    const name = piece.replace(/\W/g, '');
    return values[name] || defaults?.[name] || (piece.endsWith('?') ? '' : null);
  });
  return pieces.includes(null) ? '' : joinPresent(...pieces.map((piece) => piece ?? ''));
}

/**
 * The values of the query, and a calendar's date, which may be in the path instead. "+" means a space, as in a form.
 */
export function getDashboardValues(path: string): QueryMap {
  const date = /\/calendar\/([\d-]+)/.exec(path)?.[1];
  return { ...(date && { date }), ...getQueryParamsFromUrl(path.replaceAll('+', '%20')) };
}

export interface LinkParameters {
  locationId: string | null;
  mealId: string | null;
  navigateToRating: string | null;
}

/** The parameters in a route path of the older interface. The number of parts tells which ones they are. */
export function getParamFromDeepLink(routePath: string): LinkParameters {
  const parts = routePath.split('/');
  const [first = null, second = null, third = null] = parts.slice(2);
  const none = { locationId: null, mealId: null, navigateToRating: null };
  if (parts.length === 3) return { ...none, locationId: first };
  if (parts.length === 4) return { ...none, mealId: first, locationId: second };
  if (parts.length === 5) return { mealId: first, locationId: second, navigateToRating: third };
  return none;
}
