/*
 * Sends ratings through the operations, the API functions and the slice of a legacy store, and
 * checks what a dish shows, which requests went out and how the promises end. `setUp` connects a
 * store to prepared answers, which are looked up by method and path. An answer can be held back,
 * refused or lost, which fixes the order in which loads and saves end. Where an answer is a
 * function, it supplies the next one from a list for each request, so the order of that list
 * matters.
 */
import { heldAnswer, noNetwork, refusal, serve } from '@/dashboard/state/testing/server';
import { makeLegacyStore } from '../testing/makeLegacyStore';
import type { RatingRequest } from './ratingsApi';
import { set_current_session_ratings, set_feedback_on_meal_item } from './ratingsOperations';
import { selectDishRating, selectHasStoredRating, selectSessionRating } from './ratingsSelectors';

const LOAD = 'GET /api/v4/user_item_feedback?current_user=1&meal=90';
const CREATE = 'POST /api/v4/user_item_feedback';
/**
 * The 3 is the id of `liked` and `disliked`, so a change gets this answer only if the operations
 * have found that rating's id.
 */
const CHANGE = 'PATCH /api/v4/user_item_feedback/3';

const meal = { product: 'pantrio', meal_id: 90 } as const;
const liked = { id: 3, menu_item: 5, is_positive: true };
const disliked = { ...liked, is_positive: false };
/**
 * Gives work that no returned promise covers time to run, such as the reload after a lost answer.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 10));

function setUp(answers: Record<string, unknown>) {
  const sent = serve(answers);
  // Catering is the active product, although the tests rate Pantrio dishes.
  const store = makeLegacyStore({ product: 'catering' });
  return {
    store,
    sent,
    // Reads the list anew on each call, so a test can compare the requests before and after an
    // answer arrives.
    requests: () => sent.map(({ request }) => request),
    load: () => store.dispatch(set_current_session_ratings(meal)),
    // Rates dish 5 unless `more`, which is spread last, names another dish or product. Without
    // `await`, the change is already visible while its save is still running.
    rate: (user_feedback: RatingRequest['user_feedback'], more?: Partial<RatingRequest>) =>
      store.dispatch(set_feedback_on_meal_item({ ...meal, item_id: 5, user_feedback, ...more })),
    shown: (item_id = 5) => selectSessionRating(store.getState(), { ...meal, item_id }),
  };
}

test('of two loaded ratings for a dish the later one counts, under the product that was asked for', async () => {
  // Both rows are for dish 5. They are keyed by dish, so the row with id 3 replaces the one with
  // id 2.
  const { load, shown, store } = setUp({ [LOAD]: [{ ...liked, id: 2 }, disliked] });
  await load();
  expect(shown()).toEqual({ ...disliked, busy: false });
  // The same meal id under the other product has no record, even though that product is the active
  // one.
  expect(selectHasStoredRating(store.getState(), { ...meal, product: 'catering' })).toBe(false);
});

test('a thumb and its comment show at once and make one rating', async () => {
  const [created, changed] = [heldAnswer(), heldAnswer()];
  const { load, rate, requests, sent, shown } = setUp({
    [LOAD]: [],
    [CREATE]: created.answer,
    [CHANGE]: changed.answer,
  });
  await load();
  const thumb = rate({ is_positive: false }, { item_ordered: true });
  // Nothing is awaited between the two calls, so the comment is queued while the thumb's save is
  // still running.
  const comment = rate({ user_feedback_comment: 'Cold' });
  const wanted = { is_positive: false, user_feedback_comment: 'Cold' };
  // There is no id yet, because both changes lie on top of a rating that was never stored.
  expect(shown()).toEqual({ ...wanted, busy: true, timestamp: expect.any(Number) });
  await settle();
  // The comment's save waits for the thumb's promise, so even after a pause only one request to
  // create has gone out.
  expect(requests()).toEqual([LOAD, CREATE]);

  created.send(disliked);
  expect(await thumb).toBe(true);
  // The id now comes from the stored answer, while the unsaved comment still lies on top and keeps
  // `busy` true.
  expect(shown()).toMatchObject({ ...wanted, id: 3, busy: true });
  changed.send({ ...disliked, ...wanted });
  expect(await comment).toBe(true);
  expect(shown()).toEqual({ ...disliked, ...wanted, busy: false });
  // The first body creates the rating with the thumb alone. The second changes it and, for a
  // Pantrio dish, contains just the changed field.
  expect(sent.slice(1).map(({ body }) => body)).toEqual([
    { menu_item: 5, scheduled_meal: 90, item_ordered: true, is_positive: false },
    { user_feedback_comment: 'Cold' },
  ]);
});

test("ratings that haven't loaded are loaded first, and a catering change contains its ids", async () => {
  const { rate, requests, sent } = setUp({ [LOAD]: [liked], [CHANGE]: disliked });
  // Nothing has loaded the meal, so the save loads it first, finds rating 3 and changes it instead
  // of creating another.
  expect(await rate({ is_positive: false }, { product: 'catering' })).toBe(true);
  expect(requests()).toEqual([LOAD, CHANGE]);
  expect(sent[1]?.body).toEqual({ id: 3, menu_item: 5, scheduled_meal: 90, is_positive: false });
});

// The last two columns are the rating that remains and the number of app errors. Without a stored
// rating, dropping the change leaves undefined. With one, the stored thumb shows again.
test.each([
  ['the load before it fails', { [LOAD]: refusal(500) }, undefined, 1],
  ['the first one is refused', { [LOAD]: [], [CREATE]: refusal(500) }, undefined, 1],
  ['the answer is empty', { [LOAD]: [], [CREATE]: null }, undefined, 1],
  ['a change is refused', { [LOAD]: [liked], [CHANGE]: refusal(500) }, { ...liked, busy: false }, 1],
])('a rating is undone when %s', async (_, answers, left, errorCount) => {
  const { rate, shown, store } = setUp(answers);
  expect(await rate({ is_positive: false })).toBe(false);
  expect(shown()).toEqual(left);
  expect(store.getState().dashboard.APP.errors).toHaveLength(errorCount);
});

test('a rating whose answer is lost is found, and not created again', async () => {
  // The loads take these answers in order. Until the last one, no load can tell that the lost
  // request did create rating 3.
  const loads = [[], refusal(500), refusal(500), [{ ...liked, menu_item: 6 }]];
  const { load, rate, requests, shown, store } = setUp({
    [LOAD]: () => loads.shift(),
    [CREATE]: noNetwork,
    [CHANGE]: disliked,
  });
  const dish = { item_id: 6 };
  await load();
  expect(await rate({ is_positive: true }, dish)).toBe(false);
  // A lost answer is no refusal, so the dish isn't marked although its thumb was undone.
  expect(selectDishRating(store.getState(), { ...meal, ...dish })?.isThumbRefused).toBe(false);
  expect(await rate({ is_positive: false }, dish)).toBe(true);
  // The answer to the change names dish 5, but the slice files it under the dish of the request,
  // which is 6.
  expect(shown(6)?.is_positive).toBe(false);
  expect(requests().filter((request) => request === CREATE)).toHaveLength(1);
});

test('a change whose answer is lost is undone until the backend has said what it has stored', async () => {
  const loads = [[liked], [disliked]];
  const { load, rate, shown } = setUp({ [LOAD]: () => loads.shift(), [CHANGE]: noNetwork });
  await load();
  expect(await rate({ is_positive: false })).toBe(false);
  // The save starts the reload without waiting for it, so its result needs a moment to reach the
  // store.
  await settle();
  expect(shown()).toEqual({ ...disliked, busy: false });
});

test("a refusal doesn't undo a later change", async () => {
  // The refused request stored nothing, so the second change has to create the rating too and
  // takes the second answer.
  const answers = [refusal(500), liked];
  const { rate, shown } = setUp({ [LOAD]: [], [CREATE]: () => answers.shift() });
  const [first, second] = [rate({ is_positive: false }), rate({ is_positive: true })];
  expect(await first).toBe(false);
  // The end of a save removes only the oldest unsaved change, so the newer thumb stays on top.
  expect(shown()?.is_positive).toBe(true);
  expect(await second).toBe(true);
});

// A comment leaves the mark as it is, a newer thumb in the queue prevents it, and a refused
// comment never sets it.
test.each([
  ['a thumb whose comment is saved', { is_positive: false }, { user_feedback_comment: 'Cold' }, true],
  ['a thumb that is corrected', { is_positive: false }, { is_positive: true }, false],
  ['a comment', { user_feedback_comment: 'Cold' }, { user_feedback_comment: 'Too cold' }, false],
])(
  'after the refusal of %s, the dish is marked only if it has lost its thumb',
  async (_, refused, saved, isMarked) => {
    const answers = [refusal(500), liked];
    const { rate, store } = setUp({ [LOAD]: [], [CREATE]: () => answers.shift() });
    const isThumbRefused = () =>
      Boolean(selectDishRating(store.getState(), { ...meal, item_id: 5 })?.isThumbRefused);
    const [first, second] = [rate(refused), rate(saved)];
    await first;
    expect(isThumbRefused()).toBe(isMarked);
    await second;
    // Checked again because the comment's successful save must not clear the mark.
    expect(isThumbRefused()).toBe(isMarked);
  },
);

test('a late load keeps what was saved in the meantime, and updates the rest', async () => {
  const late = heldAnswer();
  const loads = [[liked], late.answer];
  const { load, rate, shown } = setUp({ [LOAD]: () => loads.shift(), [CHANGE]: disliked });
  await load();
  // This load starts when `saveCount` is 0. The save then raises it to 1 and records 1 as dish 5's
  // `lastSave`, so the late row for dish 5 is skipped. Dish 6 still has 0 and takes its row.
  const reload = load();
  await rate({ is_positive: false });
  late.send([liked, { id: 4, menu_item: 6, is_positive: true }]);
  await reload;
  expect([shown()?.is_positive, shown(6)?.is_positive]).toEqual([false, true]);
});

test("a thumb doesn't change the other dishes' records", async () => {
  const { load, rate, shown } = setUp({ [LOAD]: [liked, { id: 4, menu_item: 6 }], [CHANGE]: disliked });
  await load();
  const neighbour = shown(6);
  await rate({ is_positive: false });
  // `toBe` compares identity: an equal copy would fail here, and would also render the neighbour's
  // row again.
  expect(shown(6)).toBe(neighbour);
});
