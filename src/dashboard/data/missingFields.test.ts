/*
 * Checks that the API functions fill in what a backend answer leaves out or sends as null. Each
 * row of the table pairs a request with an incomplete answer and the value that must come back,
 * and the test body serves that answer before it makes the request.
 */
import { wireProfile } from '@/dashboard/state/testing/makers';
import { serve } from '@/dashboard/state/testing/server';
import { getScheduleSettings } from '@/dashboard/state/user/scheduleApi';
import { getUserData } from '@/dashboard/state/user/userApi';
import { getLocationUserMealServices, getOrderTotalBreakdown } from './meals/mealServicesApi';
import { getUserTransactionDetail } from './orders/invoicesApi';
import { getPastOrders } from './orders/ordersApi';

const cookies = { sso_session: 'key' };
const date = '2024-05-06';
const span = { cookies, startDate: date, endDate: date };

const getRestrictions = async () => (await getUserData({ cookies })).dietaryAllergenInfo;
const getTotal = () => getOrderTotalBreakdown({ cookies, date });
const getDays = () => getLocationUserMealServices(span);
const getFirstMenu = async () =>
  (await getScheduleSettings({ cookies, userScheduleId: 9 })).defaultProductView;
const getLines = async () => (await getUserTransactionDetail({ cookies, transactionId: 71 })).lineItems;
/**
 * With no order or meal in the result this gives undefined, which doesn't equal the expected empty
 * list, so a lost meal fails the test.
 */
const getPastDishes = async () => Object.values(await getPastOrders(span)).flat()[0]?.meals[0]?.items;

const totalOf = (days: object) => ({ companies: [{ days }] });
/**
 * 16:00 UTC is noon in New York on that day, so the meal falls on the requested date in both
 * zones.
 */
const meal = { meal: 7, meal_time: '2024-05-06T16:00:00Z', address_timezone: 'America/New_York' };

// Null days are read in two ways: the order total drops such a day, while the meal services keep
// its date with an empty record.
test.each<[missing: string, ask: () => Promise<unknown>, answer: unknown, read: unknown]>([
  ["a profile's restrictions", getRestrictions, wireProfile({ dietary_allergen_info: null }), []],
  ["a total's companies", getTotal, { companies: null }, { companies: [] }],
  ["a company's days", getTotal, { companies: [{ id: 3 }] }, { companies: [{ id: 3, days: {} }] }],
  ["a company's days (null)", getTotal, { companies: [{ days: null }] }, { companies: [{ days: {} }] }],
  ["a total's day", getTotal, totalOf({ [date]: null }), totalOf({})],
  ["a total's meals", getTotal, totalOf({ [date]: {} }), totalOf({ [date]: { meal_types: {} } })],
  ['a day', getDays, { [date]: null }, { [date]: {} }],
  ["a day's orders", getDays, { [date]: { 12: [], user: null } }, { [date]: { 12: [] } }],
  ['the menu to show first', getFirstMenu, { id: 9 }, 'refectra'],
  ['the menu to show first (null)', getFirstMenu, { default_product_view: null }, 'refectra'],
  ['the menu to show first (empty)', getFirstMenu, { default_product_view: '' }, 'refectra'],
  ["a past meal's dishes", getPastDishes, [meal], []],
  ["a past meal's dishes (null)", getPastDishes, [{ ...meal, items: null }], []],
  ["a charge's lines", getLines, { transaction_id: 71 }, []],
])('an answer may lack %s', async (_, ask, answer, read) => {
  // Any key is found here and gives the row's answer, so rows needn't name their endpoint.
  serve(new Proxy({}, { has: () => true, get: () => answer }));
  expect(await ask()).toEqual(read);
});
