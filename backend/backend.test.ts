/*
 * Tests the backend from outside, over HTTP: a test signs a person in, passes the token along with
 * its requests and compares the answers. What changes through one address is often checked through
 * others, so the answers have to agree. Requests below /dev steer the world itself: they reset it
 * to a moment, move its clock, use up portions, end sessions or disturb answers. They have to come
 * before the requests that depend on them.
 */
import { startBackend } from './backend';
import { CURRY, RAMEN, TODAY, address, ask, at, list, runBackend, signIn } from './testing';

runBackend();

/** Finds today's lunch that contains the dish at this office, and what the person may still order. */
async function lunch(token: string, location: number, item: number) {
  const { body } = await ask(
    'GET',
    `/api/v5/dashboard/meal_service_details?location_id=${location}&date=${TODAY}&use_user_schedule=false`,
    { token },
  );
  const service = list(at(body, 0, 'meal_services')).find((entry) => at(entry, 'meal_type') === 'Lunch');
  const meal = list(at(service, 'meals')).find((entry) =>
    list(at(entry, 'items')).some((dish) => at(dish, 'menu_item_id') === item),
  );
  const dish = list(at(meal, 'items')).find((entry) => at(entry, 'menu_item_id') === item);
  return {
    meal: Number(at(meal, 'id')),
    left: at(dish, 'last_minute_quantity_available'),
    availability: at(dish, 'item_availability'),
    remaining: at(service, 'user_subsidy_information', 'remaining_orderable_amount'),
  };
}

/**
 * Sends one name per box: two boxes go out with ['Maya', 'Maya'], whoever signed in. The answer is
 * returned unchecked, because several callers expect a refusal.
 */
function order(token: string, meal: number, item: number, quantity: number) {
  const names = Array<string>(quantity).fill('Maya');
  return ask('POST', '/api/v5/dashboard/orders', { token, body: { item, meal, names, quantity } });
}

describe('one world', () => {
  /** The person's orders and their total, as different requests return them. */
  async function views(token: string) {
    const get = async (path: string) => (await ask('GET', path, { token })).body;
    const day = await get(`/api/v5/dashboard/order_total?date=${TODAY}`);
    // The week is asked for by its Monday, 9 March, and the day is picked out of it below.
    const week = await get(`/api/v5/dashboard/order_total?date=2026-03-09&timespan=weekly`);
    const place = `location_id=412&meal_type=Lunch&time=12%3A00%3A00`;
    const service = await get(`/api/v5/dashboard/order_total?date=${TODAY}&${place}`);
    const marks = await get(
      `/api/v5/dashboard/location_user_meal_services/?start_date=${TODAY}&end_date=${TODAY}&location_id=412&use_user_schedule=false`,
    );
    const type = at(day, 'companies', 0, 'days', TODAY, 'meal_types', 'Lunch');
    const { left, remaining } = await lunch(token, 412, CURRY);
    // Some values appear here from several requests: subtotal, thisService and ofWeek should
    // agree, as should owed and owedOnPage. An answer that misses a change then stands out.
    return {
      boxes: at(type, 'num_items'),
      subtotal: at(type, 'subtotal'),
      thisService: at(service, 'total_this_service'),
      owed: at(day, 'companies', 0, 'days', TODAY, 'daily_user_charge'),
      owedOnPage: at(service, 'daily_user_charge'),
      ofWeek: at(week, 'companies', 0, 'days', TODAY, 'subtotal'),
      remaining,
      remainingInTotal: at(type, 'remaining_orderable_amount'),
      left,
      marks: list(at(marks, TODAY, 'user')).length,
      codes: list(await get(`/api/v5/user_orders?start_date=${TODAY}&end_date=${TODAY}`)).map(
        (row) => list(at(row, 'pickup_codes')).length,
      ),
      upcoming: Number(at(await get('/api/v5/dashboard/me/'), 'upcoming_order_count')),
    };
  }

  it('follows an order, its change and its cancellation everywhere', async () => {
    const { token } = await signIn('maya@fernhill.example');
    // Taken before the order, for two purposes: left and upcoming are checked relative to it, and
    // the cancellation has to bring back exactly this state.
    const before = await views(token);
    const { meal } = await lunch(token, 412, CURRY);

    const saved = await order(token, meal, CURRY, 1);
    expect(saved).toMatchObject({ status: 201, body: { item: CURRY, meal, quantity: 1, names: ['Maya'] } });
    const path = `/api/v5/dashboard/orders/${String(at(saved.body, 'id'))}`;
    // Sends the saved order back with two boxes, and old_quantity with the number before the
    // change. In the end two portions fewer are left, but upcoming rises by one, since it is still
    // a single order.
    await ask('PATCH', path, {
      token,
      body: { ...saved.body, quantity: 2, names: ['Maya', 'Ida'], old_quantity: 1 },
    });

    // Two boxes at $12.50, of which the company pays 70 %.
    expect(await views(token)).toEqual({
      boxes: 2,
      subtotal: 2500,
      thisService: 2500,
      owed: 750,
      owedOnPage: 750,
      ofWeek: 2500,
      remaining: 3200,
      remainingInTotal: 3200,
      left: Number(before.left) - 2,
      marks: 1,
      codes: [2],
      upcoming: before.upcoming + 1,
    });

    expect((await ask('DELETE', path, { token })).status).toBe(200);
    expect(await views(token)).toEqual(before);
  });

  it("leaves the day's lunch out of the total of a dinner", async () => {
    const { token } = await signIn('yara@fernhill.example');
    const path = '/api/v5/dashboard/order_total?date=2026-03-12';
    const dinner = await ask('GET', `${path}&location_id=412&meal_type=Dinner&time=18:30:00`, { token });
    // Three boxes at $13.25, of which the company pays $25.00.
    expect(dinner.body).toMatchObject({ daily_user_charge: 1475, subtotal_other_services: 0 });
    const day = await ask('GET', path, { token });
    // The dinner costs 3 × 1325 = 3975 cents, less 2500, which leaves 1475. The day comes to 1863,
    // so the other 388 belong to the lunch.
    expect(at(day.body, 'companies', 0, 'days', '2026-03-12', 'daily_user_charge')).toBe(1863);
  });

  it('gives a dinner its local date, though its instant lies on the next day in UTC', async () => {
    const { token } = await signIn('maya@fernhill.example');
    const path = `/api/v5/dashboard/meal_service_details?location_id=412&date=${TODAY}&meal_time=18:30:00&meal_type=Dinner&use_user_schedule=false`;
    const { body } = await ask('GET', path, { token });
    // 18:30 at seven hours behind UTC is 01:30 on 11 March in UTC. Filed by its UTC date, the
    // dinner would be missing from the answer for the 10th.
    expect(new Date(String(at(body, 0, 'meal_services', 0, 'time'))).toISOString()).toBe(
      '2026-03-11T01:30:00.000Z',
    );
  });

  it('always has a lunch to order today, whenever it starts', async () => {
    for (const time of ['00:10', '09:30', '15:00', '21:00', '23:30']) {
      await ask('POST', '/dev/reset', { body: { now: `${TODAY}T${time}:00-07:00` } });
      const { token } = await signIn('maya@fernhill.example');
      const { meal } = await lunch(token, 412, CURRY);
      // The time is compared along with the status so that a failure tells which start it belongs
      // to.
      expect([time, (await order(token, meal, CURRY, 1)).status]).toEqual([time, 201]);
    }
  });
});

it('lets what is left of a breakfast be ordered after its delivery', async () => {
  // Moves the clock past the delivery of the breakfast. Its state is checked before the order, as
  // otherwise the 201 could come from a breakfast that is still on its way.
  await ask('POST', '/dev/clock', { body: { minutes: 90 } });
  const { token } = await signIn('maya@fernhill.example');
  const path = `/api/v5/dashboard/meal_service_details?date=${TODAY}&location_id=418&use_user_schedule=false`;
  const { body } = await ask('GET', path, { token });
  const breakfast = at(body, 0, 'meal_services', 0, 'meals', 0);
  expect(breakfast).toMatchObject({ dashboard_status: 'Delivered', ordering_phase: 'lmo' });
  const item = Number(at(breakfast, 'items', 0, 'menu_item_id'));
  expect((await order(token, Number(at(breakfast, 'id')), item, 1)).status).toBe(201);
});

test.each(['2026-03-10', '2026-03-13', '2026-03-15', '2026-03-16', '2026-03-31'])(
  'a world that starts on %s has every kind of invoice',
  async (day) => {
    // 20:00 on 31 March at -07:00 is already 03:00 on 1 April in UTC, yet the invoices still have
    // to be found under month 3.
    await ask('POST', '/dev/reset', { body: { now: `${day}T20:00:00-07:00` } });
    const { token } = await signIn('omar@fernhill.example');
    const get = async (path: string) => (await ask('GET', `/api/v4/pantrio/${path}`, { token })).body;
    const charges = list(await get('me/transactions?month=3&year=2026'));
    expect(charges.slice(0, 3)).toMatchObject([
      { charge_date: null, status: 'pending' },
      { status: 'failed' },
      { status: 'succeeded' },
    ]);

    const descriptions: unknown[] = [];
    for (const charge of charges) {
      const lines = list(
        at(await get(`me/transactions/${Number(at(charge, 'transaction_id'))}`), 'line_items'),
      );
      // Adds up the lines in cents. They have to match the amount of their invoice exactly.
      const sum = lines.reduce((cents: number, line) => cents + Number(at(line, 'total_charge')), 0);
      expect(sum).toBe(at(charge, 'amount'));
      descriptions.push(...lines.map((line) => at(line, 'description')));
    }
    // Matches a text that ends in ", 2" and has another comma earlier: "A, B, 2" matches, "A, 2"
    // does not. One such line among all the invoices is enough.
    expect(descriptions).toContainEqual(expect.stringMatching(/,.+, 2$/));

    const meals = at(await get('pending_transactions?address_id=425&month=3&year=2026'), 'results');
    expect(meals).toContainEqual(expect.objectContaining({ num_items_ordered: 0 }));
  },
);

describe('refused orders', () => {
  it('explains each refusal and changes nothing', async () => {
    const { token } = await signIn('maya@fernhill.example');
    const [harbor, millYard] = [await lunch(token, 412, CURRY), await lunch(token, 418, 2401)];
    await order(token, harbor.meal, CURRY, 3);

    expect(await order(token, millYard.meal, 2401, 1)).toMatchObject({
      status: 409,
      body: { code: 'user_order_conflict', meta: { company: 'Fernhill Studio', meal_type: 'Lunch' } },
    });
    // Three boxes are ordered already, so 3 + 2 = 5 exceeds the limit of 4.
    expect(await order(token, harbor.meal, CURRY, 2)).toMatchObject({
      status: 409,
      body: {
        code: 'user_meal_service_order_limit_exceeded',
        meta: { limit: 4, limit_type: 'entree', meal_type: 'Lunch', meals: [{ vendor: 'Saffron & Smoke' }] },
      },
    });
    const ramen = await lunch(token, 412, RAMEN);
    // Uses up the ramen. The attempt below is for one box, and 3 + 1 = 4 is within the limit, so
    // it is the missing stock that refuses it.
    await ask('POST', '/dev/take', { body: { meal: ramen.meal, item: RAMEN } });
    expect(await lunch(token, 412, RAMEN)).toMatchObject({ left: 0, availability: 'sold_out' });
    expect(await order(token, ramen.meal, RAMEN, 1)).toMatchObject({
      status: 409,
      body: { code: 'item_unavailable' },
    });

    // Three hours later the lunch is closed. Again a single box is tried, so that the refusal
    // can't come from the limit of 4.
    await ask('POST', '/dev/clock', { body: { minutes: 180 } });
    expect(await order(token, harbor.meal, CURRY, 1)).toMatchObject({
      status: 400,
      body: { message: 'Orders for lunch by Saffron & Smoke are closed.' },
    });
    // The order for three boxes is still the only one, so none of the four refused attempts was
    // saved.
    expect((await ask('GET', `/api/v5/dashboard/orders?date=${TODAY}`, { token })).body).toHaveLength(1);
  });

  it('holds a guest to the budget of a lunch, and a dinner has none', async () => {
    const { token } = await signIn('gia@visitors.example');
    const [lunchOfToday, dinnerOnThursday] = [7990101, 8010201];
    // Three curries at $12.50 come to $37.50 and exceed the budget, while two at $25.00 fit. The
    // refused order goes first, when none of the budget is used.
    expect((await order(token, lunchOfToday, CURRY, 3)).status).toBe(400);
    expect((await order(token, lunchOfToday, CURRY, 2)).status).toBe(201);
    expect((await order(token, dinnerOnThursday, 2701, 3)).status).toBe(201);
  });

  it('needs a card for a paid meal, and refuses the test cards for refusals', async () => {
    const { token } = await signIn('nina@fernhill.example');
    const { meal } = await lunch(token, 412, CURRY);
    const save = (stripe_token: string) =>
      ask('POST', '/api/v4/pantrio/me/payment_method', {
        token,
        body: { stripe_token, brand: 'Visa', last: '4242' },
      });

    expect((await order(token, meal, CURRY, 1)).status).toBe(400);
    // The company pays the first $8.00 of it.
    const [happyHour, hummus] = [8021301, 2306];
    // Two portions go beyond the $8.00 and leave the person a part to pay, which needs a card. One
    // portion passes without a card.
    expect((await order(token, happyHour, hummus, 2)).status).toBe(400);
    expect((await order(token, happyHour, hummus, 1)).status).toBe(201);
    expect(await save('tok_declined')).toMatchObject({ status: 400, body: { stripe_code: 'card_declined' } });
    expect((await ask('GET', '/api/v4/pantrio/me/payment_method', { token })).status).toBe(404);
    expect((await save('tok_visa')).status).toBe(201);
    expect((await order(token, meal, CURRY, 1)).status).toBe(201);
  });
});

describe('sessions', () => {
  it('knows its people, and nobody else', async () => {
    // The answers differ: 404 for an address that nobody has, 400 for a known one with 'dinner' as
    // the second argument, and 401 for a request without a token.
    expect(await signIn('nobody@elsewhere.example')).toMatchObject({
      status: 404,
      body: { errors: [{ status: '404' }] },
    });
    expect((await signIn('maya@fernhill.example', 'dinner')).status).toBe(400);
    expect((await ask('GET', '/me')).status).toBe(401);

    const { token } = await signIn('walt@copperfield.example');
    expect((await ask('GET', '/api/v5/dashboard/uses_mobile_dashboard_3', { token })).body).toBe(false);
    await ask('POST', '/dev/expire', { body: { email: 'walt@copperfield.example' } });
    expect((await ask('GET', '/me', { token })).status).toBe(401);
  });

  it('ends a single sign-on on a page that sets the session and hands it over', async () => {
    const { text } = await ask('GET', '/auth/sso/complete?email=mila@fernhill.example');
    const token = /"sso_session":"([^"]+)"/.exec(text)?.[1] ?? '';
    const { body } = await ask('GET', '/me', { token });
    expect(at(body, 'data', 'attributes', 'email')).toBe('mila@fernhill.example');
  });

  it('lets the app in a browser send requests from its own address', async () => {
    // A browser asks this before it sends a request with an Authorization header to another
    // origin. The question carries no token, so /me has to answer it with 204, though a GET
    // without a token gets 401. The browser goes on only if the answer allows the origin and the
    // header.
    const response = await fetch(address('/me'), {
      method: 'OPTIONS',
      headers: { Origin: 'http://localhost:8081' },
    });
    expect(response.status).toBe(204);
    expect(response.headers.get('access-control-allow-origin')).toBe('http://localhost:8081');
    expect(response.headers.get('access-control-allow-headers')).toContain('Authorization');
  });
});

describe('the account', () => {
  it('keeps the wish to stay anonymous, and switches only between own memberships', async () => {
    const { token } = await signIn('tess@northlight.example');
    const saved = await ask('PUT', '/api/v4/catering/me', { token, body: { anonymize_data: true } });
    const { body: profile } = await ask('GET', '/api/v5/dashboard/me/', { token });
    expect([at(saved.body, 'results', 'anonymize_data'), at(profile, 'anonymize_data')]).toEqual([
      true,
      true,
    ]);

    const switchTo = (id: unknown) =>
      ask('POST', '/api/v4/catering/switch_selected_company_person', {
        token,
        body: { new_selected_company_person_id: id },
      });
    // An assigned location carries the id of a membership, which can be switched to. The id of the
    // profile itself is refused.
    expect((await switchTo(at(profile, 'assigned_locations', 1, 'company_person_id'))).status).toBe(200);
    expect((await switchTo(at(profile, 'id'))).status).toBe(400);
  });

  // The columns are recipient, company, status and code. Spaces and a capital don't make the
  // second address malformed, while "lena@" is, as it has no domain. The address at
  // northlight.example gets invalid_domain for company 31, but a refusal without a code for
  // company 32.
  it.each([
    ['lena@fernhill.example', 31, 200, undefined],
    [' Omar@fernhill.example ', undefined, 400, 'invalid_recipient'],
    ['lena@northlight.example', 31, 400, 'invalid_domain'],
    ['lena@', 31, 400, 'malformed_email'],
    ['lena@northlight.example', 32, 400, undefined],
  ])('answers an invitation of "%s" to company %s with %i', async (recipient, company, status, code) => {
    const { token } = await signIn('maya@fernhill.example');
    const body = { company_id: company, message: 'Join us', recipient };
    const answer = await ask('POST', '/api/v4/invite_colleague/register', { token, body });
    expect([answer.status, at(answer.body, 'results', 'code')]).toEqual([status, code]);
  });
});

describe('switches', () => {
  it('disturbs only the requests it was set for, as often as it was told', async () => {
    const path = '/api/v4/catering/metatags';
    const { token } = await signIn('maya@fernhill.example');
    // Switches for one path wait in line, and each of these serves one request: first the error
    // page, then the cut-off JSON, then the dropped connection. The fourth is set for Omar, so
    // Maya's fourth request to the path gets through.
    await ask('POST', '/dev/switches', { body: { path: 'metatags', status: 500, html: '<h1>Oops</h1>' } });
    await ask('POST', '/dev/switches', { body: { path: 'metatags', garble: true } });
    await ask('POST', '/dev/switches', { body: { path: 'metatags', drop: true } });
    await ask('POST', '/dev/switches', {
      body: { path: 'metatags', person: 'omar@fernhill.example', status: 500 },
    });

    expect((await ask('GET', '/me', { token })).status).toBe(200);
    expect(await ask('GET', path, { token })).toMatchObject({ status: 500, text: '<h1>Oops</h1>' });
    expect((await ask('GET', path, { token })).text).toBe('{"garbled": ');
    // A dropped connection gives no response at all, so fetch itself rejects and there is no
    // status to compare.
    await expect(ask('GET', path, { token })).rejects.toThrow('fetch failed');
    expect((await ask('GET', path, { token })).status).toBe(200);
    // The log holds all four requests to the path, also the one whose connection was dropped.
    expect((await ask('GET', '/dev/log?path=metatags')).body).toHaveLength(4);
  });
});

// Only Linux has a second loopback address, which stands for the network here.
(process.platform === 'linux' ? test : test.skip)(
  'on a network address it answers, but its switches do not',
  async () => {
    // A second backend beside the one from runBackend(). Port 0 lets the system pick a free port,
    // whose real number is then in apiPort.
    const shared = await startBackend({ apiPort: 0, networkHost: '127.0.0.2', webPort: 0 });
    const statusOf = async (host: string, path: string) =>
      (await fetch(`http://${host}:${shared.apiPort}${path}`)).status;
    try {
      // These requests carry no token. 401 shows that the API can be reached on the network
      // address, 404 that the /dev paths can't, and 200 that they still work on the loopback
      // address.
      expect(await statusOf('127.0.0.2', '/me')).toBe(401);
      expect(await statusOf('127.0.0.2', '/dev/log')).toBe(404);
      expect(await statusOf('127.0.0.1', '/dev/log')).toBe(200);
    } finally {
      // Has to run when a check fails too, as nothing else here closes this second backend.
      await shared.close();
    }
  },
);

describe('the taste profile', () => {
  const ofOffice = (id: number, rest: string) => `/api/v4/company_address/${id}/${rest}`;

  it('counts a dislike for the person and for the office', async () => {
    const { token } = await signIn('priya@fernhill.example');
    const get = async (path: string) => (await ask('GET', path, { token })).body;
    const dislikes = '/api/v4/recent_user_item_feedback?is_positive=false&limit=15';
    const ratingsOfCurrysPartner = async () =>
      Number(
        at(
          list(await get(ofOffice(412, 'top_vendors'))).find((row) => at(row, 'id') === 21),
          'total_ratings',
        ),
      );
    expect(await get(dislikes)).toEqual([]);
    const before = await ratingsOfCurrysPartner();

    await ask('POST', '/cateringsurvey/user_item_feedback', {
      token,
      body: [{ menu_item: CURRY, is_positive: false }],
    });
    expect(await get(dislikes)).toMatchObject([{ menu_item: { name: expect.stringContaining('Curry') } }]);
    expect(await ratingsOfCurrysPartner()).toBe(before + 1);
  });

  // Of the two people at copperfield.example, one may read the restrictions and the other gets
  // 403. Someone from elsewhere gets 404 for the same address.
  it.each([
    ['clara@copperfield.example', 200],
    ['ben@copperfield.example', 403],
    ['maya@fernhill.example', 404],
  ])('answers %s a restricted company’s restrictions with %i', async (email, status) => {
    const { token } = await signIn(email);
    expect((await ask('GET', ofOffice(444, 'dietary_allergen_info'), { token })).status).toBe(status);
  });
});

describe('the profile builder', () => {
  const SURVEYS = '/cateringsurvey/user_survey/';

  // Each call creates another pending survey, so a test calls this once and keeps the id. The
  // value of entree_oz serves as a mark to recognise the survey by.
  async function priya() {
    const { token } = await signIn('priya@fernhill.example');
    const get = async (path: string) => (await ask('GET', path, { token })).body;
    const send = (method: string, path: string, body: unknown) => ask(method, path, { token, body });
    const ids = async (path: string) => list(await get(path)).map((row) => at(row, 'id'));
    const user = at(await get('/api/v5/dashboard/me/'), 'id');
    const survey = at((await send('POST', SURVEYS, { user, status: 'pending', entree_oz: 12 })).body, 'id');
    return { get, ids, send, survey: Number(survey), user };
  }

  it('keeps the fields that a save leaves out, completes the profile, and shows a second creation', async () => {
    const { get, send, survey, user } = await priya();
    expect(await get('/api/v5/dashboard/me/')).toMatchObject({ has_completed_survey: false });
    await send('PATCH', `${SURVEYS}${survey}/`, { status: 'complete' });
    expect(await get('/api/v5/dashboard/me/')).toMatchObject({ has_completed_survey: true });
    await send('POST', SURVEYS, { user });
    // The match also fixes the number and the order of the surveys. The first keeps its 12, though
    // the PATCH sent only a status. The second was created without a value and has null, not a
    // copy.
    expect(await get(SURVEYS)).toMatchObject([{ id: survey, entree_oz: 12 }, { entree_oz: null }]);
  });

  it('offers no dish with an allergen, and derives likes, tastes and recommendations from the swipes', async () => {
    const { get, ids, send, survey } = await priya();
    const COCONUT = 402;
    // The curry has to be on offer first, or its absence after the tag would prove nothing.
    expect(await ids('/cateringsurvey/filtered_items/')).toContain(CURRY);
    await send('POST', '/cateringsurvey/user_tags', { tags: [COCONUT] });
    expect(await ids('/cateringsurvey/filtered_items/')).not.toContain(CURRY);

    const recommendations = `/cateringsurvey/recommended_items/?user_survey=${survey}`;
    const before = await ids(recommendations);
    await send('POST', '/cateringsurvey/user_item_feedback', [
      { menu_item: RAMEN, is_positive: true, feedback_multiplier: 2 },
      { menu_item: 2301, is_positive: false, feedback_multiplier: 1 },
    ]);

    expect(await ids('/cateringsurvey/item_likes_with_image/')).toEqual([RAMEN]);
    // The lists are compared with their order, so it is enough if the swipes move a dish up or
    // down.
    expect(await ids(recommendations)).not.toEqual(before);
    // These addresses take the id from /me, not the dashboard's id that the surveys are created
    // with.
    const statistics = `/api/v4/catering/users/${String(at(await get('/me'), 'data', 'id'))}`;
    const own = list(at(await get(`${statistics}/user_tag_preferences?category=7&min=1`), 'results'));
    expect(own.map((row) => at(row, 'tag'))).toEqual(['Spicy', 'Savory', 'Fresh']);
    const office = list(at(await get(`${statistics}/user_location_preferences`), 'results'));
    // The office's entries share their ids with the person's, so the two can be compared tag by
    // tag. This looks up the person's first tag, Spicy.
    expect(office).toContainEqual({ id: at(own, 0, 'id'), scaled_pct: expect.any(Number) });
  });
});

// Each text is a key without its start, followed by the number of meals: "03-09_pantrio_412 2"
// stands for the key Lunch_2026-03-09_pantrio_412 with two ids. The meals of pantrio and refectra
// stay apart even on the same day at the same office. By schedule, the entries of 5 and 6 March at
// office 412 drop out.
test.each([
  ['true', ['03-09_pantrio_412 2', '03-09_refectra_412 2', '03-05_pantrio_418 1']],
  [
    'false',
    [
      '03-09_pantrio_412 2',
      '03-09_refectra_412 2',
      '03-06_refectra_412 1',
      '03-05_pantrio_418 1',
      '03-05_refectra_412 1',
    ],
  ],
])('unrated buffets are entries of their own (by schedule: %s)', async (bySchedule, expected) => {
  const { token } = await signIn('maya@fernhill.example');
  const path = `/api/v5/dashboard/ratings/recent_unrated_meal_services?use_user_schedule=${bySchedule}`;
  const { body } = await ask('GET', path, { token });
  // Object.keys keeps the order of the answer, so the comparison also checks that later days come
  // first.
  const entries = Object.keys(body).map((key) => `${key} ${list(at(body, key, 'meal_ids')).length}`);
  expect(entries).toEqual(expected.map((entry) => `Lunch_2026-${entry}`));
});

test.each(['2026-03-10T21:00:00-07:00', '2026-03-13T06:00:00-07:00', '2026-03-15T08:00:00-07:00'])(
  'begun at %s, Yara has a locked order, one without codes, and a day at two offices',
  async (now) => {
    await ask('POST', '/dev/reset', { body: { now } });
    const { token } = await signIn('yara@fernhill.example');
    // Asks from the local date of the start, such as 2026-03-10, although 21:00 at -07:00 is
    // already 11 March in UTC. Without an end date, the answer reaches into the next week.
    const orders = list(
      (await ask('GET', `/api/v5/user_orders?start_date=${now.slice(0, 10)}`, { token })).body,
    );
    expect(orders[0]).toMatchObject({ is_meal_locked: true });
    expect(orders.at(-1)).toMatchObject({ box_info: [], pickup_codes: [] });
    // This Thursday lies ahead of all three starts. Exactly two orders have to match, in this
    // order. Their meal types differ, whereas a second lunch at another office would be a
    // conflict.
    const thursday = orders.filter((order) => at(order, 'order_date') === '2026-03-19');
    expect(thursday).toMatchObject([
      { location_id: 418, meal_type: 'Lunch' },
      { location_id: 412, meal_type: 'Dinner' },
    ]);
  },
);
