/** Values of the Meal Details route's `previousScreenName`, which decides where its back link leads. */
export const BACK_TO_PAGE_OPTIONS = { calendar: 'calendar', orders: 'orders' } as const;

/** The calendar's label also includes its menus view. */
export const BACK_TO_PAGE_LABELS = {
  'calendar-schedule': 'Meal Calendar | My Schedule',
  'calendar-locations': 'Meal Calendar | My Locations',
  orders: 'Orders',
} as const;
