import { logout } from '@/core/session/logout';
import { isOrderConflict } from '@/dashboard/data/ordering/orderSavingApi';
import { refusal, serve } from '@/dashboard/state/testing/server';
import { makePantrioMealAnswer, makePantrioOrderLine } from '../testing/pantrioMakers';
import { getMeal, getOrderTotalBreakdown, isSoldOut, saveMealOrder } from './pantrioApi';

jest.mock('@/core/session/logout', () => ({ logout: jest.fn(async () => undefined) }));

const ORDER = 'GET /api/v4/pantrio/meals/12/user_orders';
const SAVE = 'PUT /api/v4/pantrio/meals/12/user_orders';
const cookies = { sso_session: 'token' };
const order = [makePantrioOrderLine({ namesOnBoxes: ['Ann', 'Bo'], quantity: 2 })];
const page = (status: number) => new Response('<h1>Oops</h1>', { status });

function failToSave(answer: Response): Promise<unknown> {
  serve({ [ORDER]: [], [SAVE]: answer });
  return saveMealOrder({ cookies, edit: () => order, mealId: 12 }).catch((failure: unknown) => failure);
}

test('a meal can be requested without its display tags', async () => {
  const sent = serve({ 'GET /api/v4/pantrio/meals/12?no_display_tags=1': makePantrioMealAnswer() });
  expect(await getMeal({ cookies, mealId: 12, noDisplayTags: true })).toMatchObject({ id: 12 });
  expect(sent[0]?.token).toBe('Token token');
});

test('the total is requested for the given dishes', async () => {
  const sent = serve({ 'POST /api/v4/pantrio/order_total': { results: { sales_tax: 90 } } });
  const items = [{ itemId: 3, quantity: 2 }];
  expect(await getOrderTotalBreakdown({ cookies, items, mealId: 12 })).toEqual({ salesTax: 90 });
  expect(sent[0]?.body).toEqual({ meal_id: 12, items: [{ item_id: 3, quantity: 2 }] });
});

test('an order is cancelled by an empty list', async () => {
  const sent = serve({ [ORDER]: order, [SAVE]: [] });
  await saveMealOrder({ cookies, edit: () => [], mealId: 12 });
  expect(sent[1]?.body).toEqual([]);
});

test.each(['user_order_conflict', 'user_meal_service_order_limit_exceeded'])(
  'a save that is refused with "%s" fails with that body',
  async (code) => {
    const failure = await failToSave(refusal(409, { code, meta: { meal_type: 'Lunch' } }));
    expect(failure).toEqual({ code, meta: { meal_type: 'Lunch' } });
    expect([isOrderConflict(failure), isSoldOut(failure)]).toEqual([true, false]);
  },
);

test.each([
  ['another code', refusal(409, { code: 'out_of_stock' })],
  ['no JSON', page(409)],
])('a conflict with %s means that a dish has sold out', async (_title, answer) => {
  expect(isSoldOut(await failToSave(answer))).toBe(true);
});

test.each([
  [500, 0],
  [401, 1],
])('a save that gets a web page with status %d fails with that status', async (status, signOuts) => {
  expect(await failToSave(page(status))).toMatchObject({
    name: 'unable to save meal order for meal 12. Order: \n{ itemId: 1, namesOnBoxes: [Ann, Bo] quantity: 2 }',
    stack: String(status),
  });
  expect(logout).toHaveBeenCalledTimes(signOuts);
});
