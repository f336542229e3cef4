import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { updateSubsidyRemainingAmount } from '@/dashboard/data/meal_details/mealDetailsSlice';
import { GET_SERVICE, startMealDetails } from '@/dashboard/data/testing/mealDetails';
import { wireLocationEntry, wireMeal, wireService } from '@/dashboard/data/testing/wire';
import type { MenuItem } from '@/dashboard/state/records';
import { heldAnswer, refusal } from '@/dashboard/state/testing/server';
import { markOutdated } from '@/platform/absence';
import { PageDrawer } from '@/ui/overlays/PageDrawer';
import { randomHexColorCode } from './NameBubble';
import { TeamFeedbackRatings } from './TeamFeedbackRatings';

const GET_TEAM = 'GET /api/v5/dashboard/ratings/get_team_comments_and_ratings?meal_ids=7,8';

const entry = (username: string | null, meal_id: number, menu_item_name: string | null, rest = {}) => ({
  username,
  meal_id,
  menu_item_name,
  is_positive: true,
  updated_at: '2024-05-06T20:00:00Z',
  vendor_name: 'Green Fork',
  ...rest,
});
const entries = [
  entry('Mary Ann Lee', 7, 'Pad Thai', { rating_count: 14, savorix: 70 }),
  entry('Tom Leeds', 8, null, { rating_count: 10, savorix: 71 }),
  entry('Ines Duarte', 8, 'Dal'),
];
const service = wireService({
  meal_service_savorix: 88,
  meals: [wireMeal(), wireMeal({ id: 8, vendor: { id: 5, name: 'Blue Spoon' } })],
  unique_item_rating_count: 4,
});

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

async function show(answer: unknown = entries) {
  jest.useRealTimers();
  const page = await startMealDetails({ [GET_SERVICE]: [wireLocationEntry(service)], [GET_TEAM]: answer });
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  render(
    <Provider store={page.store}>
      <TeamFeedbackRatings />
    </Provider>,
  );
  await pass(100);
  return { ...page, loads: () => page.sent.filter(({ request }) => request === GET_TEAM).length };
}

async function openDrawer() {
  fireEvent.press(screen.getByText('View All Reviews'));
  await pass(400);
}

test("loads at once, and once more when the user's thumbs and hearts have stopped changing", async () => {
  const { details, loads, store } = await show();
  /** Changes each dish, as a rating does. */
  const replace = (change: Partial<MenuItem>) => {
    const shown = details().mealsServiceDetails!;
    const pantrio = shown.items.pantrio!.map((dish) => ({ ...dish, ...change }));
    act(() => void store.dispatch(updateSubsidyRemainingAmount([{ ...shown, items: { pantrio } }])));
  };
  expect(loads()).toBe(1);

  replace({ isFavorite: true });
  await pass(1000);
  replace({ userItemFeedback: { id: 60, isPositive: true, reasons: [] } });
  await pass(1400);
  expect(loads()).toBe(1);
  await pass(200);
  expect(loads()).toBe(2);

  // The refresh after a rating brings new scores, and the same thumb in the backend's form.
  const userItemFeedback = { id: 60, isPositive: true, reasons: [], userFeedbackComment: '' };
  replace({ savorix: { dislikeCount: 1, likeCount: 9, ratingsCount: 10, score: 91 }, userItemFeedback });
  await pass(2000);
  replace({ isFavorite: false });
  screen.unmount();
  await pass(2000);
  expect(loads()).toBe(2);
});

test("hides the service's score until the user has rated, and a low score from few ratings", async () => {
  await show();
  expect(screen.getByText('Rate to reveal')).toBeOnTheScreen();
  expect(screen.getByText('70')).toBeOnTheScreen();
  expect(screen.getByText('(10 Ratings)')).toBeOnTheScreen();
  expect(screen.queryByText('71')).not.toBeOnTheScreen();

  await openDrawer();
  expect(screen.getByText('4 Users')).toBeOnTheScreen();
  expect(screen.queryByText(/88/)).not.toBeOnTheScreen();
});

test.each([
  ['no entries', [], 'There are currently no ratings'],
  ['a failed load', refusal(500), 'Something went wrong'],
  ['an entry without a name', [entry(null, 7, 'Pad Thai')], 'Pad Thai'],
])('with %s, strip and drawer say so', async (_, answer, text) => {
  await show(answer);
  await openDrawer();
  expect(screen.getAllByText(text, { includeHiddenElements: true })).toHaveLength(2);
});

test('feedback that failed to load comes with the next reload, and only then', async () => {
  const { answers, loads } = await show(refusal(503));
  const { answer, send } = heldAnswer();
  answers[GET_TEAM] = answer;
  act(() => markOutdated());
  await pass(100);
  expect(screen.getByText('Something went wrong')).toBeOnTheScreen();
  send(entries);
  await pass(100);
  expect(screen.getByText('Pad Thai')).toBeOnTheScreen();
  act(() => markOutdated());
  expect(loads()).toBe(2);
});

test('the drawer narrows by tab, partner and name, and starts afresh when it opens again', async () => {
  await show();
  await openDrawer();
  const drawer = () => within(screen.UNSAFE_getByType(PageDrawer));
  const names = () =>
    drawer()
      .queryAllByText(/^\w+ \w\.$/)
      .map(({ props }) => props.children);
  const search = (text: string) => fireEvent.changeText(screen.getByLabelText('Search by Employee'), text);

  search('LEE');
  expect(names()).toEqual(['Mary L.', 'Tom L.']);
  fireEvent.press(screen.getByRole('tab', { name: 'Menu Items' }));
  expect(names()).toEqual(['Mary L.', 'Ines D.']);
  expect(screen.getByDisplayValue('LEE')).toBeOnTheScreen();

  fireEvent.press(screen.getByText('Culinary Partner :'));
  fireEvent.press(screen.getByRole('checkbox', { name: 'Blue Spoon' }));
  fireEvent.press(screen.getByText('Done'));
  await pass(400);
  expect(names()).toEqual(['Ines D.']);
  search('Lee');
  expect(screen.getByText('There are no users matching that name')).toBeOnTheScreen();

  fireEvent.press(screen.getByLabelText('Close'));
  await pass(400);
  await openDrawer();
  expect(names()).toEqual(['Mary L.', 'Tom L.', 'Ines D.']);
});

test('the smallest random number still gives a colour', () => {
  jest.spyOn(Math, 'random').mockReturnValueOnce(0);
  expect(randomHexColorCode()).toBe('#000000');
});
