import { act, fireEvent, screen, within } from '@testing-library/react-native';

import { navigationRef } from '@/core/navigation/navigation';
import { deleteUserOrder } from '@/dashboard/data/ordering/orderSavingApi';
import { openQuickRateModal, selectQuickRateModalState } from '@/dashboard/data/quick_rate/ratingsSlice';
import {
  mealDetailsExperiences,
  saveMealExperience,
} from '@/dashboard/ratings/meal_experience/mealExperienceSaving';
import {
  getMenus,
  makeMenu,
  makeOrderedMenu,
  makeRatedDish,
  makeRatingService,
  patchFace,
  POST_FACE,
} from '@/dashboard/ratings/testing/quickRate';
import { session } from '@/dashboard/state/testing/makers';
import { heldAnswer, refusal } from '@/dashboard/state/testing/server';
import { GET_UPCOMING, getPast, goBack, press, settle, showOrders } from '../testing/showOrders';

// Every card calls this hook whenever it is drawn.
const mockDrawn = jest.fn();
jest.mock('../useGotoMealDetailsPage', () => {
  const { useGotoMealDetailsPage } = jest.requireActual('../useGotoMealDetailsPage');
  return { useGotoMealDetailsPage: () => (mockDrawn(), useGotoMealDetailsPage()) };
});

const GET_MAY = getPast('2024-05', 31);
const saved = (isPositive: boolean | null) => ({ id: 60, is_positive: isPositive, meal: 1 });

async function showPast(meals: object[], answers: Record<string, unknown> = {}) {
  const page = await showOrders({ [GET_MAY]: meals, [GET_UPCOMING]: [], ...answers }, 'past');
  return { ...page, drawer: () => selectQuickRateModalState(page.store.getState()) };
}

const faceOf = (card: number, name: string) =>
  within(screen.getAllByTestId('past-meal', { includeHiddenElements: true })[card]!).getByLabelText(
    `${name} face`,
    { includeHiddenElements: true },
  );

async function tap(name: string, card = 0) {
  fireEvent.press(faceOf(card, name));
  await settle();
}

test('a day counts its services, and has a summary only with an order; a card leads to its meal', async () => {
  const dishes = [
    makeRatedDish({ name: 'Stew', orderCount: 2 }),
    makeRatedDish({ menuItem: 9, name: 'Bread' }),
  ];
  const lateDinner = { mealTime: '2024-05-04T02:30:00Z', mealType: 'Dinner' };
  await showPast([
    makeOrderedMenu(1, { items: dishes }),
    makeMenu(2, { items: dishes }),
    makeMenu(3, lateDinner),
  ]);
  expect(screen.getAllByText('1 Item')).toHaveLength(2);
  expect(screen.getByText('2x Stew')).toBeOnTheScreen();
  expect(screen.queryByText(/Bread/)).not.toBeOnTheScreen();
  expect(screen.getByText('2 Items')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: /^Order Summary/ })).toHaveAccessibleName(/Monday, 05\/06/);

  await press(/Partner 3/);
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ date: '2024-05-03', time: '19:30:00' });
});

async function choose(month: string, shown = 'May 2024') {
  await press(shown);
  fireEvent.press(screen.getAllByRole('button', { name: month }).at(-1)!);
  await settle();
}

test('another month loads, the same one doesn’t, and a failed one can be asked for again', async () => {
  const GET_APRIL = getPast('2024-04', 30);
  const { answers, requests } = await showPast([makeMenu(1)]);
  await choose('May 2024');
  expect(requests(GET_MAY)).toHaveLength(1);
  await choose('April 2024');
  answers[GET_APRIL] = [makeMenu(2, { mealTime: '2024-04-02T19:00:00Z' })];
  await press('Refresh');
  expect(screen.getByText('Week of April 1st')).toBeOnTheScreen();
});

test('the picker offers the month that has begun since', async () => {
  await showPast([]);
  jest.setSystemTime(new Date(2024, 5, 1, 9));
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  await press('May 2024');
  expect(screen.getByRole('button', { name: 'June 2024' })).toBeOnTheScreen();
});

test('quick faces make one rating with the last of them, and then the drawer opens', async () => {
  const [first, second] = [heldAnswer(), heldAnswer()];
  const { drawer, requests } = await showPast([makeMenu(1)], {
    [POST_FACE]: first.answer,
    [patchFace(60)]: second.answer,
  });
  await tap('Happy');
  await tap('Sad');
  await tap('Neutral');
  first.send(saved(true));
  await settle();
  expect(faceOf(0, 'Neutral')).toBeSelected();
  expect(drawer().isOpen).toBe(false);

  second.send(saved(null));
  await settle();
  expect(requests(POST_FACE).map(({ body }) => body)).toEqual([{ is_positive: true, meal: 1 }]);
  expect(requests(patchFace(60)).map(({ body }) => body)).toEqual([{ is_positive: null }]);
  expect(faceOf(0, 'Neutral')).toBeSelected();
  expect(drawer()).toMatchObject({ isOpen: true, mealId: 1, openedDate: '2024-05-06', view: 'RF_CP_VIEW' });
});

test('a first face from Meal Details is changed, not given again, while another save delays the reload', async () => {
  const [face, order] = [heldAnswer(), heldAnswer()];
  const { requests, store } = await showPast([makeMenu(1)], {
    [POST_FACE]: face.answer,
    [patchFace(60)]: saved(true),
    'DELETE /api/v5/dashboard/orders/5': order.answer,
  });
  await press(/Partner 1/);
  act(
    () => void store.dispatch(saveMealExperience(mealDetailsExperiences, makeMenu(1), { isPositive: false })),
  );
  void deleteUserOrder({ cookies: session, orderId: 5 });
  await goBack();
  face.send(saved(false));
  await settle();
  await tap('Happy');
  order.send({});
  await settle();
  expect([requests(POST_FACE).length, requests(patchFace(60)).length]).toEqual([1, 1]);
});

test.each([
  ['Happy', { is_positive: true, reasons: [5] }],
  ['Neutral', { is_positive: null }],
])('%s after sad keeps only the reasons that this face offers', async (face, body) => {
  const lateAndCold = makeMenu(1, { id: 60, isPositive: false, reasons: [2, 5] });
  const { requests } = await showPast([lateAndCold], { [patchFace(60)]: saved(body.is_positive) });
  await tap(face);
  expect(requests(patchFace(60)).map((request) => request.body)).toEqual([body]);
});

test('a refused face goes back to the stored one, which isn’t saved again, and only its card is redrawn', async () => {
  const meals = [makeMenu(1, { id: 60, isPositive: true }), makeMenu(2), makeMenu(3)];
  const { answers, countErrors, drawer, requests } = await showPast(meals, { [patchFace(60)]: refusal(500) });
  await tap('Sad');
  expect(faceOf(0, 'Happy')).toBeSelected();
  expect([countErrors(), drawer().isOpen]).toEqual([1, false]);
  await tap('Happy');
  expect(requests(patchFace(60))).toHaveLength(1);

  answers[patchFace(60)] = saved(false);
  mockDrawn.mockClear();
  await tap('Sad');
  expect(faceOf(0, 'Sad')).toBeSelected();
  expect(mockDrawn).toHaveBeenCalledTimes(1);
});

test.each([
  ['another sub-tab', () => press('Upcoming', 'tab')],
  ['the meal’s details', () => press(/Partner 1/)],
])('no drawer opens over %s when a face is saved late', async (_, leave) => {
  const { answer, send } = heldAnswer();
  const { drawer } = await showPast([makeMenu(1)], { [POST_FACE]: answer });
  await tap('Happy');
  await leave();
  send(saved(true));
  await settle();
  expect(drawer().isOpen).toBe(false);
});

test("a rating that a drawer has loaded by itself appears on the meal's card", async () => {
  const rated = makeMenu(1, { id: 60, isPositive: true });
  const { store } = await showPast([makeMenu(1)], { [getMenus(1)]: [rated] });
  act(
    () =>
      void store.dispatch(
        openQuickRateModal({ mealId: 1, mealService: makeRatingService([rated]), view: 'RF_CP_VIEW' }),
      ),
  );
  await settle();
  await press('Close');
  expect(faceOf(0, 'Happy')).toBeSelected();
});
