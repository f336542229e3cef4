import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { Profiler, type ReactNode } from 'react';
import { Provider } from 'react-redux';

import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { getApplicationWindow } from '@/ui/theme/applicationWindow';
import type { Product } from '../state/app/user';
import type { ScheduledMeal } from '../state/catering/cateringRecords';
import { mealsLoaded, recentMealChanged } from '../state/summary/cateringSummarySlice';
import { insightsChanged, loadChanged } from '../state/summary/summaryLoads';
import type { Insights, ScoreFigures, ScorePoint } from '../state/summary/summaryRecords';
import { makeCateringDish, makeCateringMeal } from '../state/testing/cateringMeals';
import { makeLegacyStore } from '../state/testing/makeLegacyStore';
import { SUMMARY_NOW } from '../state/testing/summaryRequests';
import { CateringMyRecentActivity } from './lists/CateringMyRecentActivity';
import { TopXs } from './lists/TopXs';
import { RateRecentMeals } from './rating/RateRecentMeals';
import { Ratings } from './scores/Ratings';
import { UpcomingMeals } from './upcoming/UpcomingMeals';

const mockTrack = jest.fn();
jest.mock('@/core/reporting/analytics', () => ({ useTrackAnalytics: () => mockTrack }));
jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'], now: SUMMARY_NOW });

const NO_DATA = 'Rate some meals then come back to check these insights.';
const FAILURE = 'Something went wrong. Pull down to refresh';
const RATINGS = '/api/v4/user_item_feedback';

function show(view: ReactNode, insights: Partial<Insights> = {}, product: Product = 'catering') {
  const store = makeLegacyStore({ product });
  store.dispatch(insightsChanged({ product, insights }));
  render(
    <Provider store={store}>
      <NavigationContainer>{view}</NavigationContainer>
    </Provider>,
  );
  const loadMeals = (past: ScheduledMeal[], upcoming: ScheduledMeal[] = []) =>
    act(async () => {
      store.dispatch(mealsLoaded({ past, upcoming }));
      store.dispatch(recentMealChanged(past.at(-1) ?? null));
    });
  return { store, loadMeals };
}

const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));

const score = (location: ScoreFigures, user: ScoreFigures, points: ScorePoint[] = []) => ({
  location,
  user,
  graph_data: { location: points, user: [] },
});

describe('the meals', () => {
  const bothSections = (
    <>
      <UpcomingMeals />
      <RateRecentMeals userId={7} />
    </>
  );

  test('a spinner, an empty list and a failure each look different', async () => {
    const { store, loadMeals } = show(bothSections);
    expect(screen.getAllByLabelText('Loading')).toHaveLength(2);

    await loadMeals([]);
    expect(screen.getByText(/You have no upcoming meals/)).toBeOnTheScreen();
    expect(screen.getByText(NO_DATA)).toBeOnTheScreen();

    await act(async () =>
      store.dispatch(loadChanged({ product: 'catering', name: 'meals', id: 'x', status: 'failed' })),
    );
    expect(screen.getAllByText(FAILURE)).toHaveLength(2);
  });

  test.each([
    [{ num_people: 12, price_per_person: 0 }, ['12 people']],
    [{ num_people: 1, price_per_person: 0 }, ['1 person']],
    [{ num_people: '20-25', price_per_person: '$15.50' }, ['20-25 people', '$15.50 per person']],
    [{ num_people: '', price_per_person: 15.5 }, ['$15.5 per person']],
  ])("a meal shows its office's time, and the known facts of %j", async (figures, facts) => {
    const meal = makeCateringMeal(1, { timezone: { time_zone: 'Asia/Tokyo' }, ...figures });
    await show(bothSections).loadMeals([meal], [meal]);
    expect(screen.getByText('Tuesday, March 10 - 4:00 AM')).toBeOnTheScreen();
    expect(screen.getByText('Tuesday, March 10')).toBeOnTheScreen();
    const shown = screen.queryAllByLabelText(/ people$| person$|^Page/);
    expect(shown.map((fact) => fact.props.accessibilityLabel)).toEqual(facts);
  });

  test('the arrows go from the most recent meal through all others, and a shorter list starts again', async () => {
    serve({});
    const { loadMeals } = show(bothSections);
    await loadMeals([1, 2, 3].map((id) => makeCateringMeal(id)));
    expect(screen.getByRole('button', { name: 'Previous meal' })).toBeDisabled();
    for (const id of [1, 2, 3]) {
      await press('Next meal');
      expect(screen.getByText(`Menu ${id}`)).toBeOnTheScreen();
    }
    expect(screen.getByRole('button', { name: 'Next meal' })).toBeDisabled();

    await loadMeals([makeCateringMeal(8)]);
    expect(screen.getByText('Menu 8')).toBeOnTheScreen();
    expect(screen.getByRole('button', { name: 'Previous meal' })).toBeDisabled();
  });

  test('a newly served buffet is shown at once, unless the user has chosen another meal', async () => {
    serve({});
    const { loadMeals } = show(bothSections);
    const meals = [1, 2, 3, 4].map((id) => makeCateringMeal(id));
    await loadMeals(meals.slice(0, 2));
    await loadMeals(meals.slice(0, 3));
    expect(screen.getByText('Menu 3')).toBeOnTheScreen();
    await press('Next meal');
    await loadMeals(meals);
    expect(screen.getByText('Menu 1')).toBeOnTheScreen();
  });

  test('a thumb shows at once and renders no chart again; after a refusal the earlier one is back', async () => {
    const save = heldAnswer();
    const sent = serve({ [`GET ${RATINGS}?current_user=1&meal=5`]: [], [`POST ${RATINGS}`]: save.answer });
    const chartsDrawn = jest.fn();
    const { loadMeals } = show(
      <>
        <RateRecentMeals userId={7} />
        <Profiler id="charts" onRender={chartsDrawn}>
          <Ratings userId={7} />
        </Profiler>
      </>,
      { savorix: score({ score: 64 }, { score: 80 }) },
    );
    const items = [makeCateringDish(11, 'Mole', { prior_feedback: { is_positive: false } })];
    await loadMeals([makeCateringMeal(5, { items })]);
    chartsDrawn.mockClear();

    await press('Like Mole');
    expect(screen.getByRole('button', { name: 'Like Mole' })).toBeSelected();
    expect(mockTrack.mock.calls).toEqual([
      ['summary_rate_clicked', { userId: 7, mealId: 5, product: 'catering' }],
    ]);

    await act(async () => save.send(refusal(500)));
    expect(await screen.findByText('Something went wrong try again later')).toBeOnTheScreen();
    expect(screen.getByRole('button', { name: 'Dislike Mole' })).toBeSelected();
    expect(sent.find(({ request }) => request === `POST ${RATINGS}`)?.body).toMatchObject({ menu_item: 11 });
    expect(chartsDrawn).not.toHaveBeenCalled();
  });
});

describe('the scores', () => {
  test.each([
    ['savorix', score({ score: 72.5 }, { score: 0 }), ['72.5', '0']],
    ['savorix', score({ score: 64 }, {}), [NO_DATA]],
    [
      'overallSatisfaction',
      score({ score: 72.5, rating_count: 9 }, { score: 72.4 }),
      ['73%', '9 ratings', '72%'],
    ],
    ['overallSatisfaction', score({ score: 64 }, { score: null }), [NO_DATA]],
    ['engagement', score({ score: 55, rating_count: 4 }, {}), ['55%', '0%', '0 ratings']],
    ['engagement', score({ score: 0 }, { score: 10 }), [NO_DATA]],
  ])('%s %j', (name, record, texts) => {
    show(<Ratings userId={7} />, { [name]: record });
    for (const text of texts) expect(screen.getAllByText(text)[0]).toBeOnTheScreen();
  });

  test('all trends open together, and a single point draws no line', async () => {
    const points = ['2026-03-02', '2026-03-03'].map((date) => ({ date, score: 50 }));
    show(<Ratings userId={7} />, {
      savorix: score({ score: 1 }, { score: 1 }, points),
      engagement: score({ score: 1 }, {}, points.slice(1)),
    });
    expect(screen.queryByTestId('trend-plot')).not.toBeOnTheScreen();
    await press('Savorix Score Trend Chart');
    expect(screen.getByTestId('trend-plot')).toBeOnTheScreen();
    expect(screen.getByText(NO_DATA)).toBeOnTheScreen();
  });

  test('a swipe sends an event when it has ended, with the name of the previous card', () => {
    show(<Ratings userId={7} />);
    for (const pages of [0.6, 0, 0.6, 1, 1, 0]) {
      const contentOffset = { x: pages * getApplicationWindow().width };
      fireEvent.scroll(screen.getByTestId('carousel'), { nativeEvent: { contentOffset } });
    }
    expect(mockTrack.mock.calls).toEqual([
      ['summary_swipes', { userId: 7, swipeDirection: 'right', swipedOn: 'Savorix Score' }],
      ['summary_swipes', { userId: 7, swipeDirection: 'left', swipedOn: 'Overall Satisfaction' }],
    ]);
  });
});

describe('the lists', () => {
  test('each card shows its own load, and at most five rows', async () => {
    const recentlyLikedItems = [1, 2, 3, 4, 5, 6].map((id) => ({
      id,
      timestamp: '2026-03-09T19:00:00Z',
      menu_item: { name: `Dish ${id}` },
    }));
    const { store } = show(<CateringMyRecentActivity userId={7} />, {
      recentlyLikedItems,
      recentlyDislikedItems: [],
    });
    expect(screen.getAllByText(/^Dish/)).toHaveLength(5);
    expect(screen.getByText(NO_DATA)).toBeOnTheScreen();
    expect(screen.getByLabelText('Loading')).toBeOnTheScreen();

    await act(async () =>
      store.dispatch(
        loadChanged({ product: 'catering', name: 'recentMealFeedback', id: 'x', status: 'failed' }),
      ),
    );
    expect(screen.getByText(FAILURE)).toBeOnTheScreen();
    expect(screen.queryByLabelText('Loading')).not.toBeOnTheScreen();
  });

  test('a row without its name or its date shows the rest', () => {
    show(<TopXs userId={7} />, {
      topInfluencers: [{ user: null, meals_rated: 12, comments: 3 }],
      topMeals: [{ meal_name: 'Taco Bar', vendor_name: 'Casa Verde', delivery_time: null }],
    });
    expect(screen.getByTestId('carousel')).toHaveTextContent(
      /12 ratings \| 3 comments.*Taco BarCasa VerdeN\/A/,
    );
  });

  test.each([
    ['catering', /Taco BarCasa Verde.*2026/],
    ['pantrio', /MeCasa Verde.*2026/],
  ] as const)('the favourites of %s', (product, meal) => {
    const topMeals = [
      {
        meal_name: 'Taco Bar',
        vendor_name: 'Casa Verde',
        delivery_time: '2026-03-09T19:00:00Z',
        location_savorix: { score: 87, num_users: 12 },
        user_savorix: { score: 0, ratings_count: 0 },
      },
    ];
    const topItems = [{ name: 'Mole', vendor_name: 'Oaxaca', net_likes: -2 }];
    show(<TopXs userId={7} />, { topMeals, topItems }, product);
    const cards = screen.getByTestId('carousel');
    expect(cards).toHaveTextContent(meal);
    expect(cards).toHaveTextContent(/8712 usersN\/ATop Items.*MoleOaxaca-2N\/A$/);
    expect(within(cards).getByLabelText('Disliked')).toBeOnTheScreen();
  });
});
