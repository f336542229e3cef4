/*
 * Fixed values for the calendar: its views and filters, and the wording and colours of meal
 * statuses. The colour tables feed `MENU_STATUS_MAPPING`, which joins background, text colour, dot
 * and label into one style for each status. The keys of the background table define which statuses
 * exist, so a new status starts there and the compiler then asks for its style. Delivery statuses
 * worded by the backend take a separate route, through a map from their text to a dot colour.
 */
import { ALL_TEXT } from './menuConstants';

/** The calendar's views and filters, and the texts and colours of meal statuses. */

export const VIEW_BY_CALENDAR_TYPE = { daily: 'daily', weekly: 'weekly' } as const;
/**
 * Has the same keys as `VIEW_BY_CALENDAR_TYPE`, whose values equal its keys, so a stored type
 * finds its label directly.
 */
export const VIEW_BY_CALENDAR_TYPE_LABEL = { daily: 'Daily View', weekly: 'Weekly View' } as const;

/**
 * These values are also the second half of a saved view, though there they are capitalized only in
 * the key: 'weekly' and 'schedule' give 'weekly_schedule'.
 */
export const VIEW_BY_MENU_TYPE = { locations: 'locations', schedule: 'schedule' } as const;
export const VIEW_BY_MENU_TYPE_LABEL = { locations: 'My Locations', schedule: 'My Schedule' } as const;
/**
 * Other names for the same two values; comparing with either table gives the same result.
 */
export const VIEW_BY_MENU_OPTIONS = {
  myLocations: VIEW_BY_MENU_TYPE.locations,
  mySchedule: VIEW_BY_MENU_TYPE.schedule,
} as const;
/** @public */
export const VIEW_BY_MENU_DROPDOWN_OPTIONS = [
  { label: VIEW_BY_MENU_TYPE_LABEL.schedule, value: VIEW_BY_MENU_TYPE.schedule },
  { label: VIEW_BY_MENU_TYPE_LABEL.locations, value: VIEW_BY_MENU_TYPE.locations },
] as const;

/** The saved view: a calendar type and a menus type joined by "_". */
export const VIEW_BY_OPTION_VALUES = {
  dailyLocations: 'daily_locations',
  dailySchedule: 'daily_schedule',
  weeklyLocations: 'weekly_locations',
  weeklySchedule: 'weekly_schedule',
} as const;

/**
 * Each value equals its key, so it can serve as the name of a filter field.
 */
export const CALENDAR_FILTER_OPTIONS = {
  date: 'date',
  quickFilter: 'quickFilter',
  selectedLocation: 'selectedLocation',
} as const;
/**
 * Equal to the general "no restriction" value, so a check against either constant works for
 * locations. It is a filter value; the tab has a text of its own.
 */
export const SELECTED_ALL_LOCATIONS = ALL_TEXT;
/** @public */
export const ALL_LOCATIONS_TAB_TEXT = 'All Locations';

/** @public */
export const COMMON_FILTER_OPTIONS = {
  allergen: 'allergen',
  dietary: 'dietary',
  itemCategory: 'itemCategory',
  itemsICanAfford: 'itemsICanAfford',
} as const;

/** The two dish filters that the backend keeps for the user. @public */
export const COMMON_PERSISTED_FILTER_OPTIONS = {
  dashFilterAvailableItemsOnly: 'dashFilterAvailableItemsOnly',
  dashFilterMatchesTasteProfile: 'dashFilterMatchesTasteProfile',
} as const;

/** @public */
export const CALENDAR_FILTER_SESSION_STORAGE_KEY = 'dashboardCalendarFiltersV2';
/** @public */
export const CALENDAR_FILTERS_TO_SAVE_IN_SESSION = { date: CALENDAR_FILTER_OPTIONS.date } as const;

export const ORDER_QUANTITY_ACTIONS = { DECREASED: 'decreased', INCREASED: 'increased' } as const;
/**
 * The union 'decreased' | 'increased', derived from the table so that the two can't drift apart.
 */
export type OrderQuantityAction = (typeof ORDER_QUANTITY_ACTIONS)[keyof typeof ORDER_QUANTITY_ACTIONS];

/** The delivery status of a meal, as the backend words it. */
export const DASHBOARD_STATUES = {
  beingPrepped: 'Being Prepped',
  delivered: 'Delivered',
  inTransit: 'In Transit',
  orderPrep: 'Order Prep',
  readyForDelivery: 'Ready for Delivery',
  runningLate: 'Running Late',
  sample: 'Sample',
} as const;

/**
 * These values are display texts already, unlike the keys, so `partial` stands for 'Partially
 * Delayed'.
 */
export const MEAL_SERVICE_STATUS = {
  onTrack: 'On Track',
  delayed: 'Delayed',
  partial: 'Partially Delayed',
} as const;

/**
 * Key and value differ for `soldOut`, whose value is 'sold_out'. The labels below are keyed by
 * value, so look them up with 'sold_out' and not with 'soldOut'.
 */
export const MEAL_AVAILABILITY = { available: 'available', limited: 'limited', soldOut: 'sold_out' } as const;
/** @public */
export const MEAL_AVAILABILITY_LABEL = {
  [MEAL_AVAILABILITY.available]: 'Available',
  [MEAL_AVAILABILITY.limited]: 'Limited',
  [MEAL_AVAILABILITY.soldOut]: 'Sold Out',
} as const;

/** Each value is also a type of status pill. */
export const MEAL_INDICATOR_STATUS = {
  delivered: 'delivered',
  limitedSupply: 'limitedSupply',
  soldOut: 'soldOut',
} as const;
/**
 * Each member is also a `MenuStatusType`, which lets an indicator pick its style from
 * `MENU_STATUS_MAPPING`.
 */
export type MealIndicatorStatus = (typeof MEAL_INDICATOR_STATUS)[keyof typeof MEAL_INDICATOR_STATUS];

/** Colours of dots and status texts. */
export const mealStatusColors = {
  beingPrepped: '#B4B4B4',
  delivered: '#60AD07',
  inTransit: '#CCE859',
  orderBy: '#5AAAFA',
  partial: '#FFAB00',
  runningLate: '#FF4C00',
  sample: '#A0522D',
} as const;

/**
 * Backgrounds of the status pills. `MenuStatusType` is taken from these keys: adding or removing
 * one changes the type, and `MENU_STATUS_MAPPING` must follow.
 */
export const mealStatusBgColors = {
  beingPrepped: '#F2F2F2',
  delivered: '#EFF5F9',
  endsIn: '#FBEAE6',
  inTransit: '#F0FACE',
  limitedSupply: '#FFF7E5',
  orderBy: '#5AAAFA',
  runningLate: '#FFEDE5',
  sample: '#FFE59A',
  soldOut: '#FF4C00',
} as const;

/**
 * `common` is for pills that rely on their dot and background to stand out: being prepped, in
 * transit and running late. The other keys name their status.
 */
export const mealStatusTextColors = {
  common: '#1A1A1A',
  delivered: '#595959',
  endsIn: '#FF6B2C',
  limitedSupply: '#595959',
  orderBy: '#FFFFFF',
  sample: '#A0522D',
  soldOut: '#FFFFFF',
} as const;

/**
 * The same colour as the `limitedSupply` background, but a separate value: changing one leaves the
 * other as it is.
 */
export const sampleMenuBackgroundColor = '#FFF7E5';
/** @public */
export const menuItemStatusColors = { new: '#bf33ff' } as const;

/** The dot of a delivery status; a status without an entry takes the theme's secondary colour. */
export const DASHBOARD_STATUS_COLOR_MAP: Partial<Record<string, string>> = {
  [DASHBOARD_STATUES.delivered]: mealStatusColors.delivered,
  [DASHBOARD_STATUES.inTransit]: mealStatusColors.inTransit,
  [DASHBOARD_STATUES.runningLate]: mealStatusColors.runningLate,
  [DASHBOARD_STATUES.beingPrepped]: mealStatusColors.beingPrepped,
  [DASHBOARD_STATUES.sample]: mealStatusColors.sample,
};

/**
 * Leaves out `limitedSupply` and `soldOut`, which come from `MEAL_INDICATOR_STATUS`. Together the
 * two tables cover every `MenuStatusType`, with `delivered` in both.
 */
export const MENU_STATUS_TYPES = {
  beingPrepped: 'beingPrepped',
  delivered: 'delivered',
  endsIn: 'endsIn',
  inTransit: 'inTransit',
  orderBy: 'orderBy',
  runningLate: 'runningLate',
  sample: 'sample',
} as const;

/**
 * Derived from the backgrounds because that table has an entry for every pill; the dot and text
 * colours lack some.
 */
export type MenuStatusType = keyof typeof mealStatusBgColors;

/**
 * How one pill looks. In the mapping below a pill has a dot, a custom icon or, for `delivered`,
 * neither.
 */
export interface MenuStatusStyle {
  bgColor: string;
  /**
   * Given exactly where `hideDot` is false.
   */
  dotColor?: string;
  /**
   * Says only that there is an icon; which one isn't part of the style.
   */
  hasCustomIcon: boolean;
  hideDot: boolean;
  /** Absent where the caller brings the text. */
  statusText?: string;
  /**
   * Set for `endsIn` alone. `orderBy` has no `statusText` either, but leaves this undefined.
   */
  showCustomText?: boolean;
  textColor: string;
}

/**
 * `Record` makes the compiler reject a missing status, so a lookup by `MenuStatusType` needs no
 * fallback. The texts are for display and can differ from the backend's: 'Being Prepped' there is
 * 'Being Prepared' here.
 */
export const MENU_STATUS_MAPPING: Record<MenuStatusType, MenuStatusStyle> = {
  beingPrepped: {
    bgColor: mealStatusBgColors.beingPrepped,
    dotColor: mealStatusColors.beingPrepped,
    hasCustomIcon: false,
    hideDot: false,
    statusText: 'Being Prepared',
    textColor: mealStatusTextColors.common,
  },
  delivered: {
    bgColor: mealStatusBgColors.delivered,
    hasCustomIcon: false,
    hideDot: true,
    statusText: 'Delivered',
    textColor: mealStatusTextColors.delivered,
  },
  endsIn: {
    bgColor: mealStatusBgColors.endsIn,
    hasCustomIcon: true,
    hideDot: true,
    showCustomText: true,
    textColor: mealStatusTextColors.endsIn,
  },
  inTransit: {
    bgColor: mealStatusBgColors.inTransit,
    dotColor: mealStatusColors.inTransit,
    hasCustomIcon: false,
    hideDot: false,
    statusText: 'In Transit',
    textColor: mealStatusTextColors.common,
  },
  limitedSupply: {
    bgColor: mealStatusBgColors.limitedSupply,
    hasCustomIcon: true,
    hideDot: true,
    statusText: 'Limited Supply',
    textColor: mealStatusTextColors.limitedSupply,
  },
  orderBy: {
    bgColor: mealStatusBgColors.orderBy,
    hasCustomIcon: true,
    hideDot: true,
    textColor: mealStatusTextColors.orderBy,
  },
  runningLate: {
    bgColor: mealStatusBgColors.runningLate,
    dotColor: mealStatusColors.runningLate,
    hasCustomIcon: false,
    hideDot: false,
    statusText: 'Running Late',
    textColor: mealStatusTextColors.common,
  },
  sample: {
    bgColor: mealStatusBgColors.sample,
    dotColor: mealStatusColors.sample,
    hasCustomIcon: false,
    hideDot: false,
    statusText: 'Sample',
    textColor: mealStatusTextColors.sample,
  },
  soldOut: {
    bgColor: mealStatusBgColors.soldOut,
    hasCustomIcon: true,
    hideDot: true,
    statusText: 'Sold Out',
    textColor: mealStatusTextColors.soldOut,
  },
};
