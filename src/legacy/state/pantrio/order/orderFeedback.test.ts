import { heldAnswer, refusal } from '@/dashboard/state/testing/server';
import { selectDishRating } from '../../ratings/ratingsSelectors';
import { updateItemQuantityForInProgressOrder } from './orderEditing';
import { cancelMealFeedback, submitMealFeedback, submitUserFeedback } from './orderFeedback';
import { loadMealDetail } from './orderLoading';
import { updateMealFeedbackForm, updateOrderModalState } from './orderModalSlice';
import { getMealRequest, NOW, openMeal, wireMeal } from './testing/openMeal';

const RATE = 'POST /api/v4/user_item_feedback';
const FEEDBACK = 'POST /api/v4/meal_experience_feedback';
const thumbUp = () =>
  submitUserFeedback({ itemId: 1, itemOrdered: true, mealId: 12, userFeedback: { isPositive: true } });
const sadFace = { comment: 'Late', expanded: true, isPositive: false, reasons: [4] };
const savedFace = { comment: 'Late', id: 8, is_positive: false, reasons: [4] };

beforeEach(() => jest.useFakeTimers({ now: NOW }));

test('a thumb is saved for Pantrio, and reloads the meal without changing the edited order, the view or the form', async () => {
  const { answers, bodiesOf, dispatch, modal, store } = await openMeal({
    answers: { [RATE]: { id: 5, is_positive: true, menu_item: 1 } },
    user: { product: 'catering' },
  });
  dispatch(updateItemQuantityForInProgressOrder({ itemId: 1, newQuantity: 1 }));
  dispatch(updateOrderModalState(true));
  dispatch(updateMealFeedbackForm(sadFace));
  const before = modal();
  answers[getMealRequest(12)] = wireMeal({ orderedItems: 9 });
  await dispatch(thumbUp());
  await jest.advanceTimersByTimeAsync(0);
  expect(bodiesOf(RATE)).toEqual([
    { is_positive: true, item_ordered: true, menu_item: 1, scheduled_meal: 12 },
  ]);
  expect(modal()).toEqual({
    ...before,
    isLoadDue: true,
    loadId: expect.any(String),
    meal: { ...before.meal, orderedItems: 9 },
    orderTotalBreakdown: { busy: false, total: 0 },
    totalsLoadId: expect.any(String),
  });
  expect(selectDishRating(store.getState(), { item_id: 1, meal_id: 12, product: 'pantrio' })).toBeDefined();
});

test('a refused thumb rejects and loads nothing', async () => {
  const { bodiesOf, dispatch } = await openMeal({ answers: { [RATE]: refusal(500) } });
  await expect(dispatch(thumbUp())).rejects.toThrow('500');
  expect(bodiesOf(getMealRequest(12))).toHaveLength(1);
});

test('only the newer of two reloads counts', async () => {
  const { answers, dispatch, modal } = await openMeal();
  const late = heldAnswer();
  answers[getMealRequest(12)] = late.answer;
  const older = dispatch(loadMealDetail({ mealId: 12 }));
  await jest.advanceTimersByTimeAsync(0);
  answers[getMealRequest(12)] = wireMeal({ orderedItems: 2 });
  await dispatch(loadMealDetail({ mealId: 12 }));
  late.send(wireMeal({ orderedItems: 1 }));
  await older;
  expect(modal().meal?.orderedItems).toBe(2);
});

test('saved feedback shows its success for four seconds, and "Cancel" returns to it', async () => {
  const { answers, dispatch, modal } = await openMeal({ answers: { [FEEDBACK]: savedFace } });
  answers[getMealRequest(12)] = refusal(500);
  dispatch(updateMealFeedbackForm(sadFace));
  await dispatch(submitMealFeedback());
  expect(modal().mealFeedbackForm).toMatchObject({ expanded: false, id: 8, isSuccess: true });
  await jest.advanceTimersByTimeAsync(4000);

  dispatch(updateMealFeedbackForm({ comment: 'Fine', expanded: true, isPositive: true }));
  dispatch(cancelMealFeedback());
  expect(modal().mealFeedbackForm).toMatchObject({ ...sadFace, expanded: false, id: 8, isSuccess: false });
});

test("a late answer doesn't change the next meal's feedback", async () => {
  const late = heldAnswer();
  const { dispatch, modal, open } = await openMeal({ answers: { [FEEDBACK]: late.answer } });
  dispatch(updateMealFeedbackForm(sadFace));
  const saving = dispatch(submitMealFeedback());
  await open(13);
  const shown = modal();
  late.send(savedFace);
  await saving;
  await jest.advanceTimersByTimeAsync(4000);
  expect(modal()).toBe(shown);
});
