/*
 * Plays the rating step against a fake server with presses and simulated drags, and checks the
 * card on top, the requests sent and the events tracked. The timers are fake, so a card moves on
 * only when a test lets time pass.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';

import { heldAnswer, refusal, serve } from '@/dashboard/state/testing/server';
import { HEADINGS } from '../step/surveySteps';
import {
  button,
  pass,
  press,
  SAVE_RATINGS,
  SAVE_SURVEY,
  showStep,
  SURVEY,
  wireDishes,
} from '../testing/showStep';
import { MealItemSwipper } from './MealItemSwipper';

const DISHES = wireDishes('Curry', 'Ramen', 'Tacos', 'Poke');

beforeEach(() => jest.useFakeTimers());

/** Each opening of the step and each "Refresh" gets the next answer. */
async function showDeck(...answers: unknown[]) {
  const sent = serve({
    'GET /cateringsurvey/filtered_items/': () => answers.shift(),
    [SAVE_RATINGS]: {},
    [SAVE_SURVEY]: SURVEY,
  });
  // Finds the first request of that name, so a second save in the same test would go unseen.
  const bodyOf = (name: string) => sent.find(({ request }) => request === name)?.body;
  return { bodyOf, ...(await showStep(MealItemSwipper, HEADINGS.filteredItem)) };
}

/** The window is 750 wide. */
async function drag(translationX: number, velocityX = 0, state: State = State.END) {
  // The last event carries the distance and speed that decide whether the card leaves.
  fireGestureHandler(getByGestureTestId('deck'), [
    { state: State.BEGAN },
    { state: State.ACTIVE },
    { translationX },
    { state, translationX, velocityX },
  ]);
  await pass();
}

it('rates with swipes and with buttons, takes a swipe back, and posts the remaining ratings', async () => {
  const { bodyOf, nextStep, track } = await showDeck(DISHES);
  // Of the four cards only three are mounted. Two of them are covered and hidden from screen
  // readers, so the query must include hidden elements.
  expect(screen.getAllByText(/meals$/, { includeHiddenElements: true })).toHaveLength(3);

  await press('Like Curry');
  await drag(-300);
  await drag(300);
  // Takes back the like for Tacos, which puts the third card on top again.
  await press('Undo');
  expect(screen.getByText('3 of 4 meals')).toBeOnTheScreen();
  await press('Dislike Tacos');
  await press('Done');

  // Tacos appears once, with the rating given after the undo, and Poke is missing as it was never
  // rated. A dislike has the same multiplier from a swipe as from a button.
  expect(bodyOf(SAVE_RATINGS)).toMatchObject([
    { menu_item: 1, is_positive: true, feedback_multiplier: 2, user_survey: SURVEY.id },
    { menu_item: 2, is_positive: false, feedback_multiplier: 1 },
    { menu_item: 3, is_positive: false, feedback_multiplier: 1 },
  ]);
  expect(bodyOf(SAVE_SURVEY)).toMatchObject({ saved_data: { meta: { currentStep: 6 } }, status: 'pending' });
  expect(nextStep).toHaveBeenCalledTimes(1);
  // The event names tell buttons from swipes, though both rate a dish, and the undo is tracked as
  // well.
  expect(track.mock.calls).toEqual(
    ['thumbs_up', 'swipped_left', 'swipped_right', 'undo_tapped', 'thumbs_down'].map((event) => [
      `menu_item_${event}`,
      expect.objectContaining({ userId: 501 }),
    ]),
  );
});

// In the last column 1 means that the card came back, and 2 that it left. A distance of 100 needs
// speed to count, 15 is too short at 3000, and 250 is undone by a throw in the opposite direction.
it.each([
  ['a short drag', 100, 0, State.END, 1],
  ['a short flick', 100, 1500, State.END, 2],
  ['a twitch', 15, 3000, State.END, 1],
  ['a long drag that is thrown back', 250, -1500, State.END, 1],
  ['a long drag that the system cancels', 300, 0, State.CANCELLED, 1],
])('after %s (%i at %i a second) the right card is on top', async (_, distance, speed, state, place) => {
  await showDeck(DISHES);
  await drag(distance, speed, state);
  expect(screen.getByText(`${place} of 4 meals`)).toBeOnTheScreen();
});

it('takes no tap and no drag while a card is leaving', async () => {
  const { nextStep, track } = await showDeck(DISHES);
  await press('Like Curry');

  fireEvent.press(button('Like Ramen'));
  // Stops partway through the second card's departure. The presses and the drag that follow must
  // neither rate, undo nor finish.
  await pass(150);
  for (const name of ['Dislike Ramen', 'Undo', 'Done']) fireEvent.press(button(name));
  await drag(-300);

  expect(screen.getByText('3 of 4 meals')).toBeOnTheScreen();
  expect(track.mock.calls.map(([event]) => event)).toEqual(['menu_item_thumbs_up', 'menu_item_thumbs_up']);
  expect(nextStep).not.toHaveBeenCalled();
});

it('has "Done" and "Undo" only with a rating, and no "Undo" after the last card', async () => {
  await showDeck(wireDishes('Curry', 'Ramen'));
  await drag(300);
  // Removes the only rating, so both buttons are disabled again.
  await press('Undo');
  expect(button('Done')).toBeDisabled();
  expect(button('Undo')).toBeDisabled();

  await drag(300);
  await drag(300);
  expect(screen.getByText('All items rated!')).toBeOnTheScreen();
  expect(screen.queryByText('Undo')).toBeNull();
  expect(button('Done')).toBeEnabled();
});

it('lets the user go on from an empty deck', async () => {
  // No rating is possible here, so the rule that "Done" needs one must not apply.
  await showDeck([]);
  expect(screen.getByText('All items rated!')).toBeOnTheScreen();
  expect(button('Done')).toBeEnabled();
});

it("neither shows the last visit's cards nor posts its ratings, and recovers from a failed load", async () => {
  // Held back so that the reopened step can be examined while it loads. The third answer is for
  // "Refresh".
  const second = heldAnswer();
  const { bodyOf, reopen } = await showDeck(DISHES, second.answer, DISHES);
  await drag(300);

  await reopen();
  expect(screen.getByLabelText('Loading')).toBeOnTheScreen();
  expect(screen.queryByText(/meals$/)).toBeNull();

  second.send(refusal(500));
  await pass();
  await press('Done');
  // The like from the first visit is gone, and the step can be finished although its dishes failed
  // to load.
  expect(bodyOf(SAVE_RATINGS)).toEqual([]);

  await press('Refresh');
  expect(screen.getByText('1 of 4 meals')).toBeOnTheScreen();
});
