import { makeUser, wireProfile } from '@/dashboard/state/testing/makers';
import { serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { setCalendarFilters } from '../calendar/calendarActions';
import { loadCalendar } from '../calendar/calendarLoading';
import { selectCalendar } from '../calendar/calendarSelectors';
import { wireLocationEntry, wireOrderTotal, wireService } from './wire';

export const DATE = '2024-05-06';

/** The calendar's requests for that day. */
export const GET_MENUS = `GET /api/v5/dashboard/meal_service_details?location_id=12&date=${DATE}&use_user_schedule=false`;
export const GET_ORDERS = `GET /api/v5/dashboard/orders?date=${DATE}`;
export const GET_TOTAL = `GET /api/v5/dashboard/order_total?date=${DATE}`;
export const GET_RATINGS = 'GET /api/v5/dashboard/ratings/get_ratings_for_meals?meal_ids=7';
export const GET_WEEK =
  'GET /api/v5/dashboard/location_user_meal_services/?start_date=2024-05-06&end_date=2024-05-12&location_id=12&use_user_schedule=false';
export const GET_PROFILE = 'GET /api/v5/dashboard/me/';

/** A new order, and changes of the line that `makeOrder` makes. */
export const POST_ORDER = 'POST /api/v5/dashboard/orders';
export const PATCH_ORDER = 'PATCH /api/v5/dashboard/orders/90';
export const DELETE_ORDER = 'DELETE /api/v5/dashboard/orders/90';

/** Waits for requests that no operation awaits, such as those for the ratings. */
export const answersToArrive = () => new Promise((resolve) => setTimeout(resolve, 0));

/** The store of a user who looks at that day, for which `serve` returns one lunch. `answers` replace the usual ones. */
export function startCalendar({
  answers = {},
  profile,
}: { answers?: Record<string, unknown>; profile?: Parameters<typeof makeUser>[0] } = {}) {
  const given: Record<string, unknown> = {
    [GET_MENUS]: [wireLocationEntry(wireService())],
    [GET_ORDERS]: [],
    [GET_TOTAL]: wireOrderTotal(),
    [GET_RATINGS]: [],
    [GET_PROFILE]: wireProfile(),
    ...answers,
  };
  const store = makeStore({ user: makeUser(profile) });
  store.dispatch(setCalendarFilters({ date: DATE }));
  return {
    /** A test can change these answers for later requests. */
    answers: given,
    calendar: () => selectCalendar(store.getState()),
    load: async (refresh = false) => {
      await store.dispatch(loadCalendar({ date: DATE, locationIds: [12], refresh }));
      await answersToArrive();
    },
    sent: serve(given),
    store,
  };
}
