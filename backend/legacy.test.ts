/*
 * Checks the v4 routes for orders and ratings against each other and against the v5 routes that
 * show the same data. A test signs a person in, writes through `order` or `send`, and reads the
 * effect back through `get`, often comparing it with a reading taken before. Many expected figures
 * rest on TODAY and on the people, meals and dishes in the world, so a change to that data can
 * break them.
 */
import { CURRY, RAMEN, TODAY, ask, at, list, runBackend, signIn } from './testing';

runBackend();

// Today's two lunches at Harbor Street, one at Mill Yard, and Monday's Pasta Counter.
const [LUNCH, OTHER_LUNCH, MILL_YARD, BUFFET] = [7_990_101, 7_990_102, 7_991_101, 7_980_106];
const [SAMOSAS, RIGATONI] = [2107, 2701];
const DAY = `start=${TODAY}&end=${TODAY}`;
const MONTH = `start=2026-02-08&end=${TODAY}`;

/**
 * Signs a person in and returns helpers bound to that token. The `id` is the one from v4, which
 * differs from the person's id in the v5 dashboard.
 */
async function signedIn(email: string) {
  const { token } = await signIn(email);
  const send = (method: string, path: string, body?: unknown) => ask(method, `/api/${path}`, { token, body });
  // Follows the keys in `inside` into the body, and gives the whole body without any. The status
  // is lost here, so tests that need it call `send`.
  const get = async (path: string, ...inside: (string | number)[]) =>
    at((await send('GET', path)).body, ...inside);
  // Sends the complete order for a meal, so an empty object cancels it. Object keys are strings,
  // hence the conversion: { 2401: 1 } becomes [{ item_id: 2401, quantity: 1 }].
  const order = (meal: number, quantities: Record<number, number>) =>
    send(
      'PUT',
      `v4/pantrio/meals/${meal}/user_orders`,
      Object.entries(quantities).map(([item, quantity]) => ({ item_id: Number(item), quantity })),
    );
  const total = async (meal_id: number, item_id: number, quantity: number) =>
    at(
      (await send('POST', 'v4/pantrio/order_total', { meal_id, items: [{ item_id, quantity }] })).body,
      'results',
    );
  return { get, id: await get('v4/catering/me', 'results', 'id'), order, send, total };
}

/**
 * Picks one value out of each row, in the order of the rows.
 */
const column = (rows: unknown, ...path: string[]) => list(rows).map((row) => at(row, ...path));

describe('orders', () => {
  it('follows an order and its cancellation everywhere, in both interfaces', async () => {
    const { get, id, order } = await signedIn('aldo@fernhill.example');
    const ofCompany = `company_id=31&start_date=${TODAY}&end_date=${TODAY}`;
    // The day has other meals too, which would blur the expected lists.
    const ofLunch = (rows: unknown) => list(rows).filter((row) => at(row, 'meal_type') === 'Lunch');
    // A function, so that each call asks all the routes afresh.
    const views = async () => ({
      lines: await get(`v4/pantrio/meals/${LUNCH}/user_orders`),
      ofDay: column(await get(`v4/pantrio/user_orders?${DAY}&address_id=412`), 'meal_id').includes(LUNCH),
      meals: ofLunch(await get(`v4/pantrio/meals?${DAY}&address_id=412`)).map((meal) => [
        at(meal, 'ordered_items'),
        at(meal, 'user_has_order_in_meal_service'),
      ]),
      left: await get(`v4/pantrio/meals/${LUNCH}?`, 'items', 0, 'last_minute_quantity_available'),
      flag: column(
        ofLunch(await get(`v5/company_meal_service_user_has_ordered?${ofCompany}`, TODAY)),
        'has_order',
      ),
      remaining: await get(`v4/pantrio/subsidy_used?meal=${LUNCH}`, 'results', 'remaining_orderable_amount'),
      percent: await get(`v4/pantrio/daily_subsidy_used?${DAY}`, 'results', '2026-03-09', TODAY, 'Lunch'),
      boxes: column(
        ofLunch(await get(`v4/pantrio/pickup_codes?${ofCompany}`, 'results')),
        'user_name',
      ).filter((name) => name === 'Aldo Ferrante').length,
      newer: column(await get(`v5/dashboard/orders?date=${TODAY}`), 'meal').includes(LUNCH),
    });
    // Taken before ordering: the quantity left is compared with it, and after the cancellation so
    // is everything else.
    const before = await views();

    await order(LUNCH, { [CURRY]: 2 });
    // Two curries cost 2500 cents. With the 3200 remaining that makes 5700, of which 2500 is 44
    // percent. In `meals`, the flag is true for the other lunch, not for the one that holds the
    // order.
    expect(await views()).toMatchObject({
      lines: [{ item_id: CURRY, quantity: 2, user_id: id, box_display_labels: [{}, {}] }],
      ofDay: true,
      meals: [
        [2, false],
        [0, true],
      ],
      left: Number(before.left) - 2,
      flag: [true],
      remaining: 3200,
      percent: 44,
      boxes: 2,
      newer: true,
    });

    // An empty order is the cancellation.
    await order(LUNCH, {});
    expect(await views()).toEqual(before);
  });

  it.each([
    ['user_order_conflict', MILL_YARD, { 2401: 1 }],
    ['user_meal_service_order_limit_exceeded', OTHER_LUNCH, { [RAMEN]: 4 }],
    ['item_unavailable', LUNCH, { [SAMOSAS]: 41 }],
    ['item_unavailable', 8_072_101, { [RIGATONI]: 1 }],
  ])('refuses with 409 %s for meal %i and keeps what was saved', async (code, meal, quantities) => {
    const { get, order } = await signedIn('vera@fernhill.example');
    // The third case below orders for this same meal, so a refusal must not clear the saved lines
    // before it checks the new ones. The answer to the PUT has the same form as the later GET.
    const saved = await order(LUNCH, { [CURRY]: 1 });
    expect(await order(meal, quantities)).toMatchObject({ status: 409, body: { code } });
    expect(await get(`v4/pantrio/meals/${LUNCH}/user_orders`)).toEqual(saved.body);
  });

  it('totals the items sent in place of the saved order, beside the other meals, and stores nothing', async () => {
    const { get, order, total } = await signedIn('vera@fernhill.example');
    // The samosas must not show up in the totals, since the curries asked about take their place.
    await order(LUNCH, { [SAMOSAS]: 1 });
    // In cents, 2500 for the curries and 1300 for this ramen make 3800. The company's 70 percent
    // is 2660, which leaves 1140 to pay.
    await order(OTHER_LUNCH, { [RAMEN]: 1 });

    // Two curries at $12.50 and the ramen at $13.00, of which the company pays 70 %.
    expect(await total(LUNCH, CURRY, 2)).toMatchObject({
      item_subtotal_this_meal_with_service_fees: 2314,
      taxes_with_est_transaction_fees: 186,
      total_this_meal_with_transaction_fee: 2500,
      subtotal_other_meals: 1300,
      num_other_items: 1,
      subtotal_all_meals: 3800,
      subsidy: 2660,
      total: 1140,
      subsidy_remaining: 1900,
    });
    // toMatchObject compares the length of arrays too, so an added line of curry would fail here.
    expect(await get(`v4/pantrio/meals/${LUNCH}/user_orders`)).toMatchObject([{ item_id: SAMOSAS }]);
  });

  it('charges the buy-in first', async () => {
    const { total } = await signedIn('walt@copperfield.example');
    // Both figures are 500, so the buy-in is all that this person pays for the item.
    expect(await total(7_995_101, 2301, 1)).toMatchObject({ total: 500, total_user_buy_in: 500 });
  });

  it('stops paying when the free days of a week are taken', async () => {
    const { get, order } = await signedIn('finn@northlight.example');
    // Asked again on each call, because an order for another day changes the answer.
    const thursday = () => get('v4/pantrio/meals/8013101', 'user_subsidy_information', 'subsidy_type');
    expect(await thursday()).toBe('full');

    // The day before the limit: Thursday was still paid in full, and with this order three of
    // three days are used.
    await order(7_993_101, { [CURRY]: 1 });
    expect(await thursday()).toBe('none');
    expect(await get('v4/pantrio/weekly_meal_limits?meal=8013101', 'results')).toEqual([
      { meal_type: 'Lunch', full_subsidy_days_used: 3, full_subsidy_days_available: 3 },
    ]);
    // The key is the Monday of the week, although the question names a single day. Three of three
    // days gives 100.
    expect(await get(`v4/pantrio/weekly_subsidy_used?${DAY}`, 'results')).toEqual({
      '2026-03-09': [{ meal_type: 'Lunch', percent_subsidy_used: 100 }],
    });
  });
});

test.each(['v4/pantrio/meals?address_id=412', 'v4/scheduled_meals?company_address=412'])(
  '%s lists the earliest first, each between its neighbours',
  async (path) => {
    const { get } = await signedIn('vera@fernhill.example');
    const meals = await get(`${path}&start=2026-03-02&end=2026-03-20`);
    // Compared as points in time, because texts with different UTC offsets need not sort in that
    // order.
    const times = column(meals, 'time').map((time) => Date.parse(String(time)));
    // toSorted returns a copy. Sorting in place would compare the list with itself and always
    // pass.
    expect(times).toEqual(times.toSorted((a, b) => a - b));
    // For ids a, b, c the first two must name b and c. The last meal is left out, as its neighbour
    // may lie beyond the range.
    expect(column(meals, 'next_meal').slice(0, -1)).toEqual(column(meals, 'id').slice(1));
    expect(column(meals, 'previous_meal').slice(1)).toEqual(column(meals, 'id').slice(0, -1));
  },
);

describe('ratings', () => {
  // A dislike that the tests send as it is or with another menu_item.
  const thumb = { menu_item: RIGATONI, scheduled_meal: BUFFET, is_positive: false };

  it('counts a thumb in the scores, the lists, the reminder, later meals and the newer interface', async () => {
    const { get, send } = await signedIn('dora@fernhill.example');
    // The same dislike is counted per meal, per location and per user.
    const dislikes = async () => [
      await get(`v4/location_meal_savorix_score?meal=${BUFFET}`, 0, 'dislike_count'),
      await get(`v4/company_address/412/savorix?${MONTH}`, 'results', 'location', 'dislike_count'),
      await get(`v4/company_address/412/savorix?${MONTH}`, 'results', 'user', 'dislike_count'),
    ];
    const due = async () => column(await get('v4/quick_rate_meals?company_address=412', 'results'), 'id');
    const before = await dislikes();
    // Makes sure the meal is due at first, or its absence later would prove nothing.
    expect(await due()).toContain(BUFFET);

    const id = at((await send('POST', 'v4/user_item_feedback', thumb)).body, 'id');
    // Changes the comment only. The counts below rise by exactly one, so an edit must not count as
    // a second thumb.
    await send('PATCH', `v4/user_item_feedback/${String(id)}`, { user_feedback_comment: 'Cold' });

    const said = { is_positive: false, user_feedback_comment: 'Cold' };
    expect(await dislikes()).toEqual(before.map((count) => Number(count) + 1));
    expect(await due()).not.toContain(BUFFET);
    expect(await get(`v4/user_item_feedback?current_user=1&meal=${BUFFET}`)).toMatchObject([said]);
    // The dates have no leading zeros on purpose of this check: the route has to read 2026-2-8 as
    // well.
    expect(await get('v4/recent_user_item_feedback?start=2026-2-8&end=2026-3-10', 0, 'id')).toBe(id);
    // A later meal with the same dish. toEqual allows no fields besides the two in `said`.
    expect(await get('v4/scheduled_meals/8000106?', 'items', 0, 'prior_feedback')).toEqual(said);
    expect(await get(`v5/dashboard/user_item_feedback?meal=${BUFFET}&menu_item=${RIGATONI}`)).toMatchObject([
      said,
    ]);
  });

  it('keeps a doubled thumb, and refuses one for a tray', async () => {
    const { get, send } = await signedIn('dora@fernhill.example');
    // The menu lists a dish as trays, each with its own id and with the dish's id in base_id.
    const trays = list(await get(`v4/scheduled_meals/${BUFFET}`, 'items')).filter(
      (tray) => at(tray, 'base_id') === RIGATONI,
    );
    // Without a tray the last post below would carry no id, and its refusal would say nothing
    // about trays.
    expect(trays).toHaveLength(2);
    // Two thumbs for the dish and one for a tray make three posts, of which two are kept.
    for (const menu_item of [RIGATONI, RIGATONI, at(trays, 0, 'id')]) {
      await send('POST', 'v4/user_item_feedback', { ...thumb, menu_item });
    }
    expect(await get(`v4/user_item_feedback?meal=${BUFFET}`)).toHaveLength(2);
  });

  it('files a face under the company person, and echoes nothing of the form', async () => {
    const { get, id: user, send } = await signedIn('dora@fernhill.example');
    const face = { is_positive: false, comment: 'Late', reasons: [2] };
    const post = (as: unknown) =>
      send('POST', 'v4/meal_experience_feedback', { ...face, meal: BUFFET, user: as });
    // The id from the v5 dashboard belongs to the same person but is refused here.
    expect((await post(await get('v5/dashboard/me/', 'id'))).status).toBe(400);

    const id = at((await post(user)).body, 'id');
    // `busy` stands for a field of the form that must not come back in the answer.
    const changed = await send('PATCH', `v4/meal_experience_feedback/${String(id)}`, {
      comment: 'Cold',
      busy: true,
    });
    expect(changed.body).toEqual({ ...face, comment: 'Cold', id, user });
    // The meal lists the face with the person's name and a score, which is 0 for a negative one.
    expect(await get(`v4/scheduled_meals/${BUFFET}`, 'team_feedback')).toContainEqual({
      ...changed.body,
      name: 'Dora Whitcombe',
      score: 0,
    });
  });

  it.each([
    ['top_meals', ['location_savorix', 'score']],
    ['top_menu_items', ['net_likes']],
    ['top_influencers', ['meals_rated']],
  ])('fills %s, the best first', async (name, figure) => {
    const { get } = await signedIn('remy@copperfield.example');
    const figures = column(await get(`v4/company_address/449/${name}?${MONTH}`, 'results'), ...figure).map(
      Number,
    );
    // A short or empty list would pass the check of the order too easily.
    expect(figures.length).toBeGreaterThan(5);
    // Only the figures are compared, so equal ones may stand in either order.
    expect(figures).toEqual(figures.toSorted((a, b) => b - a));
  });
});

// A Monday, a Friday and a Sunday, so that the people's situations hold at both ends of a week.
test.each(['2026-03-09T07:00', '2026-03-13T07:00', '2026-03-15T07:00'])(
  'begun at %s, Dora is due for the reminder and Vera is not, and Bruno has his odd orders',
  async (start) => {
    // Rebuilds the world with its clock at this start, before anybody signs in.
    await ask('POST', '/dev/reset', { body: { now: `${start}:00-07:00` } });
    const due = async (email: string) =>
      list(await (await signedIn(email)).get('v4/quick_rate_meals?company_address=412', 'results'));
    // Meals of both kinds must be due, with pantrio true and false. Further ones may be there.
    expect(column(await due('dora@fernhill.example'), 'pantrio')).toEqual(
      expect.arrayContaining([true, false]),
    );
    expect(await due('vera@fernhill.example')).toEqual([]);

    const { get } = await signedIn('bruno@fernhill.example');
    const today = start.slice(0, 10);
    expect(list(await get(`v5/user_orders?start_date=${today}&end_date=${today}`))).toHaveLength(3);
    const span = `address_id=412&start=${today}&end=2026-03-20`;
    const meals = list(await get(`v4/pantrio/meals?${span}`));
    // Finds the line's meal by its id, then looks whether the meal's items lack the ordered one.
    const isOffTheMenu = (line: unknown) => {
      const meal = meals.find((candidate) => at(candidate, 'id') === at(line, 'meal_id'));
      return !column(at(meal, 'items'), 'id').includes(at(line, 'item_id'));
    };
    expect(column(meals, 'ordered_items')).toContain(6);
    // Exactly one of the lines in the span may name an item that its meal doesn't offer.
    expect(list(await get(`v4/pantrio/user_orders?${span}`)).filter(isOffTheMenu)).toHaveLength(1);
  },
);
