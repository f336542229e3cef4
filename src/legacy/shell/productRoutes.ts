import { PAGES } from '@/core/legacyConstants';

export const PRODUCT_ROUTES = {
  catering: { calendar: PAGES.cateringCalendar, overview: PAGES.cateringOverview },
  pantrio: { calendar: PAGES.pantrioCalendar, overview: PAGES.pantrioOverview },
} as const;
