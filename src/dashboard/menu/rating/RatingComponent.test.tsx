import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Provider } from 'react-redux';

import { PAGE_NAME } from '@/core/navigation/navigation';
import { useSelectedPageMealServices } from '@/dashboard/common/usePageContext';
import { updateSubsidyRemainingAmount } from '@/dashboard/data/calendar/calendarActions';
import { fetchRatingsForCalendarPage } from '@/dashboard/data/calendar/calendarLoading';
import { addItemFeedback, likeMultipleItemsOnRating } from '@/dashboard/data/quick_rate/ratingsSaving';
import { openQuickRateModal, selectQuickRateModalState } from '@/dashboard/data/quick_rate/ratingsSlice';
import { DATE, GET_RATINGS } from '@/dashboard/data/testing/calendar';
import { GET_SERVICE } from '@/dashboard/data/testing/mealDetails';
import { selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import { selectDietaryModal } from '@/dashboard/state/overlays/dietaryModalSlice';
import type { MenuItem } from '@/dashboard/state/records';
import { makeDish, makeOrder } from '@/dashboard/state/testing/dishes';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import type { V3Dispatch } from '@/dashboard/state/v3State';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { MenuItemCard } from '../card/MenuItemCard';
import { makePages, makeService } from '../testing/pages';

/** Called whenever a card's thumbs are rendered, and only then. */
const mockDrawn = jest.fn();
jest.mock('./useMenuItemRatingState', () => {
  const actual = jest.requireActual('./useMenuItemRatingState');
  return {
    useMenuItemRatingState: (card: { item: { name: string } }) => {
      mockDrawn(card.item.name);
      return actual.useMenuItemRatingState(card);
    },
  };
});

const FEEDBACK = '/api/v5/dashboard/user_item_feedback';
const [POST, PATCH, DELETE] = [`POST ${FEEDBACK}`, `PATCH ${FEEDBACK}/60`, `DELETE ${FEEDBACK}/60`];
const QUESTION = 'What didn’t go so well?';
const savedLike = { id: 60, is_positive: true, reasons: [] };
const savedDislike = { ...savedLike, is_positive: false };
const like = { id: 60, isPositive: true };
const dislike = { id: 60, isPositive: false };
const identity = { item_ordered: true, menu_item: 812, scheduled_meal: 7 };

jest.useFakeTimers();
const pass = (time = 0) => act(() => jest.advanceTimersByTimeAsync(time));

const eaten = (fields: Partial<MenuItem>) => makeDish({ isDelivered: true, name: 'Soup', ...fields });

const Cards = () =>
  useSelectedPageMealServices()
    .flatMap(({ items }) => Object.values(items).flat())
    .map((item) => <MenuItemCard isPantrio item={item} key={`${item.mealId} ${item.id}`} />);

interface Scene {
  answers?: Record<string, unknown>;
  feedback?: MenuItem['userItemFeedback'];
  isFocused?: () => boolean;
  /** Shows the thumbs in the dish's details, which a tap on the card opens. */
  isInOverlay?: boolean;
  /** The menu has no face yet. */
  isUnrated?: boolean;
  pageName?: string;
  profile?: { hasCompletedDietarySetup: boolean };
}

async function open({
  answers,
  feedback,
  isFocused = () => true,
  isInOverlay = false,
  isUnrated,
  pageName = PAGE_NAME.calendar,
  profile,
}: Scene) {
  const menu = { has_any_orders: true, id: isUnrated ? null : 5, is_pantrio: true, items: [], meal: 7 };
  const given: Record<string, unknown> = { [GET_RATINGS]: [menu], ...answers };
  const sent = serve(given);
  const items = [
    eaten({ id: 813, mealId: 8, menuItemId: 813, name: 'Pie' }),
    eaten({ userItemFeedback: feedback }),
  ];
  const store = makePages({
    orders: [makeOrder(1)],
    profile,
    service: makeService({ items, mealIds: [8, 7] }),
  });
  await store.dispatch(fetchRatingsForCalendarPage({ date: DATE, mealIds: [7] }));
  const navigation = { isFocused } as ComponentProps<typeof NavigationContext>['value'];
  render(
    <Provider store={store}>
      <NavigationContext value={navigation}>
        <NavigationRouteContext value={{ key: 'page', name: pageName }}>
          {isInOverlay ? (
            <BottomDrawer isVisible>
              <Cards />
            </BottomDrawer>
          ) : (
            <Cards />
          )}
        </NavigationRouteContext>
      </NavigationContext>
    </Provider>,
  );
  sent.length = 0;
  mockDrawn.mockClear();
  return { answers: given, quickRate: () => selectQuickRateModalState(store.getState()), sent, store };
}

const button = (name: string | RegExp) => screen.getByRole('button', { name });
const box = () => screen.getByPlaceholderText('Tell us more about this item');
const press = (name: string | RegExp) => fireEvent.press(button(name));

test.each([
  ['Like', undefined, POST, { ...identity, is_positive: true }],
  ['Like', dislike, PATCH, { ...identity, is_positive: true, user_feedback_comment: null }],
  ['Like', like, DELETE, undefined],
  ['Dislike', dislike, DELETE, undefined],
])(
  '%s on %j sends one request and opens nothing, also for a double tap',
  async (thumb, feedback, request, body) => {
    const { quickRate, sent } = await open({ answers: { [request]: savedLike }, feedback });
    const tapped = button(`${thumb} Soup`);
    act(() => {
      fireEvent.press(tapped);
      fireEvent.press(tapped);
    });
    await pass();
    expect(sent).toEqual([{ body, request, token: expect.any(String) }]);
    expect([screen.queryByText('Done'), quickRate().isOpen]).toEqual([null, false]);
  },
);

test.each([
  ['on the page', false],
  ["in its dish's details", true],
])('a saved thumb %s leads into the rest of its meal service, its own menu first', async (_, isInOverlay) => {
  const { answer, send } = heldAnswer();
  const { quickRate } = await open({ answers: { [POST]: answer }, isInOverlay, isUnrated: true });
  press('Dislike Soup');
  await pass();
  expect([screen.queryByText(QUESTION), quickRate().isOpen]).toEqual([null, false]);
  send(savedDislike);
  await pass();
  expect(quickRate()).toMatchObject({
    isOpen: true,
    mealId: 7,
    mealService: { date: DATE, locationId: 12, mealIds: [7, 8], productType: 'pantrio' },
    ratedItem: { isLiked: false, name: 'Soup', vendorName: 'Green Fork' },
  });
});

test.each(['left', 'covered by a drawer'])(
  'a thumb whose screen was %s during its save leads on to nothing',
  async (change) => {
    const isFocused = jest.fn(() => true);
    const { quickRate } = await open({ answers: { [POST]: savedLike }, isFocused, isUnrated: true });
    const thumb = button('Like Soup');
    fireEvent.press(thumb);
    if (change === 'left') isFocused.mockReturnValue(false);
    else render(<BottomDrawer isVisible />);
    await pass();
    expect(thumb).toBeSelected();
    expect(quickRate().isOpen).toBe(false);
  },
);

test('a late answer does not wipe a rating in progress', async () => {
  const { quickRate, store } = await open({ answers: { [POST]: savedLike }, isUnrated: true });
  press('Like Soup');
  act(() => void store.dispatch(openQuickRateModal({ mealService: { mealIds: [9] }, view: 'CP_LIST_VIEW' })));
  await pass();
  expect(quickRate().mealService.mealIds).toEqual([9]);
});

test.each([
  ['new thumb', { answers: { [POST]: refusal(500) } }, false],
  ['thumb that would lead on', { answers: { [POST]: refusal(500) }, isUnrated: true }, false],
  ['change', { answers: { [PATCH]: refusal(500) }, feedback: like }, false],
  ['removal', { answers: { [DELETE]: refusal(500) }, feedback: dislike }, true],
])('a refused %s is taken back with one error, and no drawer stays', async (_, scene, isDisliked) => {
  const { quickRate, store } = await open(scene);
  press('Dislike Soup');
  await pass();
  await pass(500);
  expect(screen.getByRole('button', { name: 'Dislike Soup', selected: isDisliked })).toBeVisible();
  expect([screen.queryByText('Done'), quickRate().isOpen]).toEqual([null, false]);
  expect(selectAppErrors(store.getState())).toHaveLength(1);
});

test.each([
  ['Dislike Soup', undefined],
  ['Add a comment on Soup', dislike],
])('without a dietary set-up "%s" only asks for it', async (name, feedback) => {
  const { sent, store } = await open({ feedback, profile: { hasCompletedDietarySetup: false } });
  press(name);
  await pass();
  expect([selectDietaryModal(store.getState()).isVisible, screen.queryByText(QUESTION), sent]).toEqual([
    true,
    null,
    [],
  ]);
});

test('a dislike with nothing else to rate asks for reasons, re-renders only its card, and saves them after a change of day', async () => {
  const { sent, store } = await open({ answers: { [PATCH]: savedDislike, [POST]: savedDislike } });
  press('Dislike Soup');
  expect(screen.getByText(QUESTION)).toBeOnTheScreen();
  await pass();
  press('Both');
  press('Food quality issue');
  fireEvent.changeText(box(), 'Cold');
  expect(new Set(mockDrawn.mock.calls.flat())).toEqual(new Set(['Soup']));

  act(() => void store.dispatch(updateSubsidyRemainingAmount([])));
  await pass(1000);
  expect(sent.slice(1)).toMatchObject([
    {
      body: { ...identity, id: 60, is_positive: false, reasons: [15], user_feedback_comment: 'Cold' },
      request: PATCH,
    },
  ]);
});

test('a thumb cancels the waiting reason, which would put the old thumb back', async () => {
  const { sent } = await open({ answers: { [PATCH]: savedLike }, feedback: dislike });
  press('Add a comment on Soup');
  press('Both');
  press('Done');
  await pass(300);
  press('Like Soup');
  await pass(5000);
  expect(sent).toMatchObject([{ body: { is_positive: true } }]);
});

test('a refused comment is back in the box when the drawer opens again', async () => {
  const { answers, sent } = await open({ answers: { [PATCH]: refusal(500) }, feedback: like });
  const closeAndWait = async () => {
    press('Done');
    await pass(300);
    await pass(1000);
  };
  press('Add a comment on Soup');
  fireEvent.changeText(box(), 'Lovely');
  await closeAndWait();

  answers[PATCH] = { ...savedLike, user_feedback_comment: 'Lovely' };
  press('Add a comment on Soup');
  expect(box()).toHaveDisplayValue('Lovely');
  await closeAndWait();
  expect(sent).toHaveLength(2);
  expect(button('Edit your comment on Soup')).toBeVisible();
});

const likedDish = { ...savedLike, menu_item: 812, scheduled_meal: 7 };
const giveThumb = (dispatch: V3Dispatch) =>
  dispatch(addItemFeedback({ mealId: 7, menuItem: 812, payload: { isPositive: true } }));
const likeAll = (dispatch: V3Dispatch) =>
  dispatch(likeMultipleItemsOnRating({ mealIds: [7], payload: [{ meal: 7, menuItem: 812 }] }));

test.each<[string, string, (dispatch: V3Dispatch) => Promise<unknown>, string, unknown]>([
  ['a thumb', PAGE_NAME.calendar, giveThumb, POST, likedDish],
  ['a thumb', PAGE_NAME.mealDetails, giveThumb, POST, likedDish],
  ['"Like All"', PAGE_NAME.calendar, likeAll, `${POST}/like_multiple_items`, [likedDish]],
  ['"Like All"', PAGE_NAME.mealDetails, likeAll, `${POST}/like_multiple_items`, [likedDish]],
])(
  'during %s of the drawer the card on %s takes no second thumb, and afterwards changes the first',
  async (_, pageName, save, request, saved) => {
    const { answer, send } = heldAnswer();
    const { sent, store } = await open({ answers: { [request]: answer }, pageName });
    act(() => void save(store.dispatch));
    press('Dislike Soup');
    await pass();
    expect(sent).toHaveLength(1);

    send(saved);
    await pass();
    expect(button('Like Soup')).toBeSelected();
    press('Dislike Soup');
    await pass();
    expect(sent.at(-1)?.request).toBe(PATCH);
  },
);

test('a dislike that replaces a like asks with an empty box', async () => {
  await open({ answers: { [PATCH]: savedDislike }, feedback: { ...like, userFeedbackComment: 'Lovely' } });
  press('Dislike Soup');
  await pass();
  expect(box()).toHaveDisplayValue('');
});

test('the meal details page reloads once after a run of ratings', async () => {
  const { sent } = await open({ answers: { [POST]: savedLike }, pageName: PAGE_NAME.mealDetails });
  press('Like Soup');
  await pass(1000);
  press('Like Pie');
  await pass(1499);
  expect(sent).toHaveLength(2);
  await pass(1);
  expect(sent.map(({ request }) => request)).toEqual([POST, POST, GET_SERVICE]);
});
