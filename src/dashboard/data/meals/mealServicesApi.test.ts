/*
 * Checks which requests the meal API functions send and what they make of the answers. `serve` is
 * given answers keyed by method and full path and returns the list in which the sent requests
 * appear. Two tables pair a short request line with the call that should produce it, the first for
 * requests without a body and the second for those with one. A last test looks at returned values
 * instead of requests.
 */
import { makeOrder } from '@/dashboard/state/testing/dishes';
import { serve } from '@/dashboard/state/testing/server';
import { deleteUserOrder, patchUserOrder } from '../ordering/orderSavingApi';
import {
  deleteUserFavorite,
  fetchSampleMenus,
  getLocationUserMealServices,
  getMealServices,
  getOrderTotalBreakdown,
  getTeamRatingsAndComments,
  getUserOrders,
  getWeeklyMealServices,
  getWeeklyUserMealServices,
  postUserFavorite,
} from './mealServicesApi';

const cookies = { sso_session: 'key' };
const date = '2024-05-06';
const week = { cookies, startDate: date, endDate: '2024-05-12' };
const span = 'start_date=2024-05-06&end_date=2024-05-12';
const service = { cookies, date, locationId: 12, mealType: 'Happy Hour', time: '12:00:00' };
/**
 * A string pattern replaces only the first space, the one after the method: "GET sample_menus"
 * becomes "GET /api/v5/dashboard/sample_menus".
 */
const nameOf = (request: string) => request.replace(' ', ' /api/v5/dashboard/');

test.each<[string, () => Promise<unknown>]>([
  [`GET meal_service_details?date=${date}&use_user_schedule=false`, () => getMealServices({ cookies, date })],
  [
    `GET meal_service_details?location_id=12,34&date=${date}&use_user_schedule=true`,
    () => getMealServices({ cookies, date, locationId: '12,34', useUserSchedule: true }),
  ],
  [
    `GET location_user_meal_services/?${span}&location_id=12&use_user_schedule=false`,
    () => getLocationUserMealServices({ ...week, locationId: 12 }),
  ],
  [
    `GET weekly_meal_service_details/?location_id=12&${span}&use_user_schedule=false`,
    () => getWeeklyMealServices({ ...week, assignedLocations: [], locationId: 12 }),
  ],
  [
    `GET weekly_user_meal_services_info/?${span}&use_user_schedule=true`,
    () => getWeeklyUserMealServices({ ...week, useUserSchedule: true }),
  ],
  [`GET orders?date=${date}`, () => getUserOrders({ cookies, date })],
  ['DELETE orders/90', () => deleteUserOrder({ cookies, orderId: 90 })],
  [`GET order_total?date=${date}`, () => getOrderTotalBreakdown({ cookies, date })],
  [
    `GET order_total?date=${date}&timespan=weekly`,
    () => getOrderTotalBreakdown({ cookies, date, timespan: 'weekly' }),
  ],
  [
    `GET order_total?date=${date}&location_id=12&meal_type=Happy%20Hour&time=12%3A00%3A00`,
    () => getOrderTotalBreakdown(service),
  ],
  ['DELETE user_favorites/5', () => deleteUserFavorite({ cookies, id: 5 })],
  [
    'GET ratings/get_team_comments_and_ratings?meal_ids=7,8',
    () => getTeamRatingsAndComments({ cookies, mealIds: [7, 8] }),
  ],
  ['GET sample_menus', () => fetchSampleMenus({ cookies })],
])('%s', async (request, ask) => {
  const named = nameOf(request);
  // An empty list passes through the formatters of this module: `formatOrderTotal` finds no
  // `companies` in it and returns it as it is, and the others loop zero times.
  const sent = serve({ [named]: [] });
  await ask();
  // Comparing the whole list also proves that a call sends exactly one request. The order of the
  // query's parts counts, since the request is compared as text.
  expect(sent).toEqual([{ request: named, body: undefined, token: 'Token key' }]);
});

// An id that is null and an id that is left out must both be missing from the body. `toEqual`
// overlooks undefined fields but not null ones, so a `vendor: null` would fail here.
test.each<[string, () => Promise<unknown>, object]>([
  [
    'PATCH orders/90',
    () => patchUserOrder({ cookies, orderId: 90, payload: makeOrder(1, { oldQuantity: 2 }) }),
    { id: 90, item: 812, meal: 7, names: ['Ann Lee'], old_quantity: 2, quantity: 1 },
  ],
  [
    'POST user_favorites',
    () => postUserFavorite({ cookies, mealId: 7, menuItem: 812, vendorId: null }),
    { meal_id: 7, menu_item: 812 },
  ],
  ['POST user_favorites', () => postUserFavorite({ cookies, vendorId: 4 }), { vendor: 4 }],
])('%s sends its body', async (request, ask, body) => {
  const sent = serve({ [nameOf(request)]: { id: 90 } });
  await ask();
  expect(sent[0]!.body).toEqual(body);
});

test('a deletion answers the id of the line, colleagues speak newest first', async () => {
  // The older comment comes first in the answer, so the test fails if the list is passed on
  // unsorted.
  const comments = ['2024-05-06T10:00:00Z', '2024-05-06T12:00:00Z'].map((updated_at) => ({ updated_at }));
  serve({
    'DELETE /api/v5/dashboard/orders/90': '',
    'GET /api/v5/dashboard/ratings/get_team_comments_and_ratings?meal_ids=7': comments,
  });
  // The answer to the deletion is empty, so the 90 has to come from the call's own argument.
  expect(await deleteUserOrder({ cookies, orderId: 90 })).toEqual({ isDeleting: true, item: 90 });
  const [newest] = await getTeamRatingsAndComments({ cookies, mealIds: [7] });
  expect(newest?.updatedAt).toBe('2024-05-06T12:00:00Z');
});
