/*
 * Runs the whole start of the application against a fake server, then checks reloads of the
 * profile and changes of office on the store that results. `start` serves the answers, dispatches
 * the set-up and returns the store's functions with the live `answers` object, which tests alter
 * to change later replies. Navigation, logout, restart, error reporting and device registration
 * are mocked, so the tests read the outcome from those calls, the state and the device's storage.
 */
import { startInMain } from '@/core/navigation/navigation';
import { logout } from '@/core/session/logout';
import {
  clearLocalStorage,
  getAuthState,
  getDataFromLocalStorage,
  getNavigateToSurvey,
  setCookiesInLocalStorage,
  setDataInLocalStorage,
  setNavigateToSurvey,
} from '@/core/session/storage';
import { heldAnswer, noNetwork, refusal, serve } from '@/dashboard/state/testing/server';
import { setReportedUser } from '@/platform/errorReporting';
import { restartApplication } from '@/platform/restart';
import { registerDevice } from '@/signin/registerDevice';
import { makeEmptyLegacyStore } from '../testing/makeLegacyStore';
import { setCompanyLocation } from './companySwitch';
import { selectActiveProductRecord, selectHeader, selectLocation } from './header';
import { selectMetatags } from './metatags';
import { mobile_dashboard_app_set_up } from './setUp';
import { selectProductRecord, selectUser } from './user';
import { init_user_catering_data, store_dietary_profile, update_user } from './userOperations';

jest.mock('@/core/navigation/navigation', () => ({
  ...jest.requireActual('@/core/navigation/navigation'),
  startInMain: jest.fn(),
}));
jest.mock('@/core/session/logout');
jest.mock('@/platform/errorReporting');
jest.mock('@/platform/restart');
jest.mock('@/signin/registerDevice', () => ({ registerDevice: jest.fn(async () => undefined) }));

const PROFILE = 'GET /api/v4/catering/me';
const TAGS = 'GET /api/v4/catering/metatags';
const SWITCH = 'POST /api/v4/catering/switch_selected_company_person';

/**
 * `products` is searched for each product's name, so 'pantrio catering' sets both flags.
 */
const office = (id: number, label: string, products: string, company = 'Fern-hill', is_guest = false) => ({
  id,
  label,
  company,
  is_guest,
  is_catering_location: products.includes('catering'),
  is_pantrio_location: products.includes('pantrio'),
});
const MILL = office(418, 'Mill Yard', 'pantrio');
const HARBOR = office(412, 'Harbor Street', 'pantrio catering');
const WILLOW = office(449, 'Willow Court', 'catering');
const QUARRY = office(437, 'Quarry Lane', 'pantrio', 'Northlight', true);

function profile(offices: ReturnType<typeof office>[], changes = {}) {
  // The company's ids come from the length of its name: 'Fern-hill' has 9 characters and gives 9
  // and 709, 'Northlight' has 10 and gives 10 and 710. Two companies in a test therefore need
  // names of different lengths.
  const all_assigned_locations = offices.map(({ company, id, label, ...flags }) => ({
    ...flags,
    location_id: id,
    location_name: label,
    company_id: company.length,
    company_name: company,
    company_person_id: 700 + company.length,
  }));
  // The first office decides which company is selected. Its list alone carries the price setting,
  // so a test can tell an office of this list from an assigned entry. Without offices the list is
  // empty.
  const locations = offices
    .filter(({ company }) => company === offices[0]?.company)
    .map(({ is_guest: _isGuest, ...location }) => ({ ...location, pantrio_show_prices_fully_loaded: true }));
  return { results: { id: 57, all_assigned_locations, company: { id: 31, locations }, ...changes } };
}

/**
 * The account's id is a string here, and the start must report it as the number 7.
 */
const account = (name: string) => ({
  data: { id: '7', attributes: { email: 'vera@fernhill.example', name } },
});

const METATAGS = { results: { allergen: [{ id: 7, name: 'Nuts' }], cuisine: [], dietary: [] } };

/**
 * `changes` replaces default answers by their key of method and path.
 */
async function start(changes: Record<string, unknown> = {}) {
  const answers = {
    'GET /me': account('Vera'),
    [PROFILE]: profile([MILL, HARBOR, WILLOW, QUARRY]),
    [TAGS]: METATAGS,
    ...changes,
  } as Record<string, unknown>;
  const sent = serve(answers);
  const store = makeEmptyLegacyStore();
  // With fake timers, ten seconds of waiting between repeated requests pass at once. The real ones
  // return before the last await, so that the tests' own waits work.
  jest.useFakeTimers();
  const settingUp = store.dispatch(mobile_dashboard_app_set_up());
  await jest.advanceTimersByTimeAsync(10_000);
  jest.useRealTimers();
  await settingUp;
  // Searches the offices of the active product only, so the id must belong to one of them.
  const entry = (id: number) =>
    selectActiveProductRecord(store.getState())!.company.allAssignedLocations.find(
      (location) => location.id === id,
    )!;
  return { answers, dispatch: store.dispatch, entry, getState: () => store.getState(), sent };
}

// Offices and flags stored by one test would change the next start, and the set-up needs a stored
// session to resume.
beforeEach(async () => {
  await clearLocalStorage();
  await setCookiesInLocalStorage({ sso_session: 'token' });
});

describe('the start', () => {
  // The earlier store asks later and is answered first. Its progress must not make the second
  // store drop its own, older request: a dropped answer would leave no Pantrio record there.
  test('a newer answer in the store of an earlier start does not replace the one that the new start waits for', async () => {
    const earlier = await start();
    const { answer, send } = heldAnswer();
    serve({ [PROFILE]: answer });
    const visit = makeEmptyLegacyStore();
    const loading = visit.dispatch(init_user_catering_data());
    serve({ [PROFILE]: profile([MILL]) });
    await earlier.dispatch(init_user_catering_data());
    send(profile([HARBOR]));
    await loading;
    expect(selectProductRecord(visit.getState(), 'pantrio')?.company.locations).toHaveLength(1);
  });

  // Office 412 is in both products' lists, so Pantrio restores it. 999 is in neither, so catering
  // falls back to its first office, which is also 412.
  test('splits the offices by product, labels them, and restores the ones chosen last', async () => {
    await setDataInLocalStorage('pantriolocation', { id: 412 });
    await setDataInLocalStorage('cateringlocation', { id: 999 });
    const state = (await start()).getState();

    expect(
      selectProductRecord(state, 'pantrio')?.company.allAssignedLocations.map(({ label }) => label),
    ).toEqual(['(Guest) Northlight - Quarry Lane', 'Fern hill - Harbor Street', 'Fern hill - Mill Yard']);
    expect(selectProductRecord(state, 'catering')?.company.locations.map(({ name }) => name)).toEqual([
      'Harbor Street',
      'Willow Court',
    ]);
    expect(selectHeader(state)).toMatchObject({
      location: { catering: { id: 412 }, pantrio: { id: 412 } },
      product_context: 'pantrio',
    });
    expect(startInMain).toHaveBeenCalledWith('PantrioCalendar');
    expect(setReportedUser).toHaveBeenCalledWith(7);
    expect(registerDevice).toHaveBeenCalledWith('vera@fernhill.example');
    expect(await getAuthState()).toBe(true);
  });

  // Willow Court is a catering office only, so the Pantrio list is empty and catering becomes the
  // active product.
  test('opens the catering calendar for a user without Pantrio', async () => {
    await start({ [PROFILE]: profile([WILLOW]) });
    expect(startInMain).toHaveBeenCalledWith('CateringCalendar');
  });

  // Comparing the complete list of calls also proves that no calendar opens after the survey. The
  // cleared flag lets the next start open the calendar.
  test('opens the profile builder once after a registration', async () => {
    await setNavigateToSurvey(true);
    await start();
    expect(jest.mocked(startInMain).mock.calls).toEqual([['PreferenceSurvey']]);
    expect(await getNavigateToSurvey()).toBe(false);
  });

  // Without offices no product becomes active, so the start ends in a logout before any screen
  // opens.
  test('signs out a user without an office', async () => {
    await start({ [PROFILE]: profile([]) });
    expect(logout).toHaveBeenCalledTimes(1);
    expect(startInMain).not.toHaveBeenCalled();
  });

  // Each request takes the next answer from the queue: no network, then a 503, then the real one.
  // Neither failure may sign the user out or let the start go on without the data.
  test.each([
    ['GET /me', account('Vera')],
    [PROFILE, profile([MILL])],
    [TAGS, METATAGS],
  ])('requests %s again until it has loaded', async (path, answer) => {
    const answers = [noNetwork, refusal(503), answer];
    const { getState } = await start({ [path]: () => answers.shift() });
    expect(logout).not.toHaveBeenCalled();
    expect(startInMain).toHaveBeenCalledWith('PantrioCalendar');
    expect(selectUser(getState()).name).toBe('Vera');
    expect(selectMetatags(getState()).allergen[7]?.name).toBe('Nuts');
  });

  // Unlike the 503 above, a 500 for the account is not waited out. The user's id and email stay
  // null, which skips both the error reporting and the registration.
  test('goes on without the account, and then registers no device', async () => {
    const { getState } = await start({ 'GET /me': refusal(500) });
    expect(getState().dashboard.APP.blocking_errors).toHaveLength(1);
    expect(startInMain).toHaveBeenCalledWith('PantrioCalendar');
    expect(setReportedUser).not.toHaveBeenCalled();
    expect(registerDevice).not.toHaveBeenCalled();
  });

  // The name comes from the stored impersonation, and the account still has an email, so only the
  // impersonation can prevent the registration.
  test("doesn't register the device of staff who act as another user", async () => {
    await setDataInLocalStorage('impersonating', { isImpersonating: true, name: 'Vera' });
    expect((await start()).getState().impersonate.name).toBe('Vera');
    expect(registerDevice).not.toHaveBeenCalled();
  });
});

describe('the profile', () => {
  // The first request gets the held answer and the second is answered at once with allergy 408.
  // When the held one arrives, a newer request has already been answered, so it must not remove
  // the 408.
  test('a late answer does not bring back an older profile', async () => {
    const { answers, dispatch, getState } = await start();
    const late = heldAnswer();
    const queue = [late.answer, profile([MILL], { dietary_allergen_info: [{ id: 408 }] })];
    answers[PROFILE] = () => queue.shift();
    const first = dispatch(init_user_catering_data());
    await dispatch(init_user_catering_data());
    late.send(profile([MILL]));
    await first;
    expect(selectProductRecord(getState(), 'pantrio')?.dietary_allergen_info).toEqual([{ id: 408 }]);
  });

  // Here no second request overtakes the load: the local save alone must outlast the answer that
  // was already on its way.
  test('saved allergies count at once, even if an older profile arrives later', async () => {
    const { answers, dispatch, getState } = await start();
    const late = heldAnswer();
    answers[PROFILE] = late.answer;
    const load = dispatch(init_user_catering_data());
    dispatch(store_dietary_profile([{ id: 408 }]));
    late.send(profile([MILL]));
    await load;
    expect(selectProductRecord(getState(), 'pantrio')?.dietary_allergen_info).toEqual([{ id: 408 }]);
  });

  // Both cases put a company into the answer that must not replace the loaded one, beside two
  // fields that belong to the user and must get through.
  test.each([
    ['names another company', { company: { id: 32, locations: [QUARRY] }, id: 58, is_company_admin: true }],
    ['has no offices', { company: { id: 31, locations: [] } }],
  ])("an answer that %s changes only what is the user's own", async (_, changes) => {
    const { answers, dispatch, getState } = await start();
    const before = selectProductRecord(getState(), 'pantrio');
    const user = { anonymize_data: true, dietary_allergen_info: [{ id: 408 }] };
    // The load and the update receive the same answer, so both ways into the store have to keep
    // this rule.
    answers[PROFILE] = answers['PUT /api/v4/catering/me'] = profile([MILL, HARBOR, WILLOW, QUARRY], {
      ...changes,
      ...user,
    });
    await dispatch(init_user_catering_data());
    await dispatch(update_user({ anonymize_data: true }));
    const renewed = selectProductRecord(getState(), 'pantrio');
    expect(renewed).toEqual({ ...before, ...user });
    // The calendar loads again after any change of this object, even if it only gets a new key without a value.
    expect(renewed).not.toHaveProperty('is_company_admin');
  });

  // The counterpart of the test above: the same company with a longer list does replace the
  // offices.
  test('brings a newly assigned office', async () => {
    const { answers, dispatch, getState } = await start({ [PROFILE]: profile([MILL]) });
    answers[PROFILE] = profile([MILL, HARBOR]);
    await dispatch(init_user_catering_data());
    expect(selectProductRecord(getState(), 'pantrio')?.company.locations).toHaveLength(2);
  });

  // A blank name changes nothing, although the server would answer with 'Vera C'. `toBe` then
  // checks that the products are the very same object, as an equal copy would not do.
  test('a name alone leaves the products as they are', async () => {
    const { dispatch, getState } = await start({ 'PATCH /me': account('Vera C') });
    const products = selectUser(getState()).product_context_data;
    await dispatch(update_user({ name: ' ' }));
    expect(selectUser(getState()).name).toBe('Vera');
    await dispatch(update_user({ name: 'Vera C' }));
    expect(selectUser(getState()).product_context_data).toBe(products);
  });
});

describe('picking an office', () => {
  // Restores the clock even when a test fails halfway.
  afterEach(() => jest.useRealTimers());

  // The start chose 418, so 412 is a real change. The picked entry is labelled 'Fern hill - Harbor
  // Street', and the plain label shows that the office came from the company's list.
  test("of the same company keeps the office's settings and name, and sends no request", async () => {
    const { dispatch, entry, getState, sent } = await start();
    await dispatch(setCompanyLocation(entry(412)));
    expect(selectLocation(getState(), 'pantrio')).toMatchObject({
      label: 'Harbor Street',
      name: 'Harbor Street',
      pantrio_show_prices_fully_loaded: true,
    });
    expect(await getDataFromLocalStorage('pantriolocation')).toMatchObject({ id: 412 });
    expect(sent.map(({ request }) => request)).not.toContain(SWITCH);
  });

  // The refusal must also end the switching state, or the second attempt would return without a
  // request. Of the two simultaneous calls, the first sets that state before it waits, so the
  // other sends nothing. The two bodies are thus one refused request and one accepted.
  test('of another company changes nothing if it is refused, and otherwise sends one request and restarts', async () => {
    const { answers, dispatch, entry, getState, sent } = await start({ [SWITCH]: refusal(500) });
    await expect(dispatch(setCompanyLocation(entry(437)))).rejects.toThrow();
    expect(selectLocation(getState(), 'pantrio')?.id).toBe(418);

    // The fake clock still follows real time, so requests and storage can finish, while the test
    // can skip the delay before the restart.
    jest.useFakeTimers({ advanceTimers: true });
    answers[SWITCH] = {};
    await Promise.all([dispatch(setCompanyLocation(entry(437))), dispatch(setCompanyLocation(entry(437)))]);
    expect(sent.filter(({ request }) => request === SWITCH).map(({ body }) => body)).toEqual([
      { new_selected_company_person_id: 710 },
      { new_selected_company_person_id: 710 },
    ]);
    expect(await getDataFromLocalStorage('pantriolocation')).toMatchObject({ id: 437, name: 'Quarry Lane' });
    expect(restartApplication).not.toHaveBeenCalled();
    jest.advanceTimersByTime(2_000);
    expect(restartApplication).toHaveBeenCalledTimes(1);
  });

  // The first pick stores 412. The lost answer to the second leaves 437 unstored, so the next
  // start, still with the old company, finds 412 again.
  test('of another company restarts even after a lost answer, and keeps the office if nothing was selected', async () => {
    const { dispatch, entry } = await start({ [SWITCH]: noNetwork });
    jest.useFakeTimers({ advanceTimers: true });
    await dispatch(setCompanyLocation(entry(412)));
    await dispatch(setCompanyLocation(entry(437)));
    jest.advanceTimersByTime(2_000);
    expect(restartApplication).toHaveBeenCalledTimes(1);
    const restarted = await start();
    expect(selectLocation(restarted.getState(), 'pantrio')?.id).toBe(412);
  });
});
