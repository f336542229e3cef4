/*
 * Renders the personal and the location preferences page against canned server answers, and checks
 * what the user sees and which requests leave. `open` lays a test's own answers over the default
 * ones, renders the page in a legacy store, waits for the first loads and returns the list of sent
 * requests. A refusal as an answer makes one load fail, while a held answer keeps a load open, so
 * that a test can look at the page before sending the data. After a step that starts requests, a
 * test goes through `settle`, or its expectations would run before the responses.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';

import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import * as barChart from '@/ui/charts/HorizontalBarChart';
import { CustomDropDown } from '@/ui/fields/CustomDropDown';
import { set_location, setIsSwitchingCompany } from '../state/app/header';
import { CANAL, HARBOR, makeLegacyStore } from '../state/testing/makeLegacyStore';
import {
  COMPANY_REQUEST,
  makePartner,
  officeRequest,
  preferenceAnswers,
  recentDishesRequest,
  userPartnersRequest,
  userTagsRequest,
} from '../state/testing/preferenceAnswers';
import { RefreshControlScrollView } from '../widgets/RefreshControlScrollView';
import { IndividualPreferences } from './IndividualPreferences';
import { LocationPreferences } from './LocationPreferences';

/**
 * Jest lifts `jest.mock` above the imports, and lets its factory use an outside variable only if
 * the name begins with "mock". The inner arrow function reads the variable at render time, when it
 * has its value.
 */
const mockTrack = jest.fn();
jest.mock('@/core/reporting/analytics', () => ({ useTrackAnalytics: () => mockTrack }));
jest.mock('@react-navigation/core', () => ({
  ...jest.requireActual('@react-navigation/core'),
  // The pages are rendered without a navigator, where the real hook would throw.
  // `usePreferencesPage` loads nothing for a screen without focus, so this must be true.
  useIsFocused: () => true,
}));

const FAILURE = 'Something went wrong. Pull down to refresh';

/** Runs a step, and waits for the responses to its requests. */
const settle = (step?: () => unknown) =>
  act(async () => {
    // A promise returned by the step is not awaited. Only the pause below gives its requests time
    // to finish.
    step?.();
    // Real time passes here, inside `act`, so that the state updates caused by the responses are
    // rendered before the test goes on.
    await new Promise((resolve) => setTimeout(resolve, 50));
  });

async function open(View: ComponentType, changes: Record<string, unknown> = {}, store = makeLegacyStore()) {
  // The changes come last, so an entry with the same request as a default answer replaces it.
  const sent = serve({ ...preferenceAnswers(), ...changes });
  render(
    <Provider store={store}>
      <View />
    </Provider>,
  );
  await settle();
  // The list keeps growing after this returns, so a test can check it again after a later step.
  return sent;
}

const press = (role: 'button' | 'tab', name: string) => fireEvent.press(screen.getByRole(role, { name }));
// Calls the list's handler directly, because the list opens only at a measured position, and tests have no layout.
const compareWithCanal = () =>
  settle(() => fireEvent(screen.UNSAFE_getByType(CustomDropDown), 'changeText', CANAL));
/**
 * `getByText` throws if a text is missing or appears more than once, so each text given here must
 * be on the page exactly once.
 */
const expectTexts = (...texts: string[]) =>
  texts.forEach((text) => expect(screen.getByText(text)).toBeOnTheScreen());

test.each([
  ['personal', IndividualPreferences],
  ['location', LocationPreferences],
])('the %s page loads nothing while the company changes, but does so if that is refused', async (_, View) => {
  const store = makeLegacyStore();
  store.dispatch(setIsSwitchingCompany(true));
  const sent = await open(View, {}, store);
  // `refreshPage` in `usePreferencesPage` doesn't look at the switch itself, so a manual refresh
  // is tried as well as the automatic load.
  await settle(() => screen.UNSAFE_getByType(RefreshControlScrollView).props.refreshPage());
  expect(sent).toEqual([]);
  // The location stays the same, as after a refused change. Only the end of the switch can start
  // the loads.
  await settle(() => store.dispatch(setIsSwitchingCompany(false)));
  expect(sent).not.toEqual([]);
});

describe('the personal page', () => {
  test('shows who the user is, what they rated and their partners', async () => {
    // The two portions cover both cases: 6 becomes "Entree - 6 oz", and null becomes "Salad - N/A"
    // instead of zero ounces.
    const profile = {
      consumption_data: { entree: 6, salad: null },
      dietary_allergen_info: [{ id: 1, name: 'Peanut', category: 13 }],
    };
    await open(IndividualPreferences, {}, makeLegacyStore({ profile }));
    press('button', 'Vera Castell');
    expectTexts(
      'Harbor Street',
      'Peanut',
      'None',
      'Entree - 6 oz',
      'Salad - N/A',
      'Rated: 3/5/24',
      'Last served: 3/4/24',
    );

    press('button', 'Collapse');
    expect(screen.queryByText('Peanut')).not.toBeOnTheScreen();
  });

  test('shows an allergy that was added on the web', async () => {
    const results = {
      company: { id: 31, locations: [HARBOR] },
      dietary_allergen_info: [{ id: 2, name: 'Sesame', category: 13 }],
    };
    // No profile is passed to the store, so the allergy has to come from this answer.
    await open(IndividualPreferences, { 'GET /api/v4/catering/me': { results } });
    press('button', 'Vera Castell');
    expectTexts('Sesame');
  });

  test('loads the account if it is missing after the start', async () => {
    const account = { data: { id: '7', attributes: { name: 'Vera Castell' } } };
    const sent = await open(
      IndividualPreferences,
      { 'GET /me': account },
      makeLegacyStore({ isAccountMissing: true }),
    );
    expectTexts('Vera Castell', 'Last served: 3/4/24');
    // A request with "null" in its path would mean that the page started to load before it knew
    // the user's id.
    expect(sent.map(({ request }) => request)).not.toContainEqual(expect.stringContaining('null'));
  });

  test('changing a tab changes only its own card, and renders no chart again', async () => {
    // The spy still calls the real chart, so the page looks as usual while the renders are
    // counted.
    const drawChart = jest.spyOn(barChart, 'HorizontalBarChart');
    await open(IndividualPreferences);
    // Without this check, the last expectation would also pass if the page drew no chart at all.
    expect(drawChart).toHaveBeenCalled();
    drawChart.mockClear();

    press('tab', 'Recently Disliked');
    press('tab', 'Lowest Rated');
    expectTexts('Insufficient Data', 'There are currently no lowest rated Culinary Partners.');
    expect(drawChart).not.toHaveBeenCalled();
    drawChart.mockRestore();
  });

  test('a comparison shows no scores until it has loaded, then pairs partners and tags by id', async () => {
    // Only the partners of the other office are held back. Its remaining answers arrive at once,
    // so the page is caught with half a comparison.
    const late = heldAnswer();
    await open(IndividualPreferences, { [officeRequest(CANAL, 'top_vendors')]: late.answer });
    await compareWithCanal();
    expect(mockTrack).toHaveBeenCalledWith('user_preference_compared_location', { userId: 7 });
    expect(screen.queryByText(/Ratings/)).not.toBeOnTheScreen();

    // The score 41.6667 is rounded to one decimal and shown as 41.7. Partner 2 is the only one the
    // other office sends.
    await settle(() => late.send([makePartner(2, { avg_savorix_score: 41.6667 })]));
    expectTexts('41.7', 'N/A', 'No Ratings');
    expect(screen.getAllByLabelText('Thai: me 8, selected location 4')).toHaveLength(4);
    // A tag that the selected location doesn't have counts as 0, so its pair of bars stays
    // complete.
    expect(screen.getAllByLabelText('Nordic: me 4, selected location 0')).toHaveLength(4);
  });

  test('a rating without its dish is left out', async () => {
    await open(IndividualPreferences, {
      [recentDishesRequest(true)]: [{ menu_item: null }, { menu_item: { name: 'Dal' } }],
    });
    expectTexts('Dal');
  });

  test('when every load fails, each section says so', async () => {
    // Three refused requests lead to six messages, because one answer can feed more than one part
    // of the page.
    const requests = [recentDishesRequest(false), userPartnersRequest(HARBOR), userTagsRequest(6)];
    await open(IndividualPreferences, Object.fromEntries(requests.map((request) => [request, refusal(500)])));
    expect(screen.getAllByText(FAILURE)).toHaveLength(6);
    // A failed load must also end its spinner, or the section would seem to be still loading.
    expect(screen.queryByLabelText('Loading')).not.toBeOnTheScreen();
  });
});

describe('the location page', () => {
  test('waits for the chosen office, and shows neither 0% nor "too little data" before the answers', async () => {
    const [info, dishes] = [heldAnswer(), heldAnswer()];
    const store = makeLegacyStore();
    // An empty record leaves no active location, so `hasLocation` is false and the page must not
    // ask for anything yet.
    store.dispatch(set_location({}));
    const sent = await open(
      LocationPreferences,
      {
        [officeRequest(HARBOR, 'location_info')]: info.answer,
        [officeRequest(HARBOR, 'top_menu_items?limit=15')]: dishes.answer,
        [officeRequest(HARBOR, 'top_tags?category=25')]: {
          results: [{ id: 1, name: 'Rice', scaled_pct: 9 }],
        },
      },
      store,
    );
    expect(sent).toEqual([]);

    await settle(() => store.dispatch(set_location({ pantrio: HARBOR })));
    press('button', 'Fernhill');
    expectTexts('Entree - N/A', 'Not enough data');
    // A figure that is still loading must not look like a measured zero, nor a list that is still
    // loading like an empty one.
    expect(screen.queryByText('0%')).not.toBeOnTheScreen();
    expect(screen.queryByText('Insufficient Data')).not.toBeOnTheScreen();

    await settle(() => {
      // A completion of 130 is shown as 100%, so the percentage is capped. The portion of 2.5
      // keeps its decimal.
      info.send({ results: { survey_completion_pct: 130, starch_oz_avg: 2.5 } });
      dishes.send({ results: [] });
    });
    // The empty list of dishes is now a real answer, so the text that was ruled out above becomes
    // correct.
    expectTexts('100%', 'Starch - 2.5 oz', 'Insufficient Data');
  });

  test("a comparison appears beside the office's own figures, which stay if it fails", async () => {
    // Just one request for the other office is refused. Its allergens still load, which the labels
    // below confirm.
    await open(LocationPreferences, { [officeRequest(CANAL, 'top_vendors')]: refusal(500) });
    await compareWithCanal();
    expect(mockTrack).toHaveBeenCalledWith('location_preferences_compared_location', { userId: 7 });
    expect(screen.getByLabelText('My location, Peanut, 8 (12.3%)')).toBeOnTheScreen();
    expect(screen.getByLabelText('Selected location, Peanut, 5 (12.3%)')).toBeOnTheScreen();
    expectTexts(FAILURE, '12 Ratings');

    press('tab', 'Dietary');
    expectTexts('Insufficient Data');
  });

  test('a company with one office offers no comparison', async () => {
    // With Harbor as the only office, there is nothing left to choose for a comparison.
    await open(LocationPreferences, { [COMPANY_REQUEST]: { id: '31', locations: [HARBOR] } });
    expect(screen.queryByText('How do you compare?')).toBeNull();
  });

  test('if the information and the offices fail to load, the other sections still work', async () => {
    await open(LocationPreferences, {
      [COMPANY_REQUEST]: refusal(500),
      [officeRequest(HARBOR, 'location_info')]: refusal(500),
    });
    press('button', 'Fernhill');
    // One message is for the information and one for the offices.
    expect(screen.getAllByText(FAILURE)).toHaveLength(2);
    expectTexts('Soup of Harbor Street', 'PEANUT');
  });

  test('an allergen without a name is left out, and an incomplete list fails without affecting others', async () => {
    await open(LocationPreferences, {
      [officeRequest(HARBOR, 'dietary_allergen_info')]: {
        results: [null, 'Soy'].map((tag) => ({ tag, tag_count: 2, category: 13 })),
      },
      [officeRequest(HARBOR, 'top_vendors')]: [null],
      [officeRequest(HARBOR, 'location_info')]: {},
    });
    press('button', 'Fernhill');
    // The two failures are the partner list with a null entry and the information without
    // `results`. The allergen list is not among them: it drops the nameless entry and still shows
    // Soy, in capitals.
    expect(screen.getAllByText(FAILURE)).toHaveLength(2);
    expectTexts('Soup of Harbor Street', 'SOY');
  });

  test('a restricted company shows only its names, and no allergens', async () => {
    await open(LocationPreferences, {}, makeLegacyStore({ company: { restrictDashboardData: true } }));
    expectTexts('Harbor Street');
    // `queryByText` returns null where `getByText` would throw, which makes it possible to check
    // that something is absent.
    expect(screen.queryByText(/Consumption|Allergen/)).not.toBeOnTheScreen();
    expect(screen.queryByRole('button', { name: 'Collapse' })).not.toBeOnTheScreen();
  });
});
