import { PAGES } from '../constants';

export const PRODUCT_ROUTES = {
  catering: { calendar: PAGES.cateringCalendar, overview: PAGES.cateringOverview },
  pantrio: { calendar: PAGES.pantrioCalendar, overview: PAGES.pantrioOverview },
} as const;
