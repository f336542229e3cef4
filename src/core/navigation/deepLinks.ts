import { findFocusedRoute, getStateFromPath as getStateFromRoutePath } from '@react-navigation/core';

import {
  getAppReopend,
  getNavigatedFromDeepLink,
  setAppReopend,
  setNavigatedFromDeepLink,
} from '../session/storage';
import { DATE_FORMATS, getToday } from '../values/dates';
import { findDashboardLink } from './dashboardLinks';
import { getDashboardValues, getParamFromDeepLink, handleDeepLinks } from './linkPaths';
import { PAGE_NAME, type RouteName } from './navigation';

/**
 * A link opens its screen at once when the right interface is showing. Otherwise it stays pending until the first
 * screen of that interface has its data and opens it.
 */
export interface DeepLinkOrigin {
  navigatedFromDeeplink: boolean;
  /** The link's path with its query. */
  originalPath: string;
  /** The route path that the link was turned into. */
  path: string;
  /** The phone's date when the link was tapped, "YYYY-MM-DD". Missing in links stored by an earlier release. */
  tappedOn?: string;
}

export interface LinkNavigation {
  navigate(name: RouteName, params?: object): void;
}

type LinkOptions = Parameters<typeof getStateFromRoutePath>[1];

let shownSplashes = 0;
/** Whether an interface's first screen has its data. From then on a link opens at once or never. */
let isFirstScreenReady = false;

/** Each splash calls this when it appears, so that links wait until it has gone. Returns the function to call then. */
export function armLinkReplay(): () => void {
  shownSplashes += 1;
  isFirstScreenReady = false;
  void setAppReopend(true);
  return () => {
    shownSplashes -= 1;
  };
}

export const isSplashShown = (): boolean => shownSplashes > 0;

let dayOfLastLink: string | null = null;
const readToday = () => getToday(DATE_FORMATS.YYYYMMDD);

/** A pending link to a date expires at midnight. Otherwise the user would order the next dish for a past date. */
const hasLapsed = ({ path = '', tappedOn }: Partial<DeepLinkOrigin>): boolean =>
  tappedOn !== undefined && tappedOn !== readToday() && /\/\d{4}-\d\d-\d\d(\/|$)/.test(path);

/** Whether a link has opened a screen today, or will soon. Nothing else should then open by itself and cover that. */
export async function isFollowingLink(): Promise<boolean> {
  if (dayOfLastLink === readToday()) return true;
  const origin = await getNavigatedFromDeepLink();
  return Boolean(origin?.navigatedFromDeeplink && !hasLapsed(origin));
}

/** For a new start. What is still open belongs to the last one, and needn't make way for a link. */
export function forgetOpenedLinks(): void {
  isFirstScreenReady = false;
  dayOfLastLink = null;
  linkListeners.clear();
}

const RECENT_MS = 60_000;
let lastLink: { openedAt: number; origin: DeepLinkOrigin } | null = null;

/** The link of the last minute. Returned only once. */
export function takeRecentLink(): DeepLinkOrigin | null {
  const link = lastLink && Date.now() - lastLink.openedAt < RECENT_MS ? lastLink.origin : null;
  lastLink = null;
  return link;
}

/**
 * Call this when the user is signed out without having asked for it. A link of the last minute then opens after the
 * next sign-in, but only once: the link's own screen may be why the backend refused the session.
 */
export async function keepRecentLink(): Promise<void> {
  const link = takeRecentLink();
  if (link) await setNavigatedFromDeepLink(link);
}

const linkListeners = new Set<() => void>();

/** Calls `listener` for each link just before its screen opens. Returns the function that stops it. */
export function onLinkOpening(listener: () => void): () => void {
  linkListeners.add(listener);
  return () => linkListeners.delete(listener);
}

/** The path handler of the navigation container: the navigation state that a link asks for, if any. */
export function getStateFromPath(path: string, options?: LinkOptions) {
  const originalPath = path.replace(/\/(?=\?|$)/g, '');
  if (originalPath === '') return undefined;
  const routePath = handleDeepLinks(originalPath.split('/'), originalPath);
  const state = toNavigationState(routePath, options);
  // An address that opens no screen doesn't replace a pending link.
  if (!state && !findLegacyTarget(routePath)) return undefined;
  const origin = { navigatedFromDeeplink: true, originalPath, path: routePath, tappedOn: readToday() };
  lastLink = { openedAt: Date.now(), origin };
  // Don't store a link that opens now, or it would open again at the next start.
  void setNavigatedFromDeepLink(isFirstScreenReady ? {} : origin);
  // Without a splash, the link opens now and must not open a second time.
  if (shownSplashes === 0) void setAppReopend(false);
  if (state) {
    dayOfLastLink = readToday();
    for (const listener of linkListeners) listener();
  }
  return state;
}

function toNavigationState(routePath: string, options?: LinkOptions) {
  if (routePath === '') return undefined;
  try {
    const state = getStateFromRoutePath(routePath.split('/').map(keepUndecodable).join('/'), options);
    const route = state && findFocusedRoute(state);
    // Otherwise a browser would show this path as the page's address.
    if (route) delete route.path;
    return state;
  } catch {
    return undefined;
  }
}

// The library decodes each part once and drops a path that it can't decode, so only undecodable parts are escaped.
const keepUndecodable = (part: string) => (decode(part) === part ? part.replaceAll('%', '%25') : part);

/** Returns a text that can't be decoded unchanged. */
function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** For an interface's first screen, once its data has loaded: the link to open now. Each link is returned only once. */
export async function takePendingLink(): Promise<DeepLinkOrigin | null> {
  isFirstScreenReady = true;
  const isReopened = await getAppReopend();
  const origin = await getNavigatedFromDeepLink();
  if (!origin?.navigatedFromDeeplink) return null;
  await setNavigatedFromDeepLink({});
  if (!isReopened || hasLapsed(origin)) return null;
  await setAppReopend(false);
  dayOfLastLink = readToday();
  return { navigatedFromDeeplink: true, originalPath: origin.originalPath ?? '', path: origin.path ?? '' };
}

const SIGNED_OUT_LINK = /^(invite$|guestOrdering$|catering_survey#)/;

/** For the signed-out screens: marks a link to one of them as opened. Other links stay pending until the sign-in. */
export async function resetSignedOutLink(): Promise<void> {
  isFirstScreenReady = false;
  const origin = await getNavigatedFromDeepLink();
  if (SIGNED_OUT_LINK.test(origin?.path ?? '')) await setNavigatedFromDeepLink({});
}

/** For the screens that links open: marks the link as opened. */
export async function resetDeeplinkObj(): Promise<void> {
  const origin = await getNavigatedFromDeepLink();
  if (origin?.navigatedFromDeeplink) await setNavigatedFromDeepLink({});
}

/** The same for the profile builder, which also opens by itself. Other links wait until it is done. */
export async function resetSurveyLink(): Promise<void> {
  const origin = await getNavigatedFromDeepLink();
  if (origin?.path === 'profileBuilder') await setNavigatedFromDeepLink({});
}

/** Opens the screen of a pending link. */
export function deeplinkNavigator(
  navigation: LinkNavigation,
  path: string,
  originalPath?: string,
  isV3 = false,
): void {
  if (path.includes('v3-dashboard')) {
    V3DeeplinkNavigator({ navigation, deeplink: path, originalPath });
    return;
  }
  const target = findLegacyTarget(path);
  if (!target) return;
  const { locationId, mealId, navigateToRating } = getParamFromDeepLink(path);
  const parameters = {
    locationId: locationId && decode(locationId),
    mealId: mealId && decode(mealId),
    navigateToRating: navigateToRating && decode(navigateToRating),
  };
  // The dashboard has no other screens of the older interface.
  if (!isV3) navigation.navigate(target.route, target.params?.(parameters));
  else if (target.dashboardRoute) navigation.navigate(target.dashboardRoute);
}

interface LegacyTarget {
  word: string;
  route: RouteName;
  dashboardRoute?: RouteName;
  params?: (link: ReturnType<typeof getParamFromDeepLink>) => object;
}

const legacyTargets: LegacyTarget[] = [
  {
    word: 'pantrio/findmyorder',
    route: 'PantrioCalendar',
    dashboardRoute: PAGE_NAME.orders,
    params: ({ locationId }) => ({ locationId, findMyOrder: true }),
  },
  {
    word: 'catering/findmyorder',
    route: 'CateringCalendar',
    dashboardRoute: PAGE_NAME.orders,
    params: ({ locationId }) => ({ locationId, findMyOrder: true }),
  },
  { word: 'pantrio/calendar', route: 'PantrioCalendar', params: ({ locationId }) => ({ locationId }) },
  { word: 'catering/calendar', route: 'CateringCalendar', params: ({ locationId }) => ({ locationId }) },
  { word: 'pantrio/mealdetails', route: 'PantrioMealDetails', params: (link) => link },
  {
    word: 'catering/mealdetails',
    route: 'MealDetails',
    params: ({ locationId, mealId }) => ({ locationId, id: mealId }),
  },
  { word: 'guestOrdering', route: 'GuestOrderingInterstitial' },
  { word: 'individual-preferences', route: 'IndividualPreferences' },
  { word: 'group-preferences', route: 'LocationPreferences' },
  {
    word: 'profileBuilder',
    route: PAGE_NAME.preferenceSurvey,
    dashboardRoute: PAGE_NAME.preferenceSurvey,
  },
];

const findLegacyTarget = (path: string) => legacyTargets.find(({ word }) => path.includes(word));

export function V3DeeplinkNavigator({
  navigation,
  deeplink,
  originalPath = '',
}: {
  navigation: LinkNavigation;
  deeplink: string;
  originalPath?: string;
}): void {
  const link = findDashboardLink(deeplink);
  if (!link) return;
  const values = getDashboardValues(originalPath);
  const names = Array.from(link.path.matchAll(/:(\w+)/g), ([, name = '']) => name);
  const read = (name: string) => (values[name] ? decode(values[name]) : link.defaults?.[name]);
  navigation.navigate(
    link.screen,
    names.length > 0 ? Object.fromEntries(names.map((name) => [name, read(name)])) : undefined,
  );
}
