import { heldAnswer, refusal } from '@/dashboard/state/testing/server';
import type { V3Dispatch } from '@/dashboard/state/v3State';
import { updateItemFeedback } from '../meal_details/mealDetailsFeedback';
import { answersToArrive, GET_MENUS, startCalendar } from '../testing/calendar';
import { GET_BOTH_RATINGS } from '../testing/mealDetails';
import { wireDish, wireLocationEntry, wireMeal, wireService } from '../testing/wire';
import { resetCalendarDailyView, updateMealRatingsOnCalendarPage } from './calendarActions';
import {
  addItemFeedbackForCalendar,
  likeMultipleItemsOnCalendar,
  removeItemFeedbackForCalendar,
  setUserFavorite,
  setUserFavoriteStateOnCalendar,
  setUserVendorFavorite,
  updateItemFeedbackForCalendar,
} from './calendarFeedback';
import { selectCalendarDish } from './calendarSelectors';

const dish = { mealId: 7, menuItem: 812, productType: 'pantrio' } as const;
const liked = { id: 30, is_positive: true, reasons: [], user_feedback_comment: 'Good' };
const FEEDBACK = '/api/v5/dashboard/user_item_feedback';
const FAVORITES = '/api/v5/dashboard/user_favorites';

/** Two partners' menus with the same dish, which the user has liked on the first one. */
async function start(answers: Record<string, unknown> = {}, dishFields: object = {}) {
  const items = [wireDish({ user_item_feedback: liked, ...dishFields })];
  const meals = [wireMeal({ items }), wireMeal({ id: 8 })];
  const ratedItem = { menu_item: 812, item_favorite_id: null, ...liked };
  const page = startCalendar({
    answers: {
      [GET_MENUS]: [wireLocationEntry(wireService({ meals }))],
      [GET_BOTH_RATINGS]: [7, 8].map((meal) => ({ meal, items: [{ ...ratedItem, scheduled_meal: meal }] })),
      ...answers,
    },
  });
  await page.load();
  const shown = (mealId = 7) => selectCalendarDish(page.store.getState(), 812, mealId);
  return { ...page, shown, thumb: (mealId?: number) => shown(mealId)?.userItemFeedback?.isPositive };
}

const change = { ...dish, id: 30, payload: { isPositive: false } };
const dislike = updateItemFeedbackForCalendar(change);

test.each([
  ['here', dislike],
  ['on the page above', updateItemFeedback(change)],
])('a thumb given %s shows at once, only on its menu, and then as it was saved', async (_, rate) => {
  const { answer, send } = heldAnswer();
  const page = await start({ [`PATCH ${FEEDBACK}/30`]: answer }, { item_favorite_id: 5 });
  const saving = page.store.dispatch(rate);
  expect([page.thumb(), page.thumb(8)]).toEqual([false, undefined]);
  expect(page.calendar().itemsCurrentlyRated[812]).toBeTruthy();
  send({ ...liked, is_positive: false, reasons: [14] });
  await saving;
  expect(page.shown()).toMatchObject({ isFavorite: false, userItemFeedback: { id: 30, reasons: [14] } });
  expect(page.calendar().itemsCurrentlyRated).toEqual({});
  const ratings = page.calendar().mealRatings.data.map(({ items }) => items[0]!.isPositive);
  expect(ratings).toEqual([false, true]);
});

test.each<[string, (dispatch: V3Dispatch) => Promise<unknown>]>([
  ['a change', (dispatch) => dispatch(dislike)],
  ['a removal', (dispatch) => dispatch(removeItemFeedbackForCalendar({ ...dish, id: 30 }))],
  [
    'a new thumb',
    (dispatch) => dispatch(addItemFeedbackForCalendar({ ...dish, payload: { isPositive: false } })),
  ],
  ['a heart', (dispatch) => dispatch(setUserFavorite(dish))],
  ["a partner's heart", (dispatch) => dispatch(setUserVendorFavorite({ ...dish, vendorId: 4 }))],
  ['liking all', (dispatch) => dispatch(likeMultipleItemsOnCalendar({ mealIds: [7], payload: [] }))],
])('after %s is refused, the state is as before', async (_, change) => {
  const page = await start({ [`DELETE ${FEEDBACK}/30`]: refusal(500) });
  const before = page.calendar();
  await change(page.store.dispatch);
  expect({ ...page.calendar(), confirmedItemFeedback: {} }).toEqual(before);
});

test('of two changes the newer one shows; if it is refused, the saved one comes back', async () => {
  const first = heldAnswer();
  const second = heldAnswer();
  const answers = [first.answer, second.answer];
  const page = await start({ [`PATCH ${FEEDBACK}/30`]: () => answers.shift() });
  const older = page.store.dispatch(dislike);
  const newer = page.store.dispatch(
    updateItemFeedbackForCalendar({ ...dish, id: 30, payload: { isPositive: true, reasons: [15] } }),
  );
  first.send({ ...liked, is_positive: false });
  await older;
  expect(page.thumb()).toBe(true);
  expect(page.calendar().itemsCurrentlyRated[812]).toHaveLength(1);
  second.send(refusal(500));
  await newer;
  expect(page.thumb()).toBe(false);
  expect(page.calendar().itemsCurrentlyRated).toEqual({});
});

test('the mark of a running save is removed even if the dish is no longer loaded', async () => {
  const { answer, send } = heldAnswer();
  const page = await start({ [`PATCH ${FEEDBACK}/30`]: answer });
  const saving = page.store.dispatch(dislike);
  page.answers[GET_MENUS] = [];
  await page.load();
  send(liked);
  await saving;
  expect(page.calendar().itemsCurrentlyRated).toEqual({});
});

test('a thumb that is saved after the calendar was reset and loaded again shows there', async () => {
  const { answer, send } = heldAnswer();
  const page = await start({ [`PATCH ${FEEDBACK}/30`]: answer });
  const saving = page.store.dispatch(dislike);
  page.store.dispatch(resetCalendarDailyView({ doNotClearDate: true }));
  await page.load();
  send({ ...liked, is_positive: false });
  await saving;
  expect(page.thumb()).toBe(false);
});

describe('a refresh of the menus', () => {
  const saved = { ...liked, is_positive: false };
  const items = [wireDish({ user_item_feedback: saved })];
  const freshMenus = [wireLocationEntry(wireService({ meals: [wireMeal({ items })] }))];

  test('that was requested before a thumb was saved does not remove the thumb', async () => {
    const page = await start({ [`PATCH ${FEEDBACK}/30`]: saved });
    const { answer, send } = heldAnswer();
    const menus = page.answers[GET_MENUS];
    page.answers[GET_MENUS] = answer;
    const refresh = page.load(true);
    await page.store.dispatch(dislike);
    page.answers[GET_MENUS] = freshMenus;
    send(menus);
    await refresh;
    expect(page.thumb()).toBe(false);
  });

  test('waits for a thumb that is being saved', async () => {
    const { answer, send } = heldAnswer();
    const page = await start({ [`PATCH ${FEEDBACK}/30`]: answer });
    const saving = page.store.dispatch(dislike);
    const refresh = page.load(true);
    await answersToArrive();
    expect(page.thumb()).toBe(false);
    page.answers[GET_MENUS] = freshMenus;
    send(saved);
    await Promise.all([saving, refresh]);
    expect([page.thumb(), page.calendar().isRefreshing]).toEqual([false, false]);
  });
});

test('a new comment leaves the thumb alone while it is being saved', async () => {
  const { answer, send } = heldAnswer();
  const page = await start({ [`PATCH ${FEEDBACK}/30`]: answer });
  const payload = { userFeedbackComment: 'Too salty' };
  const saving = page.store.dispatch(updateItemFeedbackForCalendar({ ...dish, id: 30, payload }));
  const expected = { id: 30, isPositive: true, reasons: [], userFeedbackComment: 'Too salty' };
  expect(page.shown()?.userItemFeedback).toEqual(expected);
  send({ ...liked, user_feedback_comment: 'Too salty' });
  await saving;
  expect(page.shown()?.userItemFeedback).toEqual(expected);
});

test("a partner's heart changes on every menu of the partner, with the id that removes it", async () => {
  const page = await start({ [`POST ${FAVORITES}`]: { id: 66 }, [`DELETE ${FAVORITES}/66`]: {} });
  const argument = { ...dish, vendorId: 4 };
  await page.store.dispatch(setUserVendorFavorite(argument));
  const { mealVendors } = page.calendar().mealsServices[0]!;
  expect([page.shown(), page.shown(8)]).toMatchObject([{ vendorFavoriteId: 66 }, { vendorFavoriteId: 66 }]);
  expect(mealVendors).toMatchObject([{ isFavorite: true, vendorFavoriteId: 66 }, { isFavorite: true }]);
  await page.store.dispatch(setUserVendorFavorite({ ...argument, vendorFavoriteId: 66 }));
  expect(page.shown(8)).toMatchObject({ vendor: { isFavorite: false }, vendorFavoriteId: null });
});

test('a heart that the backend has already deleted can be removed', async () => {
  const page = await start({ [`DELETE ${FAVORITES}/5`]: refusal(500) }, { item_favorite_id: 5 });
  const removal = setUserFavorite({ ...dish, itemFavoriteId: 5 });
  await page.store.dispatch(removal);
  expect(page.shown()).toMatchObject({ isFavorite: true, itemFavoriteId: 5 });
  page.answers[`DELETE ${FAVORITES}/5`] = refusal(404);
  await page.store.dispatch(removal);
  expect(page.shown()).toMatchObject({ isFavorite: false, itemFavoriteId: null });
});

test("after a heart is added, the dish's feedback is loaded again", async () => {
  const url = `${FEEDBACK}?meal=7&menu_item=812`;
  const page = await start({
    [`POST ${FAVORITES}`]: { id: 5 },
    [`GET ${url}`]: [{ ...liked, reasons: [15] }],
  });
  await page.store.dispatch(setUserFavorite(dish));
  expect(page.shown(8)).toMatchObject({ isFavorite: true, itemFavoriteId: 5 });
  await page.store.dispatch(setUserFavoriteStateOnCalendar({ ...dish, itemFavoriteId: 5 }));
  expect(page.shown()?.userItemFeedback?.reasons).toEqual([15]);
  expect(page.calendar().mealRatings.data[0]!.items[0]!.itemFavoriteId).toBe(5);
  expect(page.calendar().itemsCurrentlyRated).toEqual({});
});

test.each([
  ['a removed heart', { itemFavoriteId: null }],
  ['a removed heart, and then refused,', { isSaved: false, itemFavoriteId: null }],
  ['a new heart', { itemFavoriteId: 5 }],
  ["a new heart whose feedback can't be read", { isRead: false, itemFavoriteId: 5 }],
])('a thumb whose save is still running during %s ends as the backend has it', async (_, given) => {
  const { isRead, isSaved, itemFavoriteId } = { isRead: true, isSaved: true, ...given };
  const { answer, send } = heldAnswer();
  let stored: object = liked;
  const page = await start({
    [`PATCH ${FEEDBACK}/30`]: answer,
    [`GET ${FEEDBACK}?meal=7&menu_item=812`]: () => (isRead ? [stored] : refusal(500)),
  });
  const saving = page.store.dispatch(dislike);
  const reading = page.store.dispatch(setUserFavoriteStateOnCalendar({ ...dish, itemFavoriteId }));
  await answersToArrive();
  stored = { ...liked, is_positive: false, item_favorite_id: null, reasons: [14] };
  send(isSaved ? stored : refusal(500));
  await Promise.all([saving, reading]);
  const expected = { isPositive: !isSaved, reasons: isSaved ? [14] : [] };
  expect(page.shown()?.userItemFeedback).toMatchObject(expected);
  expect(page.calendar().mealRatings.data[0]!.items[0]!).toMatchObject({ ...expected, itemFavoriteId: null });
  expect(page.calendar().itemsCurrentlyRated).toEqual({});
});

test('liking all writes each answer into the dish of its own menu', async () => {
  const answer = [{ ...liked, id: 31, menu_item: 812, scheduled_meal: 8 }];
  const page = await start({ [`POST ${FEEDBACK}/like_multiple_items`]: answer });
  const payload = [{ meal: 8, menuItem: 812 }];
  await page.store.dispatch(likeMultipleItemsOnCalendar({ mealIds: [8], payload }));
  expect([page.shown(), page.shown(8)]).toMatchObject([
    { userItemFeedback: { id: 30 } },
    { userItemFeedback: { id: 31 } },
  ]);
  const { isLikingItems, mealRatings, preRatedMealIds } = page.calendar();
  expect(mealRatings.data.map(({ items }) => items[0]!.id)).toEqual([30, 31]);
  expect([isLikingItems, preRatedMealIds]).toEqual([false, { 8: true }]);
});

test('the quick-rate modal hands its ratings back to the meals that it has rated', async () => {
  const page = await start();
  const happy = { id: 1, isPositive: true, reasons: [13], comment: 'Yes', uneatenMealId: null };
  page.store.dispatch(updateMealRatingsOnCalendarPage({ mealIdExperienceMap: { 8: happy } }));
  const [first, second] = page.calendar().mealRatings.data;
  expect([first!.id, second]).toMatchObject([undefined, { ...happy, meal: 8 }]);
});
