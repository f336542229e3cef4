/*
 * Checks which reminder opens, how the meals of the rating reminder load and in which order their
 * dishes appear. The first tests prepare local storage, a store and the server's answers, dispatch
 * `setReminderModalsVisibility` and read the result with `selectReminderModal`. The last two call
 * the formatters directly and need neither store nor server. The clock is set and the storage
 * emptied before each test, because the choice depends on how many days ago a reminder was closed.
 */
import { clearLocalStorage, setDataInLocalStorage, setNavigatedFromDeepLink } from '@/core/session/storage';
import { camel_to_snake } from '@/core/values/keyCase';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { selectSessionRating } from '../ratings/ratingsSelectors';
import { makeCateringDish, makeCateringMeal } from '../testing/cateringMeals';
import { HARBOR, makeLegacyStore } from '../testing/makeLegacyStore';
import { makePantrioItem, makePantrioMeal, makePantrioOrderLine } from '../testing/pantrioMakers';
import { formatCateringReminderMeal, formatPantrioReminderMeal } from './remindersFormatters';
import { setReminderModalsVisibility } from './remindersOperations';
import { selectReminderModal } from './remindersSlice';

/**
 * The address is part of the key, so the list is served only to a request for location 412.
 */
const LIST = 'GET /api/v4/quick_rate_meals?company_address=412';
const [ENTREE, SIDE] = [15, 22];
const buffets = (...ids: number[]) => ({ results: ids.map((id) => ({ id, pantrio: false })) });
/**
 * Works under the fake timers too, because `advanceTimers` lets them move on with real time.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 20));

beforeEach(async () => {
  // Months count from zero, so 2 means March. The time is local, and the closing dates in the rows
  // below are relative to this day.
  jest.useFakeTimers({ advanceTimers: true, now: new Date(2026, 2, 9, 8) });
  await clearLocalStorage();
});

/**
 * A field that is left out means the plain case: an incomplete profile, no restriction, no guest,
 * no link and one meal to rate.
 */
interface Start {
  isComplete?: boolean;
  isRestricted?: boolean;
  isGuest?: boolean;
  isLinked?: boolean;
  navigateToSurvey?: boolean;
  profileClosed?: string;
  ratingClosed?: string;
  list?: unknown;
}

// The last column names the reminder that opens, if there is one. The profile reminder comes first
// and returns after more than seven days: closed eight days ago it opens, closed seven days ago it
// gives way to the rating reminder. Closed today, it keeps the rating reminder shut as well. The
// rows for a restricted company, a guest, a link and the survey leave the profile incomplete, so
// just that one circumstance holds the profile reminder back.
test.each<[string, Start, string]>([
  ['an incomplete profile', {}, 'profile'],
  ['the profile reminder closed eight days ago', { profileClosed: '2026-03-01' }, 'profile'],
  ['the profile reminder closed seven days ago', { profileClosed: '2026-03-02' }, 'rating'],
  ['the profile reminder closed today', { profileClosed: '2026-03-09' }, ''],
  ['a restricted company', { isRestricted: true }, 'rating'],
  ['a guest', { isGuest: true }, 'rating'],
  ['a start by a link', { isLinked: true }, 'rating'],
  ['a start that opens the survey', { navigateToSurvey: true }, 'rating'],
  ['the rating reminder closed three days ago', { isComplete: true, ratingClosed: '2026-03-06' }, 'rating'],
  ['the rating reminder closed today', { isComplete: true, ratingClosed: '2026-03-09' }, ''],
  ['nothing to rate', { isComplete: true, list: buffets() }, ''],
  ['a refused list', { isComplete: true, list: refusal(500) }, ''],
  ['a garbled list', { isComplete: true, list: {} }, ''],
])('the reminder due with %s', async (_, start, due) => {
  // One meal is listed by default, so the rating reminder has something to offer unless a row
  // replaces the list.
  const sent = serve({ [LIST]: start.list ?? buffets(1) });
  const store = makeLegacyStore({
    company: { restrictDashboardData: start.isRestricted },
    locations: [{ ...HARBOR, is_guest: start.isGuest }],
    profile: { has_completed_survey: start.isComplete },
  });
  await setNavigatedFromDeepLink({ navigatedFromDeeplink: start.isLinked });
  await setDataInLocalStorage('profileReminderModal.lastClosedDate', start.profileClosed ?? null);
  await setDataInLocalStorage('ratingReminderModal.lastClosedDate', start.ratingClosed ?? null);

  await store.dispatch(setReminderModalsVisibility({ navigateToSurvey: start.navigateToSurvey ?? false }));
  expect(selectReminderModal(store.getState())).toMatchObject({
    isProfileModalVisible: due === 'profile',
    isRateRecentMealsVisible: due === 'rating',
  });
  // The profile reminder is chosen without asking the server for meals.
  if (due === 'profile') expect(sent).toEqual([]);
  // Lets the loads that the reminder has started end within this test and not during the next one.
  await settle();
});

test('the first five meals load at the same time, each with the ratings of its own product', async () => {
  const ratingsOf = (id: number) => `GET /api/v4/user_item_feedback?current_user=1&meal=${id}`;
  // Six meals are listed, and the sixth must not appear. Meal 1 never gets its answer, meal 3 has
  // no answer for its ratings and meal 4 has none at all.
  serve({
    [LIST]: { results: [{ id: 12, pantrio: true }, ...buffets(1, 2, 3, 4, 5).results] },
    'GET /api/v4/pantrio/meals/12?no_display_tags=1': camel_to_snake(makePantrioMeal()),
    'GET /api/v4/pantrio/meals/12/user_orders': camel_to_snake([makePantrioOrderLine()]),
    [ratingsOf(12)]: [],
    'GET /api/v4/scheduled_meals/1?no_display_tags=1': heldAnswer().answer,
    [ratingsOf(1)]: [],
    'GET /api/v4/scheduled_meals/2?no_display_tags=1': makeCateringMeal(2),
    [ratingsOf(2)]: [{ id: 8, menu_item: 11, is_positive: true }],
    'GET /api/v4/scheduled_meals/3?no_display_tags=1': makeCateringMeal(3),
  });
  const store = makeLegacyStore();
  await store.dispatch(setReminderModalsVisibility({ navigateToSurvey: false }));
  await settle();

  const { mealDetailByMealId, mealIds } = selectReminderModal(store.getState());
  // Meal 1 stays undefined while the meals after it finish, which shows that they don't wait for
  // one another. Meal 3 counts as failed although its menu arrived, because its ratings are needed
  // too.
  expect(mealIds.map(({ id }) => mealDetailByMealId[id])).toMatchObject([
    { mealName: 'Thai Street Food', items: [{ ratingKey: 1 }] },
    undefined,
    { mealName: 'Menu 2', items: [{ ratingKey: 11 }] },
    'failed',
    'failed',
  ]);
  // The ratings of a listed catering meal are filed under catering, with the dish's id 11 as the
  // key.
  expect(selectSessionRating(store.getState(), { product: 'catering', meal_id: 2, item_id: 11 })?.id).toBe(8);
});

test('a Pantrio meal offers the ordered dishes by category and name', () => {
  const items = [
    makePantrioItem({ id: 1, name: 'Apple' }),
    makePantrioItem({ id: 2, name: 'Ramen', tags: [ENTREE] }),
    makePantrioItem({ id: 3, name: 'curry', tags: [ENTREE] }),
    makePantrioItem({ id: 4, name: 'Dumplings', tags: [ENTREE] }),
  ];
  // Dumplings are on the menu but not in the order, so they must not be offered.
  const order = [1, 2, 3].map((itemId) => makePantrioOrderLine({ itemId }));
  // Both entrees come before Apple, which has no such tag. Case is ignored among names: otherwise
  // the capital R would put Ramen before curry.
  expect(formatPantrioReminderMeal(makePantrioMeal({ items }), order).items).toMatchObject(
    ['curry', 'Ramen', 'Apple'].map((name) => ({ name, itemOrdered: true })),
  );
});

test('a catering meal offers its dishes by category, weight and name', () => {
  // Category outranks weight, so Flan comes last in spite of its 90 ounces. Among the sides, Slaw
  // leads by its weight, and beans and Rice follow by name without regard to case.
  const items = [
    makeCateringDish(1, 'Flan', { total_oz: 90 }),
    makeCateringDish(2, 'Rice', { tags: [SIDE] }),
    makeCateringDish(3, 'beans', { tags: [SIDE] }),
    makeCateringDish(4, 'Slaw', { tags: [SIDE], total_oz: 20 }),
  ];
  const names = formatCateringReminderMeal(makeCateringMeal(1, { items })).items.map(({ name }) => name);
  expect(names).toEqual(['Slaw', 'beans', 'Rice', 'Flan']);
});
