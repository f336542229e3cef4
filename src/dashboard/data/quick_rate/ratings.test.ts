import type { RatingMealService } from '@/dashboard/state/records';
import { makeUser } from '@/dashboard/state/testing/makers';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import type { V3Dispatch } from '@/dashboard/state/v3State';
import { GET_BOTH_RATINGS } from '../testing/mealDetails';
import { fetchRatingsForMeals, fetchRatingsSummary, fetchRecentUnratedMealServices } from './ratingsLoading';
import {
  addItemFeedback,
  addMealExperienceFeedback,
  createUneatenMeal,
  deleteUneatenMeal,
  likeMultipleItemsOnRating,
  removeItemFeedback,
  setUserFavorite,
  setUserFavoriteState,
  updateItemFeedback,
  updateMealExperienceFeedback,
} from './ratingsSaving';
import {
  closeQuickRateModal,
  closeRatingsToast,
  openQuickRateModal,
  openQuickRateModalOnItemRating,
  selectRatings,
  setHelpUsCurateMealIds,
  setSelectedMealServiceForRating,
  updateRatedItemDetails,
} from './ratingsSlice';

const path = '/api/v5/dashboard';
const GET_UNRATED = `GET ${path}/ratings/recent_unrated_meal_services?use_user_schedule=false`;
const GET_SUMMARY = `GET ${path}/ratings/get_rating_summary?meal_ids=7`;

const mealService: RatingMealService = {
  date: '2024-05-06',
  id: null,
  index: 0,
  locationId: 12,
  mealIds: [7, 8],
  mealType: 'Lunch',
  productType: 'pantrio',
  time: '2024-05-06T19:00:00Z',
  timezone: 'America/Los_Angeles',
};
const unrated = { 'Lunch_2024-05-03_1_12': { meal_ids: [50], product_type: 'pantrio' } };
const liked = { id: 30, is_positive: true, item_favorite_id: 5, menu_item: 812, reasons: [] };
const rated = (meal: number, fields: object = {}) => ({
  meal,
  id: 60 + meal,
  is_positive: true,
  reasons: [],
  comment: 'Good',
  uneaten_meal_id: null,
  items: [{ ...liked, scheduled_meal: meal }],
  ...fields,
});

/** The modal, open on two rated menus. */
async function start(answers: Record<string, unknown> = {}) {
  const given = { [GET_BOTH_RATINGS]: [rated(8), rated(7)], ...answers };
  const sent = serve(given);
  const store = makeStore({ user: makeUser() });
  store.dispatch(openQuickRateModal({ mealService, view: 'CP_LIST_VIEW' }));
  await store.dispatch(fetchRatingsForMeals({ mealIds: [7, 8] }));
  const ratings = () => selectRatings(store.getState());
  const menus = () => ratings().mealRatings.data;
  return { answers: given, menus, ratings, sent, store };
}

describe('the modal', () => {
  test('opens by itself on the first meal service that waits for a rating', async () => {
    const page = await start({ [GET_UNRATED]: unrated });
    page.store.dispatch(closeQuickRateModal());
    // This user has no schedule, so `useUserSchedule` has no effect.
    await page.store.dispatch(fetchRecentUnratedMealServices({ useUserSchedule: true }));
    expect(page.ratings()).toMatchObject({
      quickRateModalState: { isOpen: true, mealService: { date: '2024-05-03', mealIds: [50] } },
      unratedMealServices: { data: [{ index: 0, locationId: 12 }], isLoading: false },
    });
  });

  test.each([
    ['another service', unrated],
    ['nothing', {}],
    ['a refusal', refusal(500)],
  ])('stays as it is when it is open and the automatic check finds %s', async (_, answer) => {
    const page = await start({ [GET_UNRATED]: answer });
    const before = page.ratings();
    await page.store.dispatch(fetchRecentUnratedMealServices({}));
    expect(page.ratings()).toEqual(before);
  });

  test('opens on a rated dish with its banner, and starts anew', async () => {
    const page = await start();
    const ratedItem = { isLiked: true, name: 'Lentil Bowl', vendorName: 'Green Fork' };
    const request = { mealId: 7, mealService, ratedItem, showRatedItemBanner: null };
    page.store.dispatch(openQuickRateModalOnItemRating(request));
    expect(page.ratings()).toMatchObject({
      mealRatings: { data: [], isLoading: true },
      quickRateModalState: { hideMealServiceNavigation: true, ratedItem, showRatedItemBanner: true },
    });
  });

  test('moves between meal services and adds the menus that are still to curate', async () => {
    const page = await start();
    page.store.dispatch(setSelectedMealServiceForRating({ mealIds: [7], mealType: 'Dinner' }));
    page.store.dispatch(setHelpUsCurateMealIds([7, 9]));
    expect(page.ratings().quickRateModalState).toMatchObject({
      helpUsCurateMealIds: [7, 9],
      mealId: null,
      mealService: { date: null, mealIds: [7, 9], mealType: 'Dinner' },
    });
  });
});

describe('the toast', () => {
  const summary = fetchRatingsSummary({ mealIds: [7], mealService, mealType: 'Lunch' });

  test('shows after the modal has closed, even if an older toast is closed meanwhile', async () => {
    const { answer, send } = heldAnswer();
    const page = await start({ [GET_SUMMARY]: answer });
    const asked = page.store.dispatch(summary);
    page.store.dispatch(closeQuickRateModal());
    page.store.dispatch(closeRatingsToast());
    send({ likes_count: 2 });
    await asked;
    expect(page.ratings().mealRatingToast).toMatchObject({
      data: { likesCount: 2 },
      isVisible: true,
      mealServiceDate: '2024-05-06',
      mealType: 'Lunch',
    });
  });

  test('does not cover a modal that was opened since', async () => {
    const { answer, send } = heldAnswer();
    const page = await start({ [GET_SUMMARY]: answer });
    const asked = page.store.dispatch(summary);
    page.store.dispatch(openQuickRateModal({ mealService, view: 'CP_LIST_VIEW' }));
    send({ likes_count: 2 });
    await asked;
    expect(page.ratings().mealRatingToast.isVisible).toBe(false);
  });
});

test('ratings keep the requested order, and a late answer for another service is dropped', async () => {
  const { answer, send } = heldAnswer();
  const other = GET_BOTH_RATINGS.replace('7,8', '50,51');
  const page = await start({ [other]: answer });
  expect(page.menus().map(({ meal }) => meal)).toEqual([7, 8]);
  const left = page.store.dispatch(fetchRatingsForMeals({ mealIds: [50, 51] }));
  await page.store.dispatch(fetchRatingsForMeals({ mealIds: [7, 8] }));
  send([rated(51)]);
  await left;
  expect(page.menus().map(({ meal }) => meal)).toEqual([7, 8]);
});

describe('a face', () => {
  const PATCH = `PATCH ${path}/meal_experience_feedback/67`;
  const save = (isPositive: boolean | null) =>
    updateMealExperienceFeedback({ isPositive, meal: 7, mealExperienceId: 67 });

  test('shows at once and goes back to the saved one when it is refused', async () => {
    const page = await start({ [PATCH]: refusal(500) });
    const saving = page.store.dispatch(save(null));
    expect(page.menus()[0]).toMatchObject({ comment: 'Good', isPositive: null });
    expect(page.ratings().mealRatings.isUpdating).toBe(true);
    await saving;
    expect(page.menus()[0]!.isPositive).toBe(true);
    const { error, isUpdating, ratedMealExperienceMealIds } = page.ratings().mealRatings;
    expect(error).toContain('500');
    expect([isUpdating, ratedMealExperienceMealIds]).toEqual([false, {}]);
  });

  test.each([
    ['saved', { is_positive: null }, null],
    ['refused', refusal(500), false],
  ])('that is %s after an older one was saved', async (_, answer, expected) => {
    const answers = [heldAnswer(), heldAnswer()];
    const held = answers.map((each) => each.answer);
    const page = await start({ [PATCH]: () => held.shift() });
    const [older, newer] = [page.store.dispatch(save(false)), page.store.dispatch(save(null))];
    answers[0]!.send(rated(7, { is_positive: false }));
    await older;
    expect(page.menus()[0]!.isPositive).toBeNull();
    answers[1]!.send(answer instanceof Response ? answer : rated(7, answer));
    await newer;
    expect(page.menus()[0]!.isPositive).toBe(expected);
    expect(page.ratings().mealRatings).toMatchObject({
      isUpdating: false,
      ratedMealExperienceMealIds: { 7: true },
    });
  });

  test('is the newer one, also when the older one is answered last', async () => {
    const answers = [heldAnswer(), heldAnswer()];
    const held = answers.map((each) => each.answer);
    const page = await start({ [PATCH]: () => held.shift() });
    const [older, newer] = [page.store.dispatch(save(false)), page.store.dispatch(save(null))];
    answers[1]!.send(rated(7, { is_positive: null }));
    await newer;
    answers[0]!.send(rated(7, { is_positive: false }));
    await older;
    expect(page.menus()[0]!.isPositive).toBeNull();
    expect(page.ratings().mealRatings.isUpdating).toBe(false);
  });

  test('is not reported as failed because an older one was refused', async () => {
    const { answer, send } = heldAnswer();
    const held = [refusal(500), answer];
    const page = await start({ [PATCH]: () => held.shift() });
    const [older, newer] = [page.store.dispatch(save(false)), page.store.dispatch(save(null))];
    await older;
    send(rated(7, { is_positive: null }));
    await newer;
    expect([page.menus()[0]!.isPositive, page.ratings().mealRatings.error]).toEqual([null, null]);
  });

  test('of an unrated menu stores the new id', async () => {
    const page = await start({
      [GET_BOTH_RATINGS]: [rated(7, { id: null, is_positive: null })],
      [`POST ${path}/meal_experience_feedback`]: rated(7),
    });
    await page.store.dispatch(addMealExperienceFeedback({ isPositive: true, meal: 7 }));
    expect(page.menus()[0]).toMatchObject({ id: 67, isPositive: true });
  });
});

test('marking a menu as not tried removes its face; a refusal changes neither', async () => {
  const page = await start({ [`DELETE ${path}/uneaten_meals/5`]: refusal(500) });
  const create = createUneatenMeal({ mealId: 7 });
  const remove = deleteUneatenMeal({ mealId: 7, uneatenMealId: 5 });
  await page.store.dispatch(create);
  expect(page.menus()[0]).toMatchObject({ id: 67, isPositive: true, uneatenMealId: null });
  Object.assign(page.answers, { [`POST ${path}/uneaten_meals`]: { id: 5, meal: 7 } });
  await page.store.dispatch(create);
  await page.store.dispatch(remove);
  expect(page.menus()[0]).toMatchObject({ id: null, uneatenMealId: 5 });
  Object.assign(page.answers, { [`DELETE ${path}/uneaten_meals/5`]: {} });
  await page.store.dispatch(remove);
  expect(page.menus()[0]).toMatchObject({ comment: '', id: null, isPositive: null, uneatenMealId: null });
  expect(page.ratings().mealRatings.isUpdatingUneatenMeal).toBe(false);
});

describe("a dish's rating", () => {
  const dish = { mealId: 7, menuItem: 812 };
  const items = (page: Awaited<ReturnType<typeof start>>) => page.menus().map((menu) => menu.items[0]);

  test('changes on its own menu when it is saved; a dislike also removes the heart', async () => {
    const { answer, send } = heldAnswer();
    const page = await start({ [`PATCH ${path}/user_item_feedback/30`]: answer });
    const saving = page.store.dispatch(
      updateItemFeedback({ ...dish, id: 30, payload: { isPositive: false } }),
    );
    expect(items(page)[0]!.isPositive).toBe(true);
    expect(page.ratings().mealRatings.updatingItem[812]).toBeTruthy();
    send({ ...liked, is_positive: false });
    await saving;
    expect(items(page)).toMatchObject([{ isPositive: false, itemFavoriteId: null }, { isPositive: true }]);
    const { ratedItemIds, updatingItem } = page.ratings().mealRatings;
    expect([ratedItemIds, updatingItem]).toEqual([{ 812: true }, {}]);
  });

  test.each<[string, (dispatch: V3Dispatch) => Promise<unknown>, string, unknown, object]>([
    [
      'added',
      (dispatch) => dispatch(addItemFeedback({ ...dish, payload: { isPositive: true } })),
      `POST ${path}/user_item_feedback`,
      { ...liked, id: 31 },
      { id: 31 },
    ],
    [
      'removed',
      (dispatch) => dispatch(removeItemFeedback({ ...dish, id: 30 })),
      `DELETE ${path}/user_item_feedback/30`,
      {},
      { id: null, isPositive: null },
    ],
    [
      'liked with all others',
      (dispatch) =>
        dispatch(likeMultipleItemsOnRating({ mealIds: [7], payload: [{ meal: 7, menuItem: 812 }] })),
      `POST ${path}/user_item_feedback/like_multiple_items`,
      [{ ...liked, id: 32, scheduled_meal: 7 }],
      { id: 32 },
    ],
    [
      'read after a new heart',
      (dispatch) => dispatch(setUserFavoriteState({ ...dish, itemFavoriteId: 5 })),
      `GET ${path}/user_item_feedback?meal=7&menu_item=812`,
      [{ ...liked, id: 33, item_favorite_id: 5 }],
      { id: 33, itemFavoriteId: 5 },
    ],
  ])('%s, is marked as rated; a refusal changes nothing', async (_, save, request, answer, expected) => {
    const page = await start({ [request]: refusal(500) });
    const before = page.ratings();
    await save(page.store.dispatch);
    expect(page.ratings()).toEqual(before);
    Object.assign(page.answers, { [request]: answer });
    await save(page.store.dispatch);
    expect(items(page)[0]).toMatchObject(expected);
    expect(items(page)[1]!.id).toBe(30);
    expect(page.ratings().mealRatings.ratedItemIds).toEqual({ 812: true });
  });

  test('follows hearts, and thumbs saved on the page behind', async () => {
    const page = await start({ [`DELETE ${path}/user_favorites/5`]: {} });
    await page.store.dispatch(setUserFavorite({ ...dish, itemFavoriteId: 5 }));
    const thumb = { id: 30, isPositive: false, reasons: [14], scheduledMeal: 7 };
    page.store.dispatch(updateRatedItemDetails({ ...dish, ...thumb }));
    expect(items(page)[0]).toMatchObject({ isPositive: false, itemFavoriteId: null, reasons: [14] });
  });
});
