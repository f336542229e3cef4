import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { setRatedMealIdsForCalendar } from '@/dashboard/data/calendar/calendarActions';
import { selectCalendar } from '@/dashboard/data/calendar/calendarSelectors';
import { selectQuickRateModalState } from '@/dashboard/data/quick_rate/ratingsSlice';
import { selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import { selectDietaryModal } from '@/dashboard/state/overlays/dietaryModalSlice';
import type { MenuItem, UserCompanyInfo } from '@/dashboard/state/records';
import { makeDish } from '@/dashboard/state/testing/dishes';
import { refusal, serve } from '@/dashboard/state/testing/server';
import { makePages } from '../testing/pages';
import { MealServiceRatingsFooter } from './MealServiceRatingsFooter';

const LIKE_ALL = 'POST /api/v5/dashboard/user_item_feedback/like_multiple_items';
const THANKS = 'Thanks! Your feedback shapes our menus';
const TELL_US = 'Like your menu choices? Tell us how we did!';

jest.useFakeTimers();
const pass = (time = 0) => act(() => jest.advanceTimersByTimeAsync(time));

const dishes = () => [7, 8, 7].map((mealId, id) => makeDish({ id, mealId, menuItemId: id }));

function open(profile: Partial<UserCompanyInfo> = {}, items = dishes()) {
  const store = makePages({ profile: { dashFilterMatchesTasteProfile: true, ...profile } });
  const footer = (filteredItems: MenuItem[], isRatingsLoading = false) => (
    <Provider store={store}>
      <MealServiceRatingsFooter
        filteredItems={filteredItems}
        isRatingsLoading={isRatingsLoading}
        isVisible
        productType="pantrio"
      />
    </Provider>
  );
  render(footer(items));
  const mark = (mealIds: number[]) => act(() => void store.dispatch(setRatedMealIdsForCalendar({ mealIds })));
  return { footer, mark, store };
}

test.each([
  ['Like your 3 menu choices?', {}, dishes()],
  ['Liked your menu option?', {}, [makeDish({ userItemFeedback: { id: null, isPositive: null } })]],
  [TELL_US, { dietaryAllergenInfo: [] }, dishes()],
  [TELL_US, { dashFilterMatchesTasteProfile: false }, dishes()],
  [
    'You rated this menu. View or edit your ratings',
    {},
    [makeDish({ userItemFeedback: { id: 1, isPositive: false } })],
  ],
])('says "%s" to %j', (text, profile, items) => {
  open(profile, items);
  expect(screen.getByText(text)).toBeVisible();
});

test.each([
  ['No', {}, 'dislikedOptions'],
  [TELL_US, { dashFilterMatchesTasteProfile: false }, 'viewOptions'],
])('"%s" opens the dishes of the listed menus', (name, profile, itemListScreen) => {
  const { store } = open(profile);
  fireEvent.press(screen.getByRole('button', { name }));
  expect(selectQuickRateModalState(store.getState())).toMatchObject({
    itemListScreen,
    mealService: { mealIds: [7, 8] },
    view: 'CP_ITEM_LIST_VIEW',
  });
});

test.each(['No', 'Yes'])('without a dietary set-up "%s" only asks for it', async (name) => {
  const sent = serve({});
  const { store } = open({ dietaryAllergenInfo: [], hasCompletedDietarySetup: false });
  fireEvent.press(screen.getByText(name));
  await pass();
  const state = store.getState();
  expect([selectDietaryModal(state).isVisible, selectQuickRateModalState(state).isOpen, sent]).toEqual([
    true,
    false,
    [],
  ]);
});

test('a refused "Yes" brings the buttons back with an error; a saved one is sent once and shows thanks', async () => {
  const answers: Record<string, unknown> = { [LIKE_ALL]: refusal(500) };
  const sent = serve(answers);
  const { store } = open();
  fireEvent.press(screen.getByText('Yes'));
  expect(screen.queryByText('No')).toBeNull();
  await pass();
  expect(selectAppErrors(store.getState())).toHaveLength(1);

  answers[LIKE_ALL] = [];
  const yes = screen.getByText('Yes');
  act(() => {
    fireEvent.press(yes);
    fireEvent.press(yes);
  });
  await pass();
  expect(sent.slice(1)).toMatchObject([{ body: [7, 8, 7].map((meal, id) => ({ meal, menu_item: id })) }]);
  expect(screen.getByText(THANKS)).toBeVisible();
});

test('the thanks stay for three seconds, through a reload that clears the marks', async () => {
  const { footer, mark } = open();
  mark([8]);
  await pass(1000);
  screen.rerender(footer(dishes().reverse(), true));
  mark([]);
  await pass(1999);
  expect(screen.getByText(THANKS)).toBeVisible();
  await pass(1);
  expect(screen.queryByText(THANKS)).toBeNull();
});

test('another list of dishes ends the thanks for good', () => {
  const { footer, mark, store } = open();
  mark([7]);
  screen.rerender(footer(dishes().slice(0, 1)));
  expect(screen.queryByText(THANKS)).toBeNull();
  expect(selectCalendar(store.getState()).preRatedMealIds[7]).toBe(false);
});
