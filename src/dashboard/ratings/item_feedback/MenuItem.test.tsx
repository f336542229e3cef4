import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';

import { fetchRatingsForMeals } from '@/dashboard/data/quick_rate/ratingsLoading';
import {
  closeQuickRateModal,
  selectQuickRateModalMealRatings,
} from '@/dashboard/data/quick_rate/ratingsSlice';
import { GET_RATINGS } from '@/dashboard/data/testing/calendar';
import { selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import { selectDietaryModal } from '@/dashboard/state/overlays/dietaryModalSlice';
import { makeUser } from '@/dashboard/state/testing/makers';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { useV3Selector } from '@/dashboard/state/v3State';
import { PTItemListView } from '../quick_rate/dishes/PTItemListView';
import { getMenus } from '../testing/quickRate';
import { sendWaitingSaves } from '../waitingSaves';
import { MenuItem } from './MenuItem';

/** Called whenever a row is rendered, and only then. */
const mockDrawn = jest.fn();
jest.mock('./useQuickRateMenuItems', () => {
  const actual = jest.requireActual('./useQuickRateMenuItems');
  return {
    useQuickRateMenuItems: (row: { item: { name: string } }) => {
      mockDrawn(row.item.name);
      return actual.useQuickRateMenuItems(row);
    },
  };
});

const FEEDBACK = '/api/v5/dashboard/user_item_feedback';
const [POST, PATCH, DELETE] = [`POST ${FEEDBACK}`, `PATCH ${FEEDBACK}/60`, `DELETE ${FEEDBACK}/60`];
const POST_HEART = 'POST /api/v5/dashboard/user_favorites';
const GET_FEEDBACK = `GET ${FEEDBACK}?meal=7&menu_item=812`;
const disliked = { id: 60, is_positive: false, reasons: [] };
const liked = { id: 60, is_positive: true, reasons: [] };

jest.useFakeTimers();
const pass = (time = 0) => act(() => jest.advanceTimersByTimeAsync(time));

const Rows = () =>
  useV3Selector(selectQuickRateModalMealRatings).data.flatMap(({ items }) =>
    items.map((item) => <MenuItem item={item} key={item.name} />),
  );

interface Scene {
  answers?: Record<string, unknown>;
  dish?: object;
  menu?: object;
  view?: ReactElement;
  profile?: Parameters<typeof makeUser>[0];
}

async function open({ answers = {}, dish, menu, profile, view = <Rows /> }: Scene) {
  const items = [{ id: null, menu_item: 812, name: 'Soup', order_count: 1, scheduled_meal: 7, ...dish }];
  const given: Record<string, unknown> = {
    [GET_RATINGS]: [{ is_pantrio: true, items, meal: 7, ...menu }],
    ...answers,
  };
  const sent = serve(given);
  const store = makeStore({ user: makeUser(profile) });
  await store.dispatch(fetchRatingsForMeals({ mealIds: [7] }));
  sent.length = 0;
  render(<Provider store={store}>{view}</Provider>);
  return { answers: given, errors: () => selectAppErrors(store.getState()), sent, store };
}

const button = (name: string) => screen.getByRole('button', { name });
const box = () => screen.getByPlaceholderText('Tell us more about this item');
const press = (name: string) => fireEvent.press(button(name));
const identity = { item_ordered: true, menu_item: 812, scheduled_meal: 7 };

test.each([
  ['Like', {}, POST, { ...identity, id: null, is_positive: true }],
  ['Dislike', {}, POST, { ...identity, id: null, is_positive: false, reasons: [] }],
  [
    'Dislike',
    { order_count: 0 },
    POST,
    { ...identity, id: null, is_positive: false, item_ordered: false, reasons: [14] },
  ],
  [
    'Dislike',
    { ...liked, user_feedback_comment: 'Hot' },
    PATCH,
    { ...identity, ...disliked, user_feedback_comment: 'Hot' },
  ],
  ['Like', liked, DELETE, undefined],
])('%s on %j sends one request, also for a double tap', async (thumb, dish, request, body) => {
  const { sent } = await open({ dish });
  const tapped = button(`${thumb} Soup`);
  act(() => {
    fireEvent.press(tapped);
    fireEvent.press(tapped);
  });
  await pass();
  expect(sent).toEqual([{ body, request, token: expect.any(String) }]);
});

test('a thumb shows at once, and a refusal takes it back with one error', async () => {
  const { answer, send } = heldAnswer();
  const { errors } = await open({ answers: { [POST]: answer } });
  press('Like Soup');
  expect(button('Like Soup')).toBeSelected();
  send(refusal(500));
  await pass();
  expect(button('Like Soup')).not.toBeSelected();
  expect(errors()).toHaveLength(1);
});

test('without a dietary set-up a thumb only asks for it', async () => {
  const { sent, store } = await open({ profile: { hasCompletedDietarySetup: false } });
  press('Like Soup');
  await pass();
  expect([selectDietaryModal(store.getState()).isVisible, sent]).toEqual([true, []]);
});

test.each([
  ['an ordered dish', {}, {}, true],
  ['a dish that was not ordered', { order_count: 0 }, {}, false],
  ['a buffet', { order_count: 0 }, { is_pantrio: false }, true],
  ['a buffet that was not tried', { order_count: 0 }, { is_pantrio: false, uneaten_meal_id: 3 }, false],
])('reasons are asked for %s: %j %j %s', async (_, dish, menu, isAsked) => {
  await open({ dish: { ...disliked, ...dish }, menu });
  expect(screen.queryByText('Both') !== null).toBe(isAsked);
  expect(screen.queryByLabelText('Loading')).toBeNull();
});

test('typing holds the reason back, and both are saved together after the field is left', async () => {
  const { sent } = await open({ answers: { [PATCH]: disliked }, dish: disliked });
  press('Both');
  expect(button('Both')).toBeSelected();
  fireEvent.changeText(box(), 'Cold');
  await pass(5000);
  expect(sent).toEqual([]);
  fireEvent(box(), 'blur');
  await pass(2000);
  expect(sent.map(({ body }) => body)).toEqual([
    { ...identity, id: 60, reasons: [14, 15], user_feedback_comment: 'Cold' },
  ]);
});

test('what is typed while a reason is being saved stays, and is saved when the field is left', async () => {
  const { answer, send } = heldAnswer();
  const { sent } = await open({ answers: { [PATCH]: answer }, dish: disliked });
  press('Both');
  await pass(2000);
  fireEvent.changeText(box(), 'Cold');
  send({ ...disliked, reasons: [14, 15] });
  await pass();
  expect(box()).toHaveDisplayValue('Cold');
  fireEvent(box(), 'blur');
  await pass(2000);
  expect(sent.map(({ body }) => body)).toMatchObject([
    { reasons: [14, 15], user_feedback_comment: null },
    { reasons: [14, 15], user_feedback_comment: 'Cold' },
  ]);
});

test.each([
  ['is left', () => fireEvent(box(), 'blur')],
  ['goes away', () => screen.unmount()],
])('a reason that was held back is saved when the unchanged field %s', async (_, leave) => {
  const { sent } = await open({ answers: { [PATCH]: disliked }, dish: disliked });
  press('Food quality issue');
  fireEvent.changeText(box(), 'C');
  fireEvent.changeText(box(), '');
  leave();
  await pass(2000);
  expect(sent).toMatchObject([{ body: { reasons: [15], user_feedback_comment: null } }]);
});

test('a refusal takes the reason back and keeps the text, which is sent again when the field is next left', async () => {
  const { answers, errors, sent } = await open({ answers: { [PATCH]: refusal(500) }, dish: disliked });
  press('Both');
  fireEvent.changeText(box(), 'Cold');
  fireEvent(box(), 'blur');
  await pass(2000);
  expect(button('Both')).not.toBeSelected();
  expect(box()).toHaveDisplayValue('Cold');

  answers[PATCH] = { ...disliked, user_feedback_comment: 'Cold' };
  fireEvent(box(), 'blur');
  await pass(2000);
  expect(sent[1]?.body).toMatchObject({ reasons: [], user_feedback_comment: 'Cold' });
  expect(errors()).toHaveLength(1);
});

test('a comment is not saved to a rating that is being removed, however long that takes', async () => {
  const { answer, send } = heldAnswer();
  const { sent } = await open({ answers: { [DELETE]: answer }, dish: disliked });
  fireEvent.changeText(box(), 'Cold');
  press('Dislike Soup');
  await pass(5000);
  send({});
  await pass(5000);
  expect(sent.map(({ request }) => request)).toEqual([DELETE]);
});

test('a comment that is refused as the drawer closes is sent once more, and no further', async () => {
  const { errors, sent, store } = await open({ answers: { [PATCH]: refusal(500) }, dish: liked });
  press('Add Comment on Soup');
  fireEvent.changeText(box(), 'Lovely');
  await act(sendWaitingSaves);
  act(() => void store.dispatch(closeQuickRateModal()));
  await pass(5000);
  const save = { body: { user_feedback_comment: 'Lovely' }, request: PATCH };
  expect(sent).toMatchObject([save, save]);
  expect(errors()).toHaveLength(2);
});

test.each([
  [
    'is saved',
    { [GET_FEEDBACK]: [{ item_favorite_id: 33 }], [POST_HEART]: { id: 33 } },
    'Remove Soup from favorites',
    0,
  ],
  [
    'is saved, but whose feedback fails to load,',
    { [GET_FEEDBACK]: refusal(500), [POST_HEART]: { id: 33 } },
    'Remove Soup from favorites',
    0,
  ],
  ['is refused', { [POST_HEART]: refusal(500) }, 'Add Soup to favorites', 1],
])('a heart that %s', async (_, answers, label, errorCount) => {
  const { errors } = await open({ answers });
  press('Add Soup to favorites');
  await pass();
  expect(button(label)).toBeVisible();
  expect(errors()).toHaveLength(errorCount);
});

test('a dish of two menus has one heart, which a dislike in either removes', async () => {
  const menus = [7, 8].map((meal) => ({
    items: [{ menu_item: 812, name: `Soup ${meal}`, scheduled_meal: meal }],
    meal,
  }));
  const answers = { [GET_FEEDBACK]: [], [getMenus(7, 8)]: menus, [POST]: disliked, [POST_HEART]: { id: 33 } };
  const { store } = await open({ answers });
  await act(() => store.dispatch(fetchRatingsForMeals({ mealIds: [7, 8] })));
  press('Add Soup 7 to favorites');
  await pass();
  expect(button('Remove Soup 8 from favorites')).toBeVisible();
  press('Dislike Soup 8');
  await pass();
  expect(button('Add Soup 7 to favorites')).toBeVisible();
});

test('of 200 dishes only the first are drawn, and a thumb redraws its own row', async () => {
  const items = Array.from({ length: 200 }, (_, id) => ({
    menu_item: id,
    name: `Dish ${id}`,
    scheduled_meal: 7,
  }));
  const drawnRows = () => new Set(mockDrawn.mock.calls.flat());
  await open({ answers: { [POST]: disliked }, menu: { items }, view: <PTItemListView /> });
  await pass(1000);
  expect(drawnRows().size).toBeLessThan(20);

  mockDrawn.mockClear();
  press('Dislike Dish 2');
  await pass();
  expect(drawnRows()).toEqual(new Set(['Dish 2']));
});

test('"Like All" saves a waiting comment first, and is sent once', async () => {
  const LIKE_ALL = `${POST}/like_multiple_items`;
  const answers = { [LIKE_ALL]: [{ ...identity, ...liked }], [PATCH]: disliked };
  const { sent } = await open({ answers, dish: { ...disliked, order_count: 0 }, view: <PTItemListView /> });
  fireEvent.changeText(box(), 'Cold');
  fireEvent(box(), 'blur');
  press('Like All');
  press('Like All');
  await pass(5000);
  expect(sent).toMatchObject([
    { body: { user_feedback_comment: 'Cold' }, request: PATCH },
    { request: LIKE_ALL },
  ]);
  expect(button('Like Soup')).toBeSelected();
});
