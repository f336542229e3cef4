import { camel_to_snake } from '@/core/values/keyCase';
import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { fetchRatingsForMealDetailsPage } from '@/dashboard/data/meal_details/mealDetailsLoading';
import { selectRatings } from '@/dashboard/data/quick_rate/ratingsSlice';
import { selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import { makeUser } from '@/dashboard/state/testing/makers';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { getMenus, makeMenu, PATH, patchFace, POST_FACE } from '../testing/quickRate';
import {
  changeMealExperience,
  mealDetailsExperiences as owner,
  quickRateExperiences,
  saveMealExperience,
  toggleDidntTry,
} from './mealExperienceSaving';

jest.useFakeTimers();

const neutral = { comment: '', isPositive: null, reasons: [] };
const saved = { id: 60, is_positive: null, meal: 7 };

/** The meal details page with one menu. */
async function start(menu: MealFeedback, answers: Record<string, unknown>) {
  const sent = serve({ [getMenus(7)]: camel_to_snake([menu]), ...answers });
  const store = makeStore({ user: makeUser() });
  const { dispatch } = store;
  const getState = () => store.getState();
  await dispatch(fetchRatingsForMealDetailsPage({ mealIds: [7] }));
  sent.length = 0;
  return { dispatch, getState, sent, shown: () => owner.selectMealRatings(getState()).data[0] };
}

test.each([
  ['saved', saved, 60, 0],
  ['refused', refusal(500), null, 1],
])('a first face that is %s rates the menu or reports the failure', async (_, answer, id, errors) => {
  const menu = makeMenu(7);
  const { dispatch, getState, sent, shown } = await start(menu, { [POST_FACE]: answer });
  await dispatch(changeMealExperience(owner, menu, neutral));
  await jest.advanceTimersByTimeAsync(0);

  expect(sent.map(({ body }) => body)).toEqual([{ comment: '', is_positive: null, meal: 7, reasons: [] }]);
  expect(shown()).toMatchObject({ id });
  expect(selectAppErrors(getState())).toHaveLength(errors);
});

test('of quick changes to a rated menu only the last is sent, after the quiet time', async () => {
  const menu = makeMenu(7, { id: 60 });
  const { dispatch, sent } = await start(menu, { [patchFace(60)]: saved });
  for (const comment of ['C', 'Co', 'Cold']) {
    void dispatch(changeMealExperience(owner, menu, { ...neutral, comment }));
    await jest.advanceTimersByTimeAsync(749);
  }
  expect(sent).toEqual([]);
  await jest.advanceTimersByTimeAsync(1);
  expect(sent).toMatchObject([{ body: { comment: 'Cold' }, request: patchFace(60) }]);
});

test('a quick comment is sent with the face before it, and without reasons that nobody has changed', async () => {
  const menu = makeMenu(7, { id: 60 });
  const { dispatch, sent } = await start(menu, { [patchFace(60)]: saved });
  void dispatch(changeMealExperience(owner, menu, { isPositive: null }));
  void dispatch(changeMealExperience(owner, menu, { comment: 'Cold' }));
  await jest.advanceTimersByTimeAsync(750);
  expect(sent.map(({ body }) => body)).toEqual([{ comment: 'Cold', is_positive: null }]);
});

test('a refused comment is sent with the face that was tapped meanwhile', async () => {
  const menu = makeMenu(7, { id: 60 });
  const refused = heldAnswer();
  const answers = [refused.answer, saved];
  const { dispatch, getState, sent } = await start(menu, { [patchFace(60)]: () => answers.shift() });
  void dispatch(changeMealExperience(owner, menu, { comment: 'Cold' }));
  await jest.advanceTimersByTimeAsync(750);
  void dispatch(changeMealExperience(owner, menu, { isPositive: false }));
  refused.send(refusal(500));
  await jest.advanceTimersByTimeAsync(750);
  expect(sent.map(({ body }) => body)).toEqual([
    { comment: 'Cold' },
    { comment: 'Cold', is_positive: false },
  ]);
  expect(selectRatings(getState()).waitingChanges).toEqual({});
});

test('a menu that no slice holds is saved under its known id, and an unrated one only with a face', async () => {
  const { dispatch, sent } = await start(makeMenu(7), { [patchFace(60)]: saved });
  const comment = (id: number | null) =>
    dispatch(saveMealExperience(quickRateExperiences, { id, meal: 7 }, { comment: 'Cold' }));
  expect(await comment(null)).toBeUndefined();
  expect(await comment(60)).toEqual({ id: 60, isPositive: null, meal: 7 });
  expect(sent).toMatchObject([{ body: { comment: 'Cold' }, request: patchFace(60) }]);
});

test('the mark ends what was entered for the menu, and reaches the page only once it is saved', async () => {
  const menu = makeMenu(7, { comment: 'Cold', id: 60 });
  const removals = [refusal(500), {}];
  const { dispatch, sent, shown } = await start(menu, {
    [`POST ${PATH}/uneaten_meals`]: { id: 9, meal: 7 },
    [`DELETE ${PATH}/uneaten_meals/9`]: () => removals.shift(),
  });
  void dispatch(changeMealExperience(owner, menu, { ...neutral, comment: 'Waiting' }));
  await dispatch(toggleDidntTry(menu, true));
  await dispatch(changeMealExperience(owner, menu, { ...neutral, comment: 'From the box that goes away' }));
  await jest.advanceTimersByTimeAsync(1000);
  expect(sent).toHaveLength(1);

  const untick = () => dispatch(toggleDidntTry({ meal: 7, uneatenMealId: 9 }, true));
  await untick();
  expect(shown()).toMatchObject({ id: null, uneatenMealId: 9 });
  await untick();
  expect(shown()).toMatchObject({ comment: '', id: null, uneatenMealId: null });
});
