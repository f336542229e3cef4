/** Where the Meal Details page leads back to: the values of its route's `previousScreenName`. */
export const BACK_TO_PAGE_OPTIONS = { calendar: 'calendar', orders: 'orders' } as const;

/** The calendar's label also names its menus view. */
export const BACK_TO_PAGE_LABELS = {
  'calendar-schedule': 'Meal Calendar | My Schedule',
  'calendar-locations': 'Meal Calendar | My Locations',
  orders: 'Orders',
} as const;
