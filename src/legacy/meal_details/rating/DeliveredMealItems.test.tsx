/*
 * Tests the rating of dishes from the press on a thumb to the request and back to the screen.
 * `show` renders the dishes and the comment sheet with a real store and navigator, and `serve`
 * answers the requests and records them in `sent`. Tests that rate a dish call `serve` before
 * `show`. The timers are fake, so delays and animations move on only when a test lets time pass.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { navigate, navigationRef } from '@/core/navigation/navigation';
import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { nervousThumb } from '@/ui/testing/nervousThumb';
import { changeOrderModal } from '../../state/pantrio/order/orderModalSlice';
import { makeLegacyStore } from '../../state/testing/makeLegacyStore';
import { makePantrioItem, makePantrioMeal, makePantrioOrderLine } from '../../state/testing/pantrioMakers';
import { DeliveredMealItems } from './DeliveredMealItems';
import { MenuItemCommentModal } from './MenuItemCommentModal';

/**
 * The meal request is refused, so no new meal comes from the server and the dishes stay the ones
 * that `show` put into the store.
 */
const LOAD = {
  'GET /api/v4/pantrio/meals/12?': refusal(500),
  'GET /api/v4/user_item_feedback?current_user=1&meal=12': [],
};
const CREATE = 'POST /api/v4/user_item_feedback';
/**
 * The 8 is the id of `disliked`. Once a creation is answered with that record, later saves change
 * it instead of creating another.
 */
const CHANGE = 'PATCH /api/v4/user_item_feedback/8';
const QUESTION = 'Want to tell us more?';
/**
 * The error in the dish's row. The sheet words its own failure differently, so a test can tell
 * which of the two is shown.
 */
const REFUSED = 'Something went wrong try again later';
const disliked = { id: 8, menu_item: 1, is_positive: false };

const teammate = { user: 1, name: 'Ana', score: 80, comment: '', reasons: [] };
/**
 * Rolls comes first here but is not ordered in `show`, so the order on the screen must differ from
 * the order of the items. The team's entries cover a thumb up, a thumb down and no thumb, and only
 * the first has a comment.
 */
const meal = makePantrioMeal({
  items: [
    makePantrioItem({
      id: 2,
      name: 'Rolls',
      priorFeedback: { isPositive: true, userFeedbackComment: 'Crisp' },
    }),
    makePantrioItem({ id: 1, name: 'Curry' }),
  ],
  teamFeedback: [
    { ...teammate, id: 1, isPositive: true, comment: 'Lovely' },
    { ...teammate, id: 2, isPositive: false },
    { ...teammate, id: 3, isPositive: null },
  ],
});

const Stack = createNativeStackNavigator();

/**
 * `doRatingsCount` stands for a meal that has ratings of its own. The second screen contains a
 * sheet too, which the last test needs.
 */
function show({ doRatingsCount = false } = {}) {
  const store = makeLegacyStore();
  // Rolls has a line with the quantity 0, which must count as not ordered.
  const inProgressOrder = [makePantrioOrderLine(), makePantrioOrderLine({ itemId: 2, quantity: 0 })];
  store.dispatch(changeOrderModal({ inProgressOrder, meal, mealId: meal.id }));
  render(
    <Provider store={store}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator>
          <Stack.Screen name="PantrioMealDetails">
            {() => (
              <>
                <DeliveredMealItems areThereMealItemRatingsForMeal={doRatingsCount} />
                <MenuItemCommentModal />
              </>
            )}
          </Stack.Screen>
          <Stack.Screen component={MenuItemCommentModal} name="MealDetails" />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
}

const button = (name: string) => screen.getByRole('button', { name });
const press = (name: string) => fireEvent.press(button(name));
/**
 * The pattern matches an empty value too, so this finds the sheet's field whatever it holds. It
 * throws if there is no field or more than one.
 */
const field = () => screen.getByDisplayValue(/.*/);
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

beforeEach(() => jest.useFakeTimers());

test('ordered dishes come first, and earlier ratings are shown until this meal has some', () => {
  show();
  // The texts come in the order of the tree. 'Team' is in the pattern so that the list would
  // differ if the team's feedback were shown too early.
  const texts = screen.getAllByText(/Items|Curry|Rolls|Team/).map(({ props }) => props.children as string);
  expect(texts).toEqual(['Items Ordered', 'Curry', 'Items Not Ordered', 'Rolls']);
  expect(button('Like Rolls')).toBeSelected();
  press('Edit comment on Rolls');
  expect(field()).toHaveDisplayValue('Crisp');
});

test("once this meal has ratings, the team's feedback is visible and earlier ratings aren't", () => {
  show({ doRatingsCount: true });
  expect(button('Like Rolls')).not.toBeSelected();
  // Of the 3 entries, 1 has a comment and 1 is positive. The entry with null counts as not happy,
  // which gives 3 - 1 = 2.
  expect(screen.getByText('3 ratings | 1 comments')).toBeOnTheScreen();
  expect(screen.getByLabelText('1 happy')).toBeOnTheScreen();
  expect(screen.getByLabelText('2 not happy')).toBeOnTheScreen();
});

test('a thumb down asks for a comment, which survives a refusal and is saved as typed', async () => {
  // Each change request takes the next answer: the first is refused, the second succeeds.
  const changes = [refusal(500), { ...disliked, user_feedback_comment: ' Cold ' }];
  const sent = serve({ ...LOAD, [CREATE]: disliked, [CHANGE]: () => changes.shift() });
  show();
  press('Dislike Curry');
  await pass(300);
  fireEvent.changeText(field(), '  ');
  // Spaces alone are no comment, yet the spaces around 'Cold' must reach the server.
  expect(button('Submit')).toBeDisabled();
  fireEvent.changeText(field(), ' Cold ');
  press('Submit');
  await screen.findByText('Something went wrong. please try again later');
  await pass(2000);

  expect(field()).toHaveDisplayValue(' Cold ');
  // The thumb is stored: only the comment was refused.
  expect(screen.queryByText(REFUSED, { includeHiddenElements: true })).not.toBeOnTheScreen();
  press('Submit');
  await screen.findByText('Thank you for the feedback!');
  await pass(2000);
  await waitFor(() => expect(button('Edit comment on Curry')).toBeOnTheScreen());
  await waitFor(() => expect(screen.queryByText('Thank you for the feedback!')).not.toBeOnTheScreen());
  // Loads have no body, so only the saves are left. The first creates the rating from the thumb.
  // The other two repeat the thumb with the comment, because it was a thumb down that opened the
  // sheet.
  expect(sent.filter(({ body }) => body).map(({ body }) => body)).toEqual([
    { menu_item: 1, scheduled_meal: 12, item_ordered: true, is_positive: false },
    { is_positive: false, user_feedback_comment: ' Cold ' },
    { is_positive: false, user_feedback_comment: ' Cold ' },
  ]);
});

test('a refused thumb down is saved together with its comment', async () => {
  const creations = [refusal(500), { ...disliked, user_feedback_comment: 'Cold' }];
  const sent = serve({ ...LOAD, [CREATE]: () => creations.shift() });
  show();
  press('Dislike Curry');
  await pass(300);
  // The open sheet covers the row, so its error is found only with hidden elements included.
  expect(screen.getByText(REFUSED, { includeHiddenElements: true })).toBeOnTheScreen();
  fireEvent.changeText(field(), 'Cold');
  press('Submit');
  await screen.findByText('Thank you for the feedback!');
  // The refused thumb left no record to change, so the comment goes out as a second creation that
  // contains the thumb.
  expect(sent.findLast(({ body }) => body)?.body).toMatchObject({
    is_positive: false,
    user_feedback_comment: 'Cold',
  });
  await pass(3000);
  expect(button('Dislike Curry')).toBeSelected();
  expect(screen.queryByText(REFUSED)).not.toBeOnTheScreen();
});

test('a first thumb shows at once, is not sent twice, and is undone with an error if it is refused', async () => {
  // The answer is held back, so both presses happen while the first request is still open.
  const created = heldAnswer();
  const sent = serve({ ...LOAD, [CREATE]: created.answer });
  show();
  press('Like Curry');
  press('Like Curry');
  expect(button('Like Curry')).toBeSelected();
  expect(screen.getByText(/^Rated: /)).toBeOnTheScreen();
  created.send(refusal(500));
  await waitFor(() => expect(button('Like Curry')).not.toBeSelected());
  expect(screen.getByText(REFUSED)).toBeOnTheScreen();
  expect(sent.filter(({ request }) => request === CREATE)).toHaveLength(1);
});

// The names are the sheet's own buttons, which can appear under the finger during a double tap.
// The sheet must stay open with its text, and the thumb must be the only save.
test.each(['Submit', 'Cancel', 'Close'])('a double tap on a thumb does not press %j', async (name) => {
  const sent = serve({ ...LOAD, [CREATE]: { ...disliked, menu_item: 2 } });
  show();
  const tap = nervousThumb();
  tap(() => press('Dislike Rolls'));
  tap(() => press(name));
  await pass(1000);
  expect(field()).toHaveDisplayValue('Crisp');
  expect(sent.filter(({ body }) => body)).toHaveLength(1);
});

test('a cancelled comment is gone at the next opening, and the sheet closes with its screen', async () => {
  serve({ ...LOAD, [CREATE]: disliked });
  show();
  press('Dislike Curry');
  await pass(300);
  fireEvent.changeText(field(), 'Cold');
  press('Cancel');
  await pass(300);
  // Nothing was saved, so the label is still 'Comment on' and not 'Edit comment on'.
  press('Comment on Curry');
  expect(field()).toHaveDisplayValue('');

  // The new screen has its own sheet, so this also shows that the open state doesn't move over to
  // it.
  act(() => navigate('MealDetails', { id: 1 }));
  await pass(300);
  expect(screen.queryByText(QUESTION, { includeHiddenElements: true })).not.toBeOnTheScreen();
});
