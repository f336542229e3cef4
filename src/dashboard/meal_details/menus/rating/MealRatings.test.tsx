import { act, fireEvent, render, screen, within } from '@testing-library/react-native';

import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { loadMealDetails } from '@/dashboard/data/meal_details/mealDetailsLoading';
import { selectQuickRateModalState } from '@/dashboard/data/quick_rate/ratingsSlice';
import { LUNCH } from '@/dashboard/data/testing/mealDetails';
import { wireMeal } from '@/dashboard/data/testing/wire';
import {
  getMenus,
  makeMenu,
  makeRatedDish,
  PATH,
  patchFace,
  POST_FACE,
} from '@/dashboard/ratings/testing/quickRate';
import { heldAnswer, refusal } from '@/dashboard/state/testing/server';
import { FieldScrollView } from '@/ui/fields/FieldScrollView';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { button, DELIVERED, openMenus, pass } from '../testing/openMenus';

jest.useFakeTimers();

const BOX = 'Tell us about your experience';
const LIKED_ITEMS = /^Like your menu choices/;
const sad = { comment: '', id: 60, is_positive: false, meal: 7, reasons: [] };

async function open(rating: MealFeedback, answers?: Record<string, unknown>) {
  const meal = wireMeal({ ...DELIVERED, product_type: rating.isPantrio ? 'pantrio' : 'refectra' });
  const page = await openMenus({ answers, meals: [meal], ratings: [rating] });
  return { ...page, quickRate: () => selectQuickRateModalState(page.store.getState()) };
}
type Page = Awaited<ReturnType<typeof open>>;

test('a first face is sent once, and leads to the quick-rate drawer only when it is saved', async () => {
  const save = heldAnswer();
  const { quickRate, sent } = await open(makeMenu(7), { [POST_FACE]: save.answer });
  expect(screen.getByText('How was your experience?')).toHaveAccessibleName(
    'How was your experience with Partner 7?',
  );
  fireEvent.press(button('Sad face'));
  fireEvent.press(button('Happy face'));
  await pass(3000);
  expect(sent.filter(({ request }) => request === POST_FACE)).toMatchObject([
    { body: { is_positive: false } },
  ]);
  expect(quickRate().isOpen).toBe(false);
  expect(screen.queryByLabelText(BOX)).not.toBeOnTheScreen();
  expect(button('Dishes of Green Fork')).toBeExpanded();

  save.send(sad);
  await pass(300);
  expect(quickRate()).toMatchObject({ isOpen: true, mealId: 7, view: 'RF_CP_VIEW' });
});

test.each([
  ['was left', ({ navigation }: Page) => act(() => navigation.goBack())],
  [
    'shows another service',
    ({ store }: Page) => act(() => void store.dispatch(loadMealDetails({ ...LUNCH, date: '2024-05-07' }))),
  ],
  ['is covered by another', () => void render(<BottomDrawer isVisible />)],
])('the drawer stays closed when the page %s meanwhile', async (_, leave) => {
  const save = heldAnswer();
  const page = await open(makeMenu(7), { [POST_FACE]: save.answer });
  fireEvent.press(button('Sad face'));
  leave(page);
  save.send(sad);
  await pass(300);
  expect(page.quickRate().isOpen).toBe(false);
});

test.each([
  ['nothing', makeRatedDish()],
  ['a dish', makeRatedDish({ id: 3, isPositive: true })],
])('with %s rated before, a refused face is undone and opens no drawer', async (_, item) => {
  const { quickRate } = await open(makeMenu(7, { items: [item] }), { [POST_FACE]: refusal(500) });
  fireEvent.press(button('Sad face'));
  await pass(0);
  await pass(300);
  expect(button('Sad face')).not.toBeSelected();
  expect(screen.queryByLabelText(BOX)).not.toBeOnTheScreen();
  expect(quickRate().isOpen).toBe(false);
});

test('a changed face asks for reasons and a comment, which are saved together', async () => {
  const { quickRate, sent } = await open(makeMenu(7, { id: 60, isPositive: true }), { [patchFace(60)]: sad });
  fireEvent.press(button('Happy face'));
  expect(screen.queryByLabelText(BOX)).not.toBeOnTheScreen();

  fireEvent.press(button('Sad face'));
  await pass(1000);
  fireEvent.press(button('Food temp'));
  // The box stands under all the reasons, where an iPhone's keyboard would hide it.
  fireEvent.changeText(within(screen.UNSAFE_getByType(FieldScrollView)).getByLabelText(BOX), 'Cold');
  await pass(1000);
  expect(sent.filter(({ request }) => request === patchFace(60))).toMatchObject([
    { body: { is_positive: false, reasons: [] } },
    { body: { comment: 'Cold', is_positive: false, reasons: [expect.any(Number)] } },
  ]);
  expect(quickRate().isOpen).toBe(false);
});

test('a refused comment is sent again when its box goes away, and then with the next face', async () => {
  const saves = [sad, refusal(500), refusal(500), { ...sad, comment: 'Cold' }];
  const { sent } = await open(makeMenu(7, { id: 60, isPositive: true }), {
    [patchFace(60)]: () => saves.shift(),
  });
  fireEvent.press(button('Sad face'));
  await pass(1000);
  fireEvent.changeText(screen.getByLabelText(BOX), 'Cold');
  await pass(1000);
  fireEvent.press(button('Close'));
  await pass(300);
  await pass(1000);
  expect(saves).toHaveLength(1);
  fireEvent.press(button('Neutral face'));
  await pass(1000);
  expect(sent.at(-1)).toMatchObject({ body: { comment: 'Cold', is_positive: null }, request: patchFace(60) });
  expect(screen.getByLabelText(BOX)).toHaveDisplayValue('Cold');
});

test('the saved mark of a buffet replaces its faces, which come back unrated', async () => {
  const removals = [refusal(500), {}];
  await open(makeMenu(7, { id: 60, isPositive: true }), {
    [`POST ${PATH}/uneaten_meals`]: { id: 9, meal: 7 },
    [`DELETE ${PATH}/uneaten_meals/9`]: () => removals.shift(),
  });
  const toggle = async () => {
    fireEvent.press(screen.getByRole('checkbox', { name: "Didn't try this menu" }));
    await pass(0);
  };
  await toggle();
  expect(button(LIKED_ITEMS)).toBeOnTheScreen();
  await toggle();
  expect(button(LIKED_ITEMS)).toBeOnTheScreen();
  await toggle();
  expect(button('Happy face')).not.toBeSelected();
});

test('a menu whose ratings failed to load has no faces, which could rate it a second time', async () => {
  await open(makeMenu(7, { id: 60, isPositive: true }), { [getMenus(7)]: refusal(500) });
  expect(button('Dishes of Green Fork')).toBeOnTheScreen();
  expect(screen.queryByText('How was your experience?')).not.toBeOnTheScreen();
});

test('a menu from which nothing was ordered has no faces, and leads to its dishes', async () => {
  const { quickRate } = await open(makeMenu(7, { isPantrio: true }));
  expect(screen.queryByText('How was your experience?')).not.toBeOnTheScreen();
  fireEvent.press(button(LIKED_ITEMS));
  await pass(300);
  expect(quickRate()).toMatchObject({
    hideMealServiceNavigation: true,
    mealId: 7,
    view: 'CP_ITEM_LIST_VIEW',
  });
});
