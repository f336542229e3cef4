/*
 * Renders the Taste Profile screen within a real store and navigator and checks what a user sees
 * on its two pages, the user's own and the location's. makeAnswers supplies a full set of
 * simulated answers, openTab renders the screen with them, and press works the controls by their
 * labels. The tests change single answers, before opening or midway, to try comparisons, failures,
 * slow answers and reloads. Time is simulated, so after each step the pending work has to be
 * settled before the screen is read.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { type AppRoutes, navigationRef } from '@/core/navigation/navigation';
import { createSurveyOperations } from '@/dashboard/data/survey/surveyOperations';
import type { UserCompanyInfo } from '@/dashboard/state/records';
import { makeLocation } from '@/dashboard/state/testing/dishes';
import { makeCompany, makeUser } from '@/dashboard/state/testing/makers';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { markOutdated } from '@/platform/absence';
import { TasteProfile } from './TasteProfile';

/**
 * The name has to begin with "mock": jest moves the jest.mock call above the other code and lets
 * its factory refer to outside variables only with that prefix. The factory reads the variable
 * when the hook is called, by which time it is set.
 */
const mockTrack = jest.fn();
jest.mock('@/core/reporting/analytics', () => ({ useTrackAnalytics: () => mockTrack }));

/**
 * As the first location of the user, Harbor is the one that the page starts with. The partners'
 * request below carries its id as address_id=1.
 */
const HARBOR = makeLocation({ isCompanyAdmin: false, locationId: 1, locationNameToDisplay: 'Harbor' });
const MILL = makeLocation({ isCompanyAdmin: false, locationId: 2, locationNameToDisplay: 'Mill' });

const SURVEYS = 'GET /cateringsurvey/api/user_survey/';
/**
 * The query is part of the key, so a request with other parameters doesn't find this answer.
 */
const MY_PARTNERS = 'GET /api/v4/catering/users/501/top_vendors?address_id=1&company=3';
const myTags = (category: number) =>
  `GET /api/v4/catering/users/501/user_tag_preferences?category=${category}&min=1`;
const myDishes = (isLiked: boolean) =>
  `GET /api/v4/recent_user_item_feedback?is_positive=${isLiked}&limit=15`;
/**
 * Harbor has id 1 and Mill id 2, so at(2, ...) stands for the location that the tests compare
 * with.
 */
const at = (locationId: number, path: string) => `GET /api/v4/company_address/${locationId}/${path}`;

const FAILURE = 'Something went wrong';
const NO_DISHES = /^Rating what items you liked/;

const partner = (id: number, name: string, score: number | null, ratings: number, fields = {}) => ({
  id,
  name,
  avg_savorix_score: score,
  total_ratings: ratings,
  total_meals: 9,
  ...fields,
});
const restriction = (tag: string, category: number, tag_count: number, tag_pct: number | null) => ({
  tag,
  category,
  tag_count,
  tag_pct,
});

/** Only the tastes have enough rows for a chart. */
function makeAnswers() {
  // Three of the four tag categories are empty for the user and for both locations. Category 7,
  // the tastes, is filled in below.
  const answers: Record<string, unknown> = {};
  for (const category of [6, 4, 25]) {
    for (const name of [
      myTags(category),
      at(1, `top_tags?category=${category}`),
      at(2, `top_tags?category=${category}`),
    ]) {
      answers[name] = { results: [] };
    }
  }
  // The position in the list serves as the id, so Sweet is 0 with 4 likes, Spicy is 1 with 8 and
  // Smoky is 2 with 2. Mill's only taste has id 1 and thus belongs to Spicy.
  const tastes = ['Sweet', 'Spicy', 'Smoky'];
  return Object.assign(answers, {
    [SURVEYS]: [{ id: 9, entree_oz: 9, salad_oz: 0 }],
    [myTags(7)]: { results: tastes.map((tag, id) => ({ id, tag, like_count: [4, 8, 2][id] })) },
    [myDishes(true)]: [{ menu_item: { name: 'Dal' }, timestamp: '2026-03-09T12:00:00' }],
    [myDishes(false)]: [],
    [MY_PARTNERS]: [
      partner(1, 'Ember', 88.33, 1, { last_served: '2026-03-01' }),
      partner(2, 'Ladle', null, 4),
    ],
    [at(1, 'top_tags?category=7')]: {
      results: tastes.map((name, id) => ({ id, name, scaled_pct: 100 - id })),
    },
    [at(1, 'location_info')]: { results: { survey_completion_pct: 62.5, entree_oz_avg: 7.5 } },
    [at(1, 'top_menu_items?limit=15')]: { results: [{ name: 'Ramen', like_count: 5 }] },
    [at(1, 'top_menu_items?limit=15&reverse=1')]: { results: [] },
    [at(1, 'top_vendors')]: [partner(1, 'Ember', 91, 30)],
    [at(1, 'dietary_allergen_info')]: {
      results: [
        restriction('Peanut', 13, 3, 12.25),
        restriction('Soy', 13, 2, null),
        restriction('Vegan', 12, 4, 20),
      ],
    },
    [at(2, 'top_tags?category=7')]: { results: [{ id: 1, name: 'Spicy', scaled_pct: 40 }] },
    [at(2, 'location_info')]: { results: {} },
    [at(2, 'top_menu_items?limit=15')]: { results: [] },
    [at(2, 'top_menu_items?limit=15&reverse=1')]: { results: [] },
    [at(2, 'top_vendors')]: [partner(1, 'Ember', 64, 12)],
    [at(2, 'dietary_allergen_info')]: { results: [restriction('Peanut', 13, 7, 50)] },
  });
}

const Stack = createNativeStackNavigator<AppRoutes>();
const Blank = () => null;
/**
 * Half a second of simulated time lets answers arrive and the screen render. It runs within act so
 * that React applies the updates before the next check.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(500));

/**
 * Returns the same answers object that the server reads from, so a test can replace an entry after
 * the screen has opened and affect the next request.
 */
async function openTab(changes: Record<string, unknown> = {}, profile: Partial<UserCompanyInfo> = {}) {
  const answers = { ...makeAnswers(), ...changes };
  const sent = serve(answers);
  // The user is put into the store directly, so the dashboard's set-up doesn't run here.
  const store = makeStore({ user: makeUser({ assignedLocations: [HARBOR, MILL], ...profile }) });
  render(
    <Provider store={store}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen component={TasteProfile} name="Taste Profile" />
          <Stack.Screen component={Blank} name="PreferenceSurvey" />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  await settle();
  return { answers, sent, store };
}

/** If a picker and one of its options have the same name, presses the option. */
async function press(...names: (string | RegExp)[]) {
  // Settles after each press, as the next name may belong to a control that the previous press has
  // brought up.
  for (const name of names) {
    const controls = screen.getAllByLabelText(name);
    fireEvent.press(
      controls.find(({ props }) => props.accessibilityState?.expanded === undefined) ?? controls[0]!,
    );
    await settle();
  }
}

const LOCATION_PAGE = 'Location Taste Profile';
const COMPARE = 'Select a location to compare';
/**
 * getByText throws when a text occurs more than once, so this also proves that each text stands on
 * the screen exactly once. Repeated texts are counted with getAllByText instead.
 */
const expectTexts = (...texts: (string | RegExp)[]) =>
  texts.forEach((text) => expect(screen.getByText(text)).toBeOnTheScreen());
const expectNoText = (text: string | RegExp) => expect(screen.queryByText(text)).not.toBeOnTheScreen();
const spinners = () => screen.queryAllByLabelText('Loading');

// Has to come before openTab, whose settling advances the simulated timers.
beforeEach(() => jest.useFakeTimers());

it.each([
  ["the office's", [LOCATION_PAGE], at(1, 'top_vendors'), '91'],
  ["a compared office's", [COMPARE, 'Mill'], at(2, 'top_vendors'), '64'],
])('%s partners are asked for again when they get no answer', async (_, names, request, score) => {
  const { answers } = await openTab();
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  const partners = answers[request];
  // The 503 is in place before the presses that bring up these partners, so the score can't appear
  // at first.
  answers[request] = refusal(503);
  await press(...names);
  expectNoText(score);
  answers[request] = partners;
  // Nothing is pressed in between: the score has to come from a request that the screen repeats by
  // itself.
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expectTexts(score);
});

describe('My Taste Profile', () => {
  it('shows the figures, and the other side of each switch', async () => {
    await openTab();
    await press('Restrictions and portions');
    // A portion of 0 is a real answer and shows as "0 oz", while the starch, absent from the
    // survey, shows as "N/A".
    expectTexts('None', 'Vegan', 'Entree - 9 oz', 'Salad - 0 oz', 'Starch - N/A');
    // The score 88.33 is cut to one decimal, and a single rating is labelled "Rating" without an
    // s.
    expectTexts('Dal', 'Rated: 3/9/26', 'Ember', '88.3', 'Rating', 'Last Served: 3/1/26');
    // The bars are ordered by likes, 8, 4 and 2, and not in the order of the answer.
    expect(screen.getAllByLabelText(/: me/).map((bar) => bar.props.accessibilityLabel)).toEqual([
      'Spicy: me 8',
      'Sweet: me 4',
      'Smoky: me 2',
    ]);
    // One for each of the three empty tag categories.
    expect(screen.getAllByText('Not enough data')).toHaveLength(3);

    // Pressing the restrictions again folds them up, so the starch's "N/A" is gone and the one
    // found next is Ladle's, whose score is null. The other two presses turn to the disliked
    // dishes, of which there are none, and to the lowest rated partners.
    await press('Restrictions and portions', /^Recently Liked/, /^Highest Rated/);
    expectTexts(NO_DISHES, 'Ladle', 'N/A', '0');
    expectNoText(/^Last Served/);
  });

  it('sets a location beside the user until "None" is chosen', async () => {
    await openTab();
    await press(COMPARE, 'Mill');
    // Over the partner's scores and over the one chart that has enough data.
    expect(screen.getAllByText('ME')).toHaveLength(2);
    expectTexts('88.3', '1 Rating', '64', '12 Ratings');
    // Mill's 40 percent for Spicy is set against the 8 likes: 8 × 0.4 = 3.2. Mill has no entry for
    // Sweet, which counts as 0.
    expect(screen.getByLabelText('Spicy: me 8, selected location 3.2')).toBeOnTheScreen();
    expect(screen.getByLabelText('Sweet: me 4, selected location 0')).toBeOnTheScreen();
    await press(/^Highest Rated/);
    // The lowest rated partner is Ladle. The user's score for it is null and Mill doesn't list it,
    // so both columns are without ratings.
    expect(screen.getAllByText('No Ratings')).toHaveLength(2);

    // The picker carries the name of the chosen location, so it is now found as "Mill".
    await press('Mill', 'None');
    expectTexts(COMPARE);
    expectNoText('SELECTED LOCATION');
  });

  it("loads again when it is back in sight and the builder's saves have ended, but not after any other absence", async () => {
    // Keeps the save open until send is called, so the test decides when it ends.
    const save = heldAnswer();
    const { answers, sent, store } = await openTab({
      'GET /cateringsurvey/user_tags': { selected_tags: [] },
      'POST /cateringsurvey/user_tags': save.answer,
    });
    // The builder's screen is a blank one here, so its save is dispatched through these operations
    // on the same store.
    const builder = createSurveyOperations({
      navigateToDashboard: () => undefined,
      reportFailure: () => () => undefined,
      selectSurveyOwner: () => 77,
    });
    // The survey is requested once per load of the user's page, so its requests count the loads.
    const countLoads = () => sent.filter(({ request }) => request === SURVEYS).length;
    await press('Restrictions and portions', 'Update Preferences');
    expect(mockTrack).toHaveBeenCalledWith(
      'app3_tasteprofile_updatepref_click',
      undefined,
      expect.anything(),
    );
    act(() => navigationRef.goBack());
    await press('Update Preferences');
    // The void keeps the thunk's promise from act, which would otherwise wait for a save that is
    // still held.
    act(() => void store.dispatch(builder.saveSelectedTags([], jest.fn())));
    act(() => navigationRef.goBack());
    await settle();
    // The one load is that of the opening. Neither the first absence, without a save, nor the
    // return while the save is open has added another.
    expect(countLoads()).toBe(1);

    // Changed before the save ends, so 12 oz can appear only through a new load.
    answers[SURVEYS] = [{ id: 9, entree_oz: 12, salad_oz: 0 }];
    save.send({});
    await settle();
    expectTexts('Entree - 12 oz');
    expect(countLoads()).toBe(2);
  });
});

describe('Location Taste Profile', () => {
  it('pairs the restrictions with those of another location, until the location or the page changes', async () => {
    await openTab();
    await press(LOCATION_PAGE, 'Avg. Daily Consumption');
    // 12.25 is rounded to 12.3%, and Soy, whose percentage is null, stands without one.
    expectTexts('62.5%', 'Entree - 7.5 oz', 'Ramen', 'Peanut (12.3%)', 'Soy');
    expectNoText(/^Rated/);

    await press(COMPARE, 'Mill');
    // Beside another location each restriction needs a figure on both sides. Soy is missing at
    // Mill and gets 0.0% there, while Harbor's Peanut of 12.3% faces Mill's 50.0%.
    expectTexts('Peanut (50.0%)', 'Soy (0.0%)', '91', '64');
    // Switches from the allergens to the other group, in which only Harbor has an entry, so Vegan
    // gets 0.0% for Mill.
    await press(/^Allergens/);
    expectTexts('Vegan (20.0%)', 'Vegan (0.0%)');

    // Going to the other page and back drops the comparison, so the picker shows its prompt again.
    await press('My Taste Profile', LOCATION_PAGE);
    expectTexts(COMPARE);
    // Compares with Mill first, then opens the page's own picker, labelled "Harbor", and chooses
    // Mill there. By then the comparison's picker is called "Mill" too, and press takes the option
    // instead. Making Mill the page's location ends the comparison with it.
    await press(COMPARE, 'Mill', 'Harbor', 'Mill');
    // Mill's answers hold no completion figure and no dishes, so the page falls back to 0% and its
    // texts for empty lists.
    expectTexts(COMPARE, '0%', NO_DISHES, /^Rate some meals/, /no highest rated/);
  });

  it('claims nothing while the answers are on their way', async () => {
    // Both requests share one answer that is never sent, so they stay open to the end of the test.
    const { answer } = heldAnswer();
    await openTab({ [at(1, 'location_info')]: answer, [at(1, 'top_menu_items?limit=15')]: answer });
    await press(LOCATION_PAGE);
    // A figure not yet known reads "N/A" and not 0%, and the hint for an empty list of dishes has
    // to wait for the answer.
    expectTexts('Harbor', 'N/A');
    expectNoText(NO_DISHES);
    expect(spinners()).toHaveLength(1);
  });

  // The restriction hides the user's own restrictions and the location's allergens from everyone,
  // while an administrator of the location still sees the survey's completion.
  it.each([false, true])('hides what a company restricts (administrator: %s)', async (isCompanyAdmin) => {
    await openTab(
      {},
      {
        assignedLocations: [{ ...HARBOR, isCompanyAdmin }],
        companies: [makeCompany({ restrictDashboardData: true })],
      },
    );
    expectNoText('Update Preferences');
    expect(screen.queryByLabelText('Restrictions and portions')).not.toBeOnTheScreen();
    await press(LOCATION_PAGE);
    expectNoText(/^Top Allergens/);
    expect(screen.queryAllByText('62.5%')).toHaveLength(isCompanyAdmin ? 1 : 0);
  });
});

// places is the number of failure messages expected. One failed category of the user's own tags
// shows at all four charts, but a failed category of the compared location shows at its own chart
// alone. A failed location_info is missed in two places.
it.each([
  { failed: SURVEYS, page: 'My Taste Profile', places: 1 },
  { failed: myDishes(false), page: 'My Taste Profile', places: 1 },
  { failed: MY_PARTNERS, page: 'My Taste Profile', places: 1 },
  { failed: myTags(25), page: 'My Taste Profile', places: 4 },
  { failed: at(2, 'top_vendors'), page: 'My Taste Profile', places: 1 },
  { failed: at(2, 'top_tags?category=4'), page: 'My Taste Profile', places: 1 },
  { failed: at(1, 'location_info'), page: LOCATION_PAGE, places: 2 },
  { failed: at(1, 'top_menu_items?limit=15'), page: LOCATION_PAGE, places: 1 },
  { failed: at(1, 'dietary_allergen_info'), page: LOCATION_PAGE, places: 1 },
  { failed: at(2, 'dietary_allergen_info'), page: LOCATION_PAGE, places: 1 },
])('says so only where it is missed when $failed fails', async ({ failed, page, places }) => {
  await openTab({ [failed]: refusal(500) });
  // The pattern names a control of either page, so the same steps serve all rows. Comparing with
  // Mill is needed for the rows in which Mill's answers fail.
  await press(page, /^(Restrictions and portions|Avg. Daily Consumption)$/, COMPARE, 'Mill');
  expect(screen.getAllByText(FAILURE)).toHaveLength(places);
  expect(spinners()).toHaveLength(0);
  // A failed request mustn't pass for an empty answer, so none of the texts for missing data may
  // appear.
  expectNoText(/^(No Ratings|Rating what|Finding your|Rate some)/);
});

it.each([
  ['My Taste Profile', MY_PARTNERS, '88.3'],
  [LOCATION_PAGE, at(1, 'top_vendors'), '91'],
])('%s keeps its figures while it loads again after an absence', async (page, request, score) => {
  const { answers } = await openTab();
  await press(page);
  const { answer, send } = heldAnswer();
  // The held answer is in place before the data is marked as outdated, so the reload stays open
  // while the old score is checked.
  answers[request] = answer;
  act(() => markOutdated());
  await settle();
  expectTexts(score);
  // Ember's score changes to 70, which proves that the held request was the reload and that its
  // answer replaces the old figure.
  send([partner(1, 'Ember', 70, 31)]);
  await settle();
  expectTexts('70');
});
