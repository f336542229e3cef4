import { inBackground } from '@/core/http/inBackground';
import { heldAnswer, noNetwork, refusal, serve } from '@/dashboard/state/testing/server';
import { set_location } from '../app/header';
import { makeCateringMeal } from '../testing/cateringMeals';
import { CANAL, makeLegacyStore } from '../testing/makeLegacyStore';
import {
  cancelMealFeedback,
  submitCateringMenuItemfeedback,
  submitMealFeedbackForm,
  updateMealFeedbackForm,
} from './cateringFeedback';
import { load_meals, setCateringInterval, setupCateringCalendar } from './cateringLoading';
import { selectCateringCalendar } from './cateringSlice';

const MARCH = { start: '2026-03-01', end: '2026-03-31' };
const APRIL = { start: '2026-04-01', end: '2026-04-30' };
const list = ({ start, end }: typeof MARCH, location = 412) =>
  `GET /api/v4/scheduled_meals?start=${start}&end=${end}&company_address=${location}`;
const detail = (id: number) => `GET /api/v4/scheduled_meals/${id}?`;
const REASONS = 'GET /api/v4/meal_experience_reasons';
const POST_FACE = 'POST /api/v4/meal_experience_feedback';
const POST_THUMB = 'POST /api/v4/user_item_feedback';
const OWN = { id: 90, user: 57, name: 'Vera', score: 50, comment: 'Cold', is_positive: false, reasons: [2] };

beforeEach(() => jest.useFakeTimers());
const settle = () => jest.advanceTimersByTimeAsync(1);

/** Pantrio is the active product, because the catering operations must not depend on that. */
function setUp(answers: Record<string, unknown>) {
  const sent = serve({
    [REASONS]: [{ id: 2, name: 'Late' }],
    [detail(1)]: makeCateringMeal(1),
    [detail(2)]: makeCateringMeal(2),
    'GET /api/v4/user_item_feedback?current_user=1&meal=1': [],
    'GET /api/v4/user_item_feedback?current_user=1&meal=2': [],
    ...answers,
  });
  const store = makeLegacyStore({ product: 'pantrio' });
  const calendar = () => selectCateringCalendar(store.getState());
  const { dispatch } = store;
  return {
    dispatch,
    calendar,
    form: () => calendar().meal_feedback_form,
    open: (meal: number | string) => dispatch(setupCateringCalendar({ query: { meal } })),
    bodies: (name: string) => sent.filter(({ request }) => request === name).map(({ body }) => body),
  };
}

describe('the list', () => {
  test.each([
    ['answer', [makeCateringMeal(1)]],
    ['failure', refusal(500)],
  ])('is not changed by the late %s of another range', async (_, late) => {
    const march = heldAnswer();
    const { dispatch, calendar } = setUp({
      [list(MARCH)]: march.answer,
      [list(APRIL)]: [makeCateringMeal(2)],
    });
    const first = dispatch(setCateringInterval(MARCH));
    await dispatch(setCateringInterval(APRIL));
    march.send(late);
    await first;
    expect(calendar()).toMatchObject({ meals: { location: 412, data: [{ id: 2 }] }, hasFailed: false });
  });

  test('is loaded once for an interval and an office, and keeps a failure until the next load', async () => {
    let meals: unknown = refusal(500);
    const { dispatch, calendar, bodies } = setUp({ [list(MARCH)]: [], [list(MARCH, 425)]: () => meals });
    const setUpPage = () => dispatch(setupCateringCalendar({ query: {} }));
    await setUpPage();
    await Promise.all([dispatch(setCateringInterval(MARCH)), setUpPage()]);
    await Promise.all([dispatch(setCateringInterval(MARCH)), setUpPage()]);
    expect(bodies(list(MARCH))).toHaveLength(1);

    dispatch(set_location({ catering: CANAL }));
    await setUpPage();
    expect(calendar()).toMatchObject({ meals: null, hasFailed: true });
    const again = setUpPage();
    expect(calendar().hasFailed).toBe(false);
    await again;

    meals = [];
    const repetition = dispatch(inBackground(load_meals()));
    expect(calendar().hasFailed).toBe(true);
    await repetition;
    expect(calendar()).toMatchObject({ meals: { data: [] }, hasFailed: false });
  });
});

describe('opening a meal', () => {
  test("starts the form with the user's own feedback, and loads the reasons only once", async () => {
    const team_feedback = [{ ...OWN, id: 89, user: 7 }, OWN];
    const { open, form, bodies } = setUp({ [detail(1)]: makeCateringMeal(1, { team_feedback }) });
    await open('1');
    expect(form()).toMatchObject({
      id: 90,
      isPositive: false,
      comment: 'Cold',
      reasons: [2],
      expanded: false,
    });
    await open(2);
    expect(form()).toMatchObject({ id: null, isPositive: null, comment: '', reasons: [] });
    expect(bodies(REASONS)).toHaveLength(1);
  });

  test.each([404, 'abc'])('fails for the id %s', async (id) => {
    const { open, calendar } = setUp({});
    await open(id);
    expect(calendar().meal_detail).toBe('error');
  });

  test('notes that the reasons have failed to load', async () => {
    const { open, calendar } = setUp({ [REASONS]: refusal(500) });
    await open(1);
    expect(calendar()).toMatchObject({
      meal_detail: { id: 1 },
      meal_feedback_reasons: null,
      haveReasonsFailed: true,
    });
  });

  test.each([
    ['answer', makeCateringMeal(1)],
    ['failure', refusal(500)],
  ])('ignores the late %s of the meal before', async (_, late) => {
    const held = heldAnswer();
    const { open, calendar } = setUp({ [detail(1)]: held.answer });
    const first = open(1);
    await open(2);
    held.send(late);
    await first;
    expect(calendar().meal_detail).toMatchObject({ id: 2 });
  });
});

describe('a thumb', () => {
  test('reloads the meal and keeps what the user is typing', async () => {
    const details = [makeCateringMeal(1), makeCateringMeal(1, { team_feedback: [OWN] }), refusal(500)];
    const { dispatch, open, form, calendar } = setUp({
      [detail(1)]: () => details.shift(),
      [POST_THUMB]: { id: 5, menu_item: 11, is_positive: true },
    });
    await open(1);
    dispatch(updateMealFeedbackForm({ expanded: true, isPositive: true, comment: 'Lovely' }));
    await dispatch(submitCateringMenuItemfeedback(1, 11, { is_positive: true }));
    await settle();
    expect(form()).toMatchObject({ id: 90, isPositive: true, comment: 'Lovely', expanded: true });
    dispatch(cancelMealFeedback());
    expect(form()).toMatchObject({ id: 90, isPositive: false, comment: 'Cold', expanded: false });

    await dispatch(submitCateringMenuItemfeedback(1, 12, { is_positive: true }));
    await settle();
    expect(calendar().meal_detail).toMatchObject({ team_feedback: [OWN] });
  });

  test('rejects when it is refused', async () => {
    const { dispatch, open } = setUp({ [POST_THUMB]: refusal(500) });
    await open(1);
    await expect(dispatch(submitCateringMenuItemfeedback(1, 11, { is_positive: true }))).rejects.toThrow();
  });
});

describe('meal feedback', () => {
  const SAD = { expanded: true, isPositive: false, reasons: [2], comment: 'Cold' };

  test('is created once and then changed, and a happy face sends no hidden reasons', async () => {
    const PATCH = 'PATCH /api/v4/meal_experience_feedback/90';
    const details = [makeCateringMeal(1)];
    const { dispatch, open, form, bodies } = setUp({
      [detail(1)]: () => details.shift() ?? makeCateringMeal(1, { team_feedback: [OWN] }),
      [POST_FACE]: OWN,
      [PATCH]: { ...OWN, is_positive: true, reasons: [] },
    });
    await open(1);
    dispatch(updateMealFeedbackForm(SAD));
    await Promise.all([dispatch(submitMealFeedbackForm()), dispatch(submitMealFeedbackForm())]);
    await settle();
    expect(bodies(POST_FACE)).toEqual([
      { user: 57, meal: 1, is_positive: false, comment: 'Cold', reasons: [2] },
    ]);
    expect(form()).toMatchObject({ id: 90, busy: false, expanded: false, isSuccess: true });
    await jest.advanceTimersByTimeAsync(4000);
    expect(form()?.isSuccess).toBe(false);

    dispatch(updateMealFeedbackForm({ expanded: true, isPositive: true }));
    await dispatch(submitMealFeedbackForm());
    expect(bodies(PATCH)).toMatchObject([{ id: 90, is_positive: true, comment: 'Cold', reasons: [] }]);
  });

  test('is found after a lost answer instead of being created again', async () => {
    const details = [makeCateringMeal(1), refusal(500)];
    const { dispatch, open, form, bodies } = setUp({
      [detail(1)]: () => details.shift() ?? makeCateringMeal(1, { team_feedback: [OWN] }),
      [POST_FACE]: noNetwork,
      'PATCH /api/v4/meal_experience_feedback/90': OWN,
    });
    await open(1);
    dispatch(updateMealFeedbackForm(SAD));
    await expect(dispatch(submitMealFeedbackForm())).rejects.toThrow();
    expect(form()).toMatchObject({ ...SAD, id: null });
    await dispatch(submitMealFeedbackForm());
    expect(bodies(POST_FACE)).toHaveLength(1);
    expect(form()).toMatchObject({ id: 90, isSuccess: true });
  });

  test.each([
    ['refused', refusal(500)],
    ['answered with nothing', null],
  ])('stays as typed when it is %s, even after a "Cancel" during the save', async (_, answer) => {
    const { dispatch, open, form } = setUp({ [POST_FACE]: answer });
    await open(1);
    dispatch(updateMealFeedbackForm(SAD));
    const saving = dispatch(submitMealFeedbackForm());
    dispatch(cancelMealFeedback());
    await expect(saving).rejects.toThrow();
    expect(form()).toMatchObject({ ...SAD, busy: false, isSuccess: false });
  });

  test("a late answer doesn't change the next meal's form", async () => {
    const held = heldAnswer();
    const { dispatch, open, form, calendar } = setUp({ [POST_FACE]: held.answer });
    await open(1);
    dispatch(updateMealFeedbackForm(SAD));
    const saving = dispatch(submitMealFeedbackForm());
    await open(2);
    held.send(OWN);
    await saving;
    await settle();
    expect(form()).toMatchObject({ id: null, isPositive: null, isSuccess: false });
    expect(calendar().meal_detail).toMatchObject({ id: 2 });
  });
});
