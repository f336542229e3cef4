import { DATE_FORMATS, getToday } from '@/core/values/dates';

/** Route names of the older stack. */
export const PAGES = {
  pantrioCalendar: 'PantrioCalendar',
  pantrioOverview: 'PantrioOverview',
  cateringCalendar: 'CateringCalendar',
  cateringOverview: 'CateringOverview',
  cateringMealDetails: 'MealDetails',
  paymentHistory: 'PaymentHistory',
} as const;

/** The choice "None" of the location pickers. */
export const NO_LOCATION = { id: 0, name: 'None', label: 'None', resource_type: null, address: null };

export const DEEP_LINKS_DEFAULT_MESSAGE = 'That navigation is not accessible';
/** For a meal that the user had opened. */
export const GONE_MEAL_MESSAGE = 'This meal has been moved or cancelled.';
export const DEEP_LINKS_BUTTON_TEXT = 'Okay';
export const API_TIMEOUT_DEFAULT_MESSAGE = 'Something went wrong try again later';
export const API_TIMEOUT_DEFAULT_MESSAGE_CALENDAR = 'Something went wrong. Pull down to refresh';

/** A line chart needs more points than this. */
export const MIN_LINE_CHART = 1;
export const MEAL_ITEM_IMAGE_CLOUDINARY_WIDTH = 320;
export const MS_INTO_THE_PAST = 2_592_000_000;

/** Positions in a web path, counted from the empty part before the first "/". */
export const PRODUCT_CONTEXT_URL_INDEX = 2;
export const LOCATION_ID_URL_INDEX = 3;
export const PAGE_NAME_URL_INDEX = 4;
export const DEFAULT_PAGE_NAME = 'summary';

/** Sizes of the web application. */
export const HTML_FONT_SIZE = 16;
export const MAX_APP_CONTENT_WIDTH = '81.0625rem';
export const APP_HEADER_HEIGHT = '4.5rem';
export const APP_NAV_WIDTH = '4.5rem';
export const APP_MAIN_PAD = '4.5rem';
export const MIN_ONBOARDING_MODAL_WIDTH = '25rem';
export const MIN_ONBOARDING_MODAL_HEIGHT = '36rem';

/** The categories of the tags in the user's preferences. */
export const CATERING_PROTEIN_TAG_ID = 4;
export const CATERING_CUISINE_TAG_ID = 6;
export const CATERING_TASTE_TAG_ID = 7;
export const CATERING_DIETARY_TAG_ID = 12;
export const CATERING_ALLERGEN_TAG_ID = 13;
export const CATERING_STARCH_TAG_ID = 25;

export const RATINGS_INTERVALS = ['30 days', '3 months', '6 months', '12 months'] as const;
export type RatingsInterval = (typeof RATINGS_INTERVALS)[number];

/** The first and last day of the interval that ends today. */
export function ratingsIntervalToDateRange(interval: RatingsInterval): [start: string, end: string] {
  const [count, unit] = interval.split(' ');
  const start = getToday().subtract(Number(count), unit === 'days' ? 'day' : 'month');
  return [start.format(DATE_FORMATS.YYYYMMDD), getToday(DATE_FORMATS.YYYYMMDD)];
}

export function get_pathname_parts(pathname: string) {
  const parts: (string | undefined)[] = pathname.split('/');
  return {
    product_context: parts[PRODUCT_CONTEXT_URL_INDEX],
    location_id: parts[LOCATION_ID_URL_INDEX],
    page_name: parts[PAGE_NAME_URL_INDEX],
  };
}

interface ContextWithLocations {
  company: { locations: { id: number }[] };
  location?: number | null;
}

/** For snacks the user's assigned location, otherwise the company's first one. */
export function resolve_default_location_id({
  product_context,
  user,
}: {
  product_context: 'catering' | 'pantrio' | 'snacks';
  user: { product_context_data: Record<string, ContextWithLocations> };
}): number {
  const context = user.product_context_data[product_context];
  const locations = context?.company.locations ?? [];
  const assigned = product_context === 'snacks' && locations.find(({ id }) => id === context?.location);
  const location = assigned || locations[0];
  if (!location) throw new Error(`The user has no location for ${product_context}.`);
  return location.id;
}
