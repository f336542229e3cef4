/*
 * Checks how faces, thumbs, hearts and marks of untried menus change the state of the meal details
 * page, and how that state ends up when a save is refused, comes late or overlaps a reload. Saves
 * are dispatched as thunks against answers set by request key. Held answers fix the order in which
 * responses arrive, which is what most of these tests depend on. The results are read from
 * page.details(), the app errors and, where the number of requests matters, page.sent.
 */
import { selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import { heldAnswer, refusal } from '@/dashboard/state/testing/server';
import type { V3Dispatch } from '@/dashboard/state/v3State';
import { answersToArrive } from '../testing/calendar';
import { GET_BOTH_RATINGS, LUNCH, startMealDetails } from '../testing/mealDetails';
import {
  addItemFeedback,
  addMealExperienceFeedback,
  likeMultipleItemsOnMealDetails,
  removeItemFeedback,
  setUserFavorite,
  setUserVendorFavorite,
  updateItemFeedback,
  updateMealExperienceFeedback,
} from './mealDetailsFeedback';
import { fetchRatingsForMealDetailsPage, loadMealDetails } from './mealDetailsLoading';
import { updateMealRatingsOnMealDetailsPage, updateUneatenMealsOnMealDetailsPage } from './mealDetailsSlice';

const EXPERIENCE = '/api/v5/dashboard/meal_experience_feedback';
const FEEDBACK = '/api/v5/dashboard/user_item_feedback';
const FAVORITES = '/api/v5/dashboard/user_favorites';
const dish = { mealId: 7, menuItem: 812 };
/**
 * Ratings in the backend's snake_case. The ids are 60 plus the meal, so meal 7 has rating 67 and
 * meal 8 has 68. Both contain dish 812, so the dish id alone doesn't tell the menus apart.
 */
const rated = [7, 8].map((meal) => ({
  meal,
  id: 60 + meal,
  is_positive: true,
  reasons: [],
  comment: 'Good',
  uneaten_meal_id: null,
  items: [{ menu_item: 812, scheduled_meal: meal }],
}));
/**
 * Builds the thunk without dispatching it. The id is derived as in the ratings above, so change(7,
 * false) sends a PATCH to 67.
 */
const change = (meal: number, isPositive: boolean) =>
  updateMealExperienceFeedback({ meal, mealExperienceId: 60 + meal, isPositive });

test.each<[string, (dispatch: V3Dispatch) => PromiseLike<unknown>]>([
  ['a first face', (dispatch) => dispatch(addMealExperienceFeedback({ meal: 7, isPositive: false }))],
  ['another face', (dispatch) => dispatch(change(7, false))],
  ['a thumb', (dispatch) => dispatch(addItemFeedback({ ...dish, payload: { isPositive: true } }))],
  ['a comment', (dispatch) => dispatch(updateItemFeedback({ ...dish, id: 30, payload: {} }))],
  ['a thumb taken back', (dispatch) => dispatch(removeItemFeedback({ ...dish, id: 30 }))],
  ['liking all', (dispatch) => dispatch(likeMultipleItemsOnMealDetails({ mealIds: [7], payload: [] }))],
  ['a heart', (dispatch) => dispatch(setUserFavorite(dish))],
  ["a partner's heart", (dispatch) => dispatch(setUserVendorFavorite({ vendorId: 4 }))],
])('after %s is refused, the state is as before', async (_, save) => {
  const page = await startMealDetails({
    [GET_BOTH_RATINGS]: rated,
    [`DELETE ${FEEDBACK}/30`]: refusal(500),
  });
  // The ratings are taken out of the rest because a refusal may leave an error in them, which is
  // compared separately.
  const { mealRatings: ratings, ...before } = page.details();
  await save(page.store.dispatch);
  const { mealRatings, ...after } = page.details();
  // confirmedItemFeedback and the error of the ratings are set to their initial values for the
  // comparison, as a refused save may change them. Everything else has to equal the state before
  // the save.
  expect({ ...after, confirmedItemFeedback: {} }).toEqual(before);
  expect({ ...mealRatings, error: null }).toEqual(ratings);
});

test('a newer face cancels the older one of its own meal only', async () => {
  const first = heldAnswer();
  const other = heldAnswer();
  const second = heldAnswer();
  // Both changes of meal 7 go to the same URL, so the answers are handed out in the order of the
  // requests.
  const answers = [first.answer, second.answer];
  const page = await startMealDetails({
    [GET_BOTH_RATINGS]: rated,
    [`PATCH ${EXPERIENCE}/67`]: () => answers.shift(),
    [`PATCH ${EXPERIENCE}/68`]: other.answer,
  });
  const faces = () => page.details().mealRatings.data.map(({ isPositive }) => isPositive);
  const saves = [change(7, false), change(8, false)].map((save) => page.store.dispatch(save));
  saves.push(page.store.dispatch(change(7, true)));
  // The faces show before any answer has arrived: meal 7 has its newer face, meal 8 its own.
  expect(faces()).toEqual([true, false]);
  // The newest answer arrives first and the cancelled one last, the order in which an old answer
  // could overwrite a newer one. The reasons mark the answer that counts.
  second.send({ ...rated[0], reasons: [13] });
  other.send({ ...rated[1], is_positive: false });
  first.send(rated[0]);
  await Promise.all(saves);
  expect(faces()).toEqual([true, false]);
  // The cancelled request must not show up as an error or leave isUpdating set.
  expect(page.details().mealRatings).toMatchObject({ error: null, isUpdating: false });
});

describe('while a first face is being saved', () => {
  const face = { id: 67, meal: 7, is_positive: true };

  // Leaves the page with a face that shows but has no id yet, because the POST is held. Each test
  // acts in that gap and then calls finish.
  async function startSaving() {
    const { answer, send } = heldAnswer();
    const page = await startMealDetails({ [`POST ${EXPERIENCE}`]: answer });
    const saving = page.store.dispatch(addMealExperienceFeedback({ meal: 7, isPositive: true }));
    expect(page.details().mealRatings.isUpdatingMealExperienceId).toBe(true);
    // Waits for the save and then for requests that follow from it, and reads the ratings only
    // afterwards, since an earlier reference would show an old state.
    const finish = async () => {
      send(face);
      await saving;
      await answersToArrive();
      return page.details().mealRatings;
    };
    return { ...page, finish };
  }

  test('a reload of the ratings waits until the face has its id', async () => {
    const page = await startSaving();
    await page.store.dispatch(loadMealDetails(LUNCH));
    await answersToArrive();
    // The load of the page has ended, but its ratings are still loading, held back by the unsaved
    // face.
    expect(page.details().mealRatings.isLoading).toBe(true);
    // Replaced only now, so finding 67 and 68 proves that the ratings were requested after this
    // point.
    page.answers[GET_BOTH_RATINGS] = rated;
    expect(await page.finish()).toMatchObject({ data: [{ id: 67 }, { id: 68 }], isLoading: false });
  });

  test('a rating that comes back from the quick-rate modal gets its id', async () => {
    const page = await startSaving();
    // The modal's copy knows nothing of the pending face and overwrites it with an empty rating.
    // The answer to the POST has to restore both the id and the face.
    const unrated = { id: null, isPositive: null, reasons: [], comment: '', uneatenMealId: null };
    page.store.dispatch(updateMealRatingsOnMealDetailsPage({ mealIdExperienceMap: { 7: unrated } }));
    const { data, isUpdatingMealExperienceId } = await page.finish();
    expect([data[0], isUpdatingMealExperienceId]).toMatchObject([{ id: 67, isPositive: true }, false]);
  });

  test('another tap changes the face and does not create a second one', async () => {
    const page = await startSaving();
    page.answers[`PATCH ${EXPERIENCE}/67`] = { ...face, is_positive: false };
    // Dispatches the thunk for a first face again, although one is pending. It has to wait for id
    // 67 and then send a PATCH. This constant is the pending save and hides the helper of the same
    // name.
    const change = page.store.dispatch(addMealExperienceFeedback({ meal: 7, isPositive: false }));
    await page.finish();
    await change;
    // The match includes the array's length, so a second POST would fail here.
    expect(page.sent.filter(({ request }) => request.includes(EXPERIENCE))).toMatchObject([
      { request: `POST ${EXPERIENCE}` },
      { request: `PATCH ${EXPERIENCE}/67` },
    ]);
    expect(page.details().mealRatings).toMatchObject({
      data: [{ id: 67, isPositive: false }, { id: null }],
      isUpdating: false,
    });
  });
});

test("a face that was saved while the ratings were loading isn't lost", async () => {
  const { answer, send } = heldAnswer();
  const page = await startMealDetails({ [GET_BOTH_RATINGS]: rated, [`PATCH ${EXPERIENCE}/67`]: rated[0] });
  const changed = [{ ...rated[0], is_positive: false }, rated[1]];
  // The first read is held and returns the faces from before the change. The second entry has the
  // changed face and is there for a read that follows the save.
  const answers = [answer, changed];
  page.answers[GET_BOTH_RATINGS] = () => answers.shift();
  const loading = page.store.dispatch(fetchRatingsForMealDetailsPage({ mealIds: [7, 8] }));
  await page.store.dispatch(change(7, false));
  send(rated);
  await loading;
  expect(page.details().mealRatings.data[0]!.isPositive).toBe(false);
});

test('ratings stay known while they load again, and when that fails', async () => {
  const page = await startMealDetails({ [GET_BOTH_RATINGS]: rated });
  page.answers[GET_BOTH_RATINGS] = refusal(500);
  // isLoading must stay false during the reload as well, so the known ratings aren't replaced by a
  // loading state.
  const known = { data: [{ id: 67 }, { id: 68 }], isLoading: false };
  const loading = page.store.dispatch(fetchRatingsForMealDetailsPage({ mealIds: [7, 8] }));
  expect(page.details().mealRatings).toMatchObject(known);
  await loading;
  expect(page.details().mealRatings).toMatchObject(known);
});

test('missing ratings are reported once, however often they load again', async () => {
  // This answer is never sent, so the page has no ratings to fall back on when the two reloads
  // fail.
  const page = await startMealDetails({ [GET_BOTH_RATINGS]: heldAnswer().answer });
  page.answers[GET_BOTH_RATINGS] = refusal(503);
  const reload = () => page.store.dispatch(fetchRatingsForMealDetailsPage({ mealIds: [7, 8] }));
  await reload();
  await reload();
  expect(selectAppErrors(page.store.getState())).toHaveLength(1);
});

// A menu has either a face or a mark. Marking meal 7 drops rating 67, and removing the mark
// doesn't bring it back: the id stays null. Meal 8 isn't in the map and keeps its rating.
test('the mark of an untried menu replaces its face', async () => {
  const page = await startMealDetails({ [GET_BOTH_RATINGS]: rated });
  const mark = (mealIdUneatenMealMap: Record<number, number | null>) =>
    page.store.dispatch(updateUneatenMealsOnMealDetailsPage({ mealIdUneatenMealMap }));
  mark({ 7: 5 });
  const expected = [
    { id: null, uneatenMealId: 5 },
    { id: 68, uneatenMealId: null },
  ];
  expect(page.details().mealRatings.data).toMatchObject(expected);
  mark({ 7: null });
  expect(page.details().mealRatings.data[0]).toMatchObject({ id: null, uneatenMealId: null });
});

test("a partner's heart changes on every menu, in both lists of dishes, with the id that removes it", async () => {
  const page = await startMealDetails({ [`POST ${FAVORITES}`]: { id: 66 } });
  await page.store.dispatch(setUserVendorFavorite({ vendorId: 4 }));
  const { isFavoriteLoading, mealsServiceDetails: service } = page.details();
  // The partner's data is copied into four places, and the heart must agree in all of them. A
  // missing list counts as empty here, but the expected length of 8 would then fail.
  const hearts = [
    ...(service?.mealVendors ?? []),
    ...(service?.meals.map(({ vendor }) => vendor) ?? []),
    ...(service?.items.pantrio ?? []),
    ...(service?.meals.flatMap(({ items }) => items.pantrio ?? []) ?? []),
  ];
  expect(isFavoriteLoading).toBe(false);
  expect(hearts.map(({ vendorFavoriteId }) => vendorFavoriteId)).toEqual(Array(8).fill(66));
});

test('a thumb that is saved after the page has loaded again shows there', async () => {
  const { answer, send } = heldAnswer();
  const page = await startMealDetails({ [`POST ${FEEDBACK}`]: answer });
  const saving = page.store.dispatch(addItemFeedback({ ...dish, payload: { isPositive: true } }));
  // The reload replaces the dishes while the thumb is being saved, so the answer has to find its
  // dish in the new lists.
  await page.store.dispatch(loadMealDetails(LUNCH));
  send({ id: 30, menu_item: 812, is_positive: true, reasons: [] });
  await saving;
  const { itemsCurrentlyRated, mealsServiceDetails } = page.details();
  expect(mealsServiceDetails?.items.pantrio?.[0]?.userItemFeedback?.id).toBe(30);
  expect(itemsCurrentlyRated).toEqual({});
});

test('a thumb shows in both lists of dishes and in the ratings', async () => {
  const saved = { id: 30, menu_item: 812, is_positive: true, reasons: [] };
  const page = await startMealDetails({ [`POST ${FEEDBACK}`]: saved });
  await page.store.dispatch(addItemFeedback({ ...dish, payload: { isPositive: true } }));
  const { mealRatings, mealsServiceDetails: service } = page.details();
  // A dish is listed once for the whole page and once more under its own meal, and both entries
  // must get the feedback.
  const [first, second] = service?.items.pantrio ?? [];
  const [inMeal] = service?.meals[0]!.items.pantrio ?? [];
  const expected = { isPositive: true, id: 30 };
  expect([first?.userItemFeedback, inMeal?.userItemFeedback]).toMatchObject([expected, expected]);
  expect(second?.userItemFeedback).toBeNull();
  // Only the rating of meal 7, named in the save, gets id 30. The one of meal 8 stays without an
  // id.
  expect(mealRatings.data.map(({ items }) => items[0]!.id)).toEqual([30, undefined]);
});

test('ratings that fail to load with the page raise the error toast', async () => {
  const { details, store } = await startMealDetails({ [GET_BOTH_RATINGS]: refusal(500) });
  expect(details().isLoading).toBe(false);
  // The error doesn't block, as the page itself has loaded and can be used without ratings.
  expect(selectAppErrors(store.getState())).toMatchObject([{ isBlocker: undefined }]);
});
