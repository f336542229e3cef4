import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { camel_to_snake } from '@/core/values/keyCase';
import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { fetchRecentUnratedMealServices } from '@/dashboard/data/quick_rate/ratingsLoading';
import {
  openQuickRateModal,
  openQuickRateModalOnItemRating,
  selectRatings,
  setSelectedMealServiceForRating,
} from '@/dashboard/data/quick_rate/ratingsSlice';
import { selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import { makeUser } from '@/dashboard/state/testing/makers';
import { heldAnswer, noNetwork, refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { markOutdated } from '@/platform/absence';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { LoadingOverlay } from '@/ui/overlays/LoadingOverlay';
import { nervousThumb } from '@/ui/testing/nervousThumb';
import * as rows from '../item_feedback/useQuickRateMenuItems';
import * as blocks from '../meal_experience/useMealExperienceComponentState';
import {
  getMenus,
  makeMenu,
  makeOrderedMenu,
  makeRatedDish,
  makeRatingService,
  PATH,
  patchFace,
  POST_FACE,
} from '../testing/quickRate';
import { QuickRateModal } from './QuickRateModal';

jest.useFakeTimers();
afterEach(() => jest.restoreAllMocks());

const Stack = createNativeStackNavigator();
const BOX = 'Tell us about your experience';
const POST_THUMB = `POST ${PATH}/user_item_feedback`;
const LIKE_ALL = `${POST_THUMB}/like_multiple_items`;
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
const button = (name: string) => screen.getAllByRole('button', { name }).at(-1)!;
const boxes = () => screen.getAllByLabelText(BOX);
const face = (fields: object) => ({
  comment: '',
  id: 60,
  is_positive: false,
  meal: 7,
  reasons: [],
  ...fields,
});

async function open(menus: MealFeedback[], answers: Record<string, unknown> = {}, request: object = {}) {
  const sent = serve({ [getMenus(...menus.map(({ meal }) => meal))]: camel_to_snake(menus), ...answers });
  const store = makeStore({ user: makeUser({ hasCompletedDietarySetup: true, hasCompletedSurvey: true }) });
  store.dispatch(
    openQuickRateModal({ mealService: makeRatingService(menus), view: 'CP_LIST_VIEW', ...request }),
  );
  render(
    <Provider store={store}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen component={QuickRateModal} name="Calendar" />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  await pass(300);
  return {
    bodies: (name: string) => sent.filter(({ request }) => request === name).map(({ body }) => body),
    store,
  };
}

async function closeAndOpenAgain({ dispatch }: ReturnType<typeof makeStore>, menus: MealFeedback[]) {
  fireEvent.press(button('Close'));
  await pass(1000);
  const request = { mealService: makeRatingService(menus), view: 'CP_LIST_VIEW' } as const;
  act(() => void dispatch(openQuickRateModal(request)));
  await pass(1000);
}

test('offers to repeat a failed load, and keeps its content while it slides away', async () => {
  const loads = [refusal(500), camel_to_snake([makeMenu(7)])];
  await open([makeMenu(7)], { [getMenus(7)]: () => loads.shift() });
  fireEvent.press(button('Refresh'));
  await pass(0);
  fireEvent.press(button('Close'));
  await pass(100);
  expect(screen.getByText('Partner 7', { includeHiddenElements: true })).toBeTruthy();
  await pass(200);
  expect(screen.queryByText('Partner 7', { includeHiddenElements: true })).toBeNull();
});

test('opens by itself, but not above a drawer', async () => {
  const { store } = await open([makeMenu(7)], {
    [`GET ${PATH}/ratings/recent_unrated_meal_services?use_user_schedule=false`]: {
      'Lunch_2024-05-06_1_12': { meal_ids: [7], product_type: 'refectra' },
    },
  });
  const startAgain = async () => {
    await act(() => store.dispatch(fetchRecentUnratedMealServices({})));
    await pass(300);
    return selectRatings(store.getState()).quickRateModalState.isOpen;
  };
  const close = async () => {
    fireEvent.press(button('Close'));
    await pass(1000);
  };
  await close();
  expect(await startAgain()).toBe(true);
  await close();
  render(<BottomDrawer isVisible />);
  expect(await startAgain()).toBe(false);
});

test('a face that was stored without an answer shows once the menus load again, in place', async () => {
  const stored = { ...makeMenu(7), id: 60, isPositive: true };
  const loads = [[makeMenu(7)], noNetwork, [stored]].map(camel_to_snake);
  await open([makeMenu(7)], { [getMenus(7)]: () => loads.shift(), [POST_FACE]: noNetwork });
  fireEvent.press(button('Happy face'));
  await pass(0);
  expect(button('Happy face')).not.toBeSelected();
  act(() => markOutdated());
  expect(button('Happy face')).toBeOnTheScreen();
  await pass(0);
  expect(button('Happy face')).toBeSelected();
});

test('two quick taps on a face create one rating, and a buffet then shows its dishes', async () => {
  const { bodies } = await open([makeMenu(7)], { [POST_FACE]: face({}) });
  const sad = button('Sad face');
  await act(async () => {
    fireEvent.press(sad);
    fireEvent.press(sad);
  });
  await pass(0);
  expect(bodies(POST_FACE)).toHaveLength(1);
  expect(screen.getByText('Lentil Soup')).toBeTruthy();
});

test('a double tap on "Continue" does not press the "Done" that takes its place', async () => {
  await open([makeOrderedMenu(7, { id: 60, isPositive: true }, { id: 3, isPositive: true })]);
  await pass(600);
  const tap = nervousThumb();
  tap(() => fireEvent.press(button('Continue')));
  await pass(100);
  tap(() => fireEvent.press(button('Done')));
  await pass(300);
  expect(screen.getByText('How were the other options from this menu?')).toBeTruthy();
  fireEvent.press(button('Done'));
  await pass(300);
  expect(screen.queryByText('How were the other options from this menu?')).toBeNull();
});

test.each([
  ['with the answer to a first face is dropped', 'RF_CP_VIEW', 0],
  ['for a tap on "Like your menu choices?" counts', 'CP_ITEM_LIST_VIEW', 1],
])('a tap on the drawer that has just opened %s', async (_, view, count) => {
  const request = { hideMealServiceNavigation: true, mealId: 7, view };
  const { bodies } = await open([makeMenu(7)], {}, request);
  nervousThumb()(() => fireEvent.press(button('Like Lentil Soup')));
  await pass(0);
  expect(bodies(POST_THUMB)).toHaveLength(count);
});

test('the next meal service takes a tap at once', async () => {
  const next = makeMenu(8);
  const answers = { [getMenus(8)]: camel_to_snake([next]) };
  const { bodies, store } = await open([makeMenu(7)], answers, { view: 'CP_ITEM_LIST_VIEW' });
  act(() => void store.dispatch(setSelectedMealServiceForRating(makeRatingService([next]))));
  await pass(0);
  nervousThumb()(() => fireEvent.press(button('Happy face')));
  await pass(0);
  expect(bodies(POST_FACE)).toHaveLength(1);
});

test.each([
  ['is dropped, as it was meant for another buffet', [7, 8], 0],
  ['counts when there is no other buffet', [7], 1],
])('a tap on the page that has just turned with the answer to a face %s', async (_, meals, count) => {
  const { bodies } = await open(
    meals.map((meal) => makeMenu(meal)),
    { [POST_FACE]: face({}) },
  );
  await pass(600);
  fireEvent.press(button('Happy face'));
  await pass(0);
  nervousThumb()(() => fireEvent.press(button('Like All')));
  await pass(0);
  expect(bodies(LIKE_ALL)).toHaveLength(count);
});

test('a drawer that was closed during a save leaves the next tap to the page', async () => {
  const { answer, send } = heldAnswer();
  await open([makeMenu(7), makeMenu(8)], { [POST_FACE]: answer });
  await pass(600);
  fireEvent.press(button('Happy face'));
  fireEvent.press(button('Close'));
  send(face({}));
  await pass(100);
  const press = jest.fn();
  nervousThumb()(press);
  expect(press).toHaveBeenCalled();
});

test.each(['Dislike Lentil Soup', 'Both'])(
  'a tap on "%s" takes the banner away at once and for good, and a double tap hits nothing else',
  async (name) => {
    const menus = [makeOrderedMenu(7, {}, { id: 3, isPositive: false })];
    const { store } = await open(menus, { [`DELETE ${PATH}/user_item_feedback/3`]: refusal(500) });
    const ratedItem = { isLiked: false, name: 'Bread', vendorName: 'Partner 7' };
    const mealService = makeRatingService(menus);
    act(() => void store.dispatch(openQuickRateModalOnItemRating({ mealService, ratedItem })));
    await pass(600);
    expect(screen.getByText(/^Sorry to hear/)).toBeOnTheScreen();
    const [tap, press] = [nervousThumb(), jest.fn()];
    tap(() => fireEvent.press(button(name)));
    expect(screen.queryByText(/^Sorry to hear/)).toBeNull();
    tap(press);
    expect(press).not.toHaveBeenCalled();
    await pass(3000);
    expect(screen.queryByText(/^Sorry to hear/)).toBeNull();
  },
);

test('a happy face keeps only the reasons that it offers, and leaves the comment as it is stored', async () => {
  const { bodies } = await open([makeOrderedMenu(7, { id: 60, isPositive: false, reasons: [10, 4] })]);
  fireEvent.press(button('Happy face'));
  await pass(750);
  expect(bodies(patchFace(60))).toEqual([{ is_positive: true, reasons: [4] }]);
});

test('a refused change is undone and reported, and its text stays and is sent when the box is left', async () => {
  const saves = [refusal(500), face({ comment: 'Cold' })];
  const { bodies, store } = await open([makeOrderedMenu(7, { id: 60, isPositive: false })], {
    [patchFace(60)]: () => saves.shift(),
  });
  fireEvent.press(button('Taste'));
  fireEvent.changeText(screen.getByLabelText(BOX), 'Cold');
  expect(button('Taste')).toBeSelected();
  await pass(750);
  expect(button('Taste')).not.toBeSelected();
  expect(selectAppErrors(store.getState())).toHaveLength(1);

  const box = screen.getByDisplayValue('Cold');
  for (const event of ['blur', 'focus', 'blur']) {
    fireEvent(box, event);
    await pass(750);
  }
  expect(bodies(patchFace(60)).slice(1)).toEqual([{ comment: 'Cold' }]);
});

test('a comment whose save got no answer can be deleted: it may be stored', async () => {
  const saves = [noNetwork, face({ comment: '' })];
  const { bodies } = await open([makeOrderedMenu(7, { id: 60, isPositive: false })], {
    [patchFace(60)]: () => saves.shift(),
  });
  for (const text of ['Cold', '']) {
    fireEvent.changeText(screen.getByLabelText(BOX), text);
    await pass(750);
  }
  expect(bodies(patchFace(60))).toEqual([{ comment: 'Cold' }, { comment: '' }]);
});

test('a refused comment moves into the reasons modal, and the box beneath does not bring it back', async () => {
  const saves = [refusal(500), face({ comment: 'Cold rice' })];
  const menu = makeOrderedMenu(7, { id: 60, isPositive: false }, { id: 3, isPositive: true });
  const { bodies } = await open([menu], { [patchFace(60)]: () => saves.shift() });
  fireEvent.changeText(screen.getByLabelText(BOX), 'Cold');
  fireEvent.press(button('Continue'));
  await pass(300);
  expect(button('Done')).toBeDisabled();
  expect(boxes().at(-1)).toHaveDisplayValue('Cold');

  fireEvent.changeText(boxes().at(-1)!, 'Cold rice');
  fireEvent.press(button('Close'));
  await pass(1000);
  expect(screen.getByLabelText(BOX)).toHaveDisplayValue('Cold rice');
  fireEvent.press(button('Continue'));
  await pass(1000);
  expect(bodies(patchFace(60))).toMatchObject([{ comment: 'Cold' }, { comment: 'Cold rice' }]);
});

test('a refused comment is sent again when its box goes away, and is back at the next opening', async () => {
  const menus = [makeOrderedMenu(7, { id: 60, isPositive: false })];
  const saves = [refusal(500), refusal(500), face({ comment: 'Cold' })];
  const { bodies, store } = await open(menus, { [patchFace(60)]: () => saves.shift() });
  fireEvent.changeText(screen.getByLabelText(BOX), 'Cold');
  await pass(1000);
  await closeAndOpenAgain(store, menus);
  expect(bodies(patchFace(60))).toHaveLength(2);
  expect(screen.getByLabelText(BOX)).toHaveDisplayValue('Cold');
  await closeAndOpenAgain(store, menus);
  expect(saves).toEqual([]);
});

test('a refused comment lets go on from the reasons modal once its box is entered', async () => {
  const saves = [refusal(500), face({ comment: 'Cold' })];
  await open([makeOrderedMenu(7, { id: 60, isPositive: false }, { id: 3, isPositive: true })], {
    [patchFace(60)]: () => saves.shift(),
  });
  fireEvent.changeText(screen.getByLabelText(BOX), 'Cold');
  await pass(1000);
  fireEvent.press(button('Continue'));
  await pass(300);
  expect(button('Done')).toBeDisabled();
  fireEvent(boxes().at(-1)!, 'focus');
  await pass(1000);
  expect(button('Done')).toBeEnabled();
});

test('a comment whose removal was refused as the drawer closed is shown again', async () => {
  const menus = [makeOrderedMenu(7, { comment: 'Cold', id: 60, isPositive: false })];
  const { store } = await open(menus, { [patchFace(60)]: refusal(500) });
  fireEvent.changeText(screen.getByLabelText(BOX), '');
  await closeAndOpenAgain(store, menus);
  expect(screen.getByLabelText(BOX)).toHaveDisplayValue('Cold');
});

test('a comment typed before a refused "Didn\'t try this menu" is back in its box, and is saved', async () => {
  const menus = [makeMenu(7, { id: 60, isPositive: false })];
  const answers = {
    [patchFace(60)]: face({ comment: 'Cold' }),
    [`POST ${PATH}/uneaten_meals`]: refusal(500),
  };
  const { bodies } = await open(menus, answers, { mealId: 7, view: 'RF_CP_VIEW' });
  fireEvent.changeText(screen.getByLabelText(BOX), 'Cold');
  fireEvent.press(screen.getByRole('checkbox', { name: "Didn't try this menu" }));
  await pass(300);
  expect(screen.getByLabelText(BOX)).toHaveDisplayValue('Cold');
  await pass(1000);
  expect(bodies(patchFace(60))).toEqual([{ comment: 'Cold' }]);
});

test('the reasons modal shows a menu whose ordered dish is gone, and lets go on with a reason', async () => {
  const menu = makeOrderedMenu(7, { id: 60, isPositive: false, items: [makeRatedDish()] });
  await open([menu], { [patchFace(60)]: face({ reasons: [13] }) });
  fireEvent.press(button('Continue'));
  await pass(300);
  expect(button('Done')).toBeDisabled();
  fireEvent.press(button('Taste'));
  await pass(1000);
  fireEvent.press(button('Done'));
  await pass(300);
  expect(screen.getByText('How were the other options from this menu?')).toBeTruthy();
});

test("a comment typed on a buffet's card is saved and still there when a reason has led on to the dishes", async () => {
  const { bodies } = await open([makeMenu(7, { id: 60, isPositive: false })], {
    [patchFace(60)]: face({ comment: 'Salty', reasons: [13] }),
  });
  fireEvent.changeText(screen.getByLabelText(BOX), 'Salty');
  fireEvent.press(button('Taste'));
  await pass(1000);
  expect(screen.getByText('Lentil Soup')).toBeTruthy();
  expect(screen.getByLabelText(BOX)).toHaveDisplayValue('Salty');
  expect(bodies(patchFace(60))).toEqual([{ comment: 'Salty', is_positive: false, reasons: [13] }]);
});

test('a saved comment keeps the blank before its next word, which the backend trims', async () => {
  const { bodies } = await open([makeOrderedMenu(7, { id: 60 })], {
    [patchFace(60)]: face({ comment: 'Too' }),
  });
  fireEvent.changeText(screen.getByLabelText(BOX), 'Too ');
  await pass(1000);
  expect(bodies(patchFace(60))).toEqual([{ comment: 'Too ' }]);
  expect(screen.getByLabelText(BOX)).toHaveDisplayValue('Too ');
});

test('a typed letter redraws no other menu and no dish', async () => {
  await open([makeOrderedMenu(7, { id: 60 }), makeOrderedMenu(8, { id: 61 })], {
    [patchFace(60)]: face({ comment: 'C' }),
  });
  const drawBlock = jest.spyOn(blocks, 'useMealExperienceComponentState');
  const drawRow = jest.spyOn(rows, 'useQuickRateMenuItems');
  fireEvent.changeText(boxes()[0]!, 'C');
  await pass(1000);
  expect(new Set(drawBlock.mock.calls.map(([{ mealFeedback }]) => mealFeedback.meal))).toEqual(new Set([7]));
  expect(drawRow).not.toHaveBeenCalled();
});

describe('the list of dishes', () => {
  const listScreen = { itemListScreen: 'viewOptions', view: 'CP_ITEM_LIST_VIEW' };

  test('draws only its first rows, and a thumb redraws only its own', async () => {
    const items = Array.from({ length: 200 }, (_, menuItem) =>
      makeRatedDish({ menuItem, name: `Dish ${menuItem}` }),
    );
    await open([makeMenu(7, { items })], { [POST_THUMB]: { id: 3, is_positive: true } }, listScreen);
    expect(screen.getAllByText(/^Dish /).length).toBeLessThan(20);
    const drawRow = jest.spyOn(rows, 'useQuickRateMenuItems');
    fireEvent.press(button('Like Dish 2'));
    await pass(0);
    expect(new Set(drawRow.mock.calls.map(([{ item }]) => item.name))).toEqual(new Set(['Dish 2']));
  });

  test('is covered while "Like All" waits for an earlier save', async () => {
    const thumb = heldAnswer();
    await open([makeMenu(7)], { [POST_THUMB]: thumb.answer }, listScreen);
    fireEvent.press(button('Dislike Lentil Soup'));
    fireEvent.press(button('Like All'));
    await pass(300);
    expect(screen.UNSAFE_getByType(LoadingOverlay).props.isVisible).toBe(true);
    thumb.send({ id: 3, is_positive: false });
    await pass(300);
    expect(screen.UNSAFE_getByType(LoadingOverlay).props.isVisible).toBe(false);
  });

  test('likes a dish once in each of its menus, and reports a refusal', async () => {
    const { bodies, store } = await open([makeMenu(7), makeMenu(8)], {}, listScreen);
    fireEvent.press(button('Like All'));
    await pass(0);
    expect(bodies(LIKE_ALL)).toEqual([
      [
        { meal: 7, menu_item: 812 },
        { meal: 8, menu_item: 812 },
      ],
    ]);
    expect(selectAppErrors(store.getState())).toHaveLength(1);
  });
});
