import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { clearLocalStorage } from '@/core/session/storage';
import { nervousThumb } from '@/ui/testing/nervousThumb';
import { SET_METATAGS } from '../../state/app/metatags';
import { selectProductRecord } from '../../state/app/user';
import { set_catering_and_pantrio_user_data } from '../../state/app/userOperations';
import {
  changeOrderModal,
  type PantrioOrderModal,
  totalsRequested,
} from '../../state/pantrio/order/orderModalSlice';
import type { PantrioMeal, PantrioSubsidyRule } from '../../state/pantrio/pantrioRecords';
import { makeLegacyStore, makeLocation } from '../../state/testing/makeLegacyStore';
import { makePantrioItem, makePantrioMeal, makePantrioOrderLine } from '../../state/testing/pantrioMakers';
import { ModalContent } from './ModalContent';
import { RatingOrderingViewToggleBar } from './RatingOrderingViewToggleBar';
import { WeeklySubsidyMealLimit } from './subsidy/WeeklySubsidyMealLimit';

const mockTrack = jest.fn();
jest.mock('@/core/reporting/analytics', () => ({ useTrackAnalytics: () => mockTrack }));
const mockRowDrawn = jest.fn();
jest.mock('../../ordering/item/labels/LastMinuteMenuItemQuantity', () => ({
  LastMinuteMenuItemQuantity: (stock: { lastMinuteQuantityAvailable: number }) =>
    void mockRowDrawn(stock.lastMinuteQuantityAvailable),
}));

const [peanut, soy] = [
  { id: 40, name: 'Peanut' },
  { id: 41, name: 'Soy' },
];
/**
 * Each dish uses $12.00 of a full subsidy with $30.00 left, and its price is shown as $11.00. Its stock equals its id.
 */
const items = [
  { name: 'Pad Thai', tags: [15, 40] },
  { name: 'Green Curry', tags: [15] },
  { name: 'Edamame', tags: [22, 41] },
].map((dish, index) => makePantrioItem({ ...dish, id: index + 1, lastMinuteQuantityAvailable: index + 1 }));
const carouselProps = { isNextDisabled: true, isPrevDisabled: true, onNextClick() {}, onPrevClick() {} };
const LAST_MINUTE_BREAKFAST = { isDelivered: true, isOpenForLastMinOrders: true };

interface Scene {
  meal?: Partial<PantrioMeal>;
  modal?: Partial<PantrioOrderModal>;
  rule?: Partial<PantrioSubsidyRule>;
  user?: Parameters<typeof makeLegacyStore>[0];
}

beforeEach(clearLocalStorage);

async function showMenu({ meal: changes, modal, rule, user }: Scene = {}) {
  const store = makeLegacyStore({ profile: { dietary_allergen_info: [peanut] }, ...user });
  const meal = makePantrioMeal({ items, ...changes });
  const amounts = {
    lowestLevelSubsidyRuleAmount: 3000,
    subsidyAmount: 3000,
    subsidyRemaining: 3000,
    userBuyIn: 0,
  };
  store.dispatch(SET_METATAGS({ allergen: { 40: peanut, 41: soy } }));
  store.dispatch(
    changeOrderModal({
      inProgressOrder: modal?.order ?? [],
      meal,
      mealId: meal.id,
      order: [],
      subsidyRule: { ...amounts, canOrderInMeal: true, subsidyType: 'full', ...rule },
      ...modal,
    }),
  );
  const navigation = { addListener: () => () => {}, isFocused: () => true, navigate: jest.fn() };
  const askToAbandonChanges = jest.fn();
  render(
    <Provider store={store}>
      <NavigationContext value={navigation as never}>
        <RatingOrderingViewToggleBar askToAbandonChanges={askToAbandonChanges} />
        <WeeklySubsidyMealLimit meal={meal} />
        <ModalContent carouselProps={carouselProps} meal={meal} navigateToUserSurvey={jest.fn()} />
      </NavigationContext>
    </Provider>,
  );
  await act(async () => {});
  return { askToAbandonChanges, navigate: navigation.navigate, store };
}

const button = (name: string | RegExp) => screen.getByRole('button', { name });
const isShown = (text: string | RegExp) => screen.queryAllByText(text).length > 0;

const PIECES = {
  capacity: /almost at capacity/,
  countdown: /ends in:/,
  filter: /^Filter by/,
  limits: 'Days per Week Subsidized Meal Limits',
  prices: '$11.00',
  profile: 'Use my dietary preferences',
  rating: 'Items Not Ordered',
  score: /Savorix Score will be visible/,
  sections: 'Entrees',
  subsidy: /subsidy is automatically applied/,
};
const CLOSED = { isLocked: true, isOpenForOrders: false };
const weeklyMealLimits = [{ fullSubsidyDaysAvailable: 3, fullSubsidyDaysUsed: 2, mealType: 'Lunch' }];
const partial = { canOrderInMeal: true, subsidyPct: 0.7, subsidyType: 'partial_percentage' } as const;

test.each<[string, Scene, string]>([
  ['fully paid', { modal: { weeklyMealLimits } }, 'countdown filter limits profile sections'],
  [
    'partly paid',
    { meal: { userSubsidyInformation: partial }, rule: partial },
    'countdown filter prices profile sections subsidy',
  ],
  [
    'nearly full',
    { meal: { mealServiceAvailability: 'location_limited' } },
    'capacity filter profile sections',
  ],
  [
    "a guest's",
    { user: { locations: [makeLocation(412, 'Harbor', { is_guest: true })] } },
    'countdown filter sections',
  ],
  ['not for this user', { rule: { canOrderInMeal: false } }, 'countdown sections'],
  ['a sample', { meal: { isSample: true }, rule: partial }, 'sections'],
  ['locked', { meal: { ...CLOSED, userSubsidyInformation: partial }, rule: partial }, ''],
  [
    'delivered',
    { meal: { ...CLOSED, isDelivered: true }, modal: { isModalInRatingState: true, weeklyMealLimits } },
    'rating score',
  ],
  [
    'being rated while it takes orders',
    { meal: LAST_MINUTE_BREAKFAST, modal: { isModalInRatingState: true } },
    'countdown rating score',
  ],
])('what shows of a meal that is %s', async (_state, scene, expected) => {
  await showMenu(scene);
  const shown = Object.entries(PIECES).filter(([, text]) => isShown(text));
  expect(shown.map(([name]) => name).join(' ')).toBe(expected);
});

test('the dietary profile filters the menu, and still does when it changes', async () => {
  const { store } = await showMenu();
  fireEvent.press(screen.getByRole('checkbox'));
  expect([/Pad Thai/, 'showing 1 of 2', /allergen: Peanut$/, 'Other'].map(isShown)).toEqual([
    false,
    true,
    true,
    false,
  ]);

  const record = selectProductRecord(store.getState(), 'pantrio')!;
  await act(async () =>
    store.dispatch(set_catering_and_pantrio_user_data({ ...record, dietary_allergen_info: [peanut, soy] })),
  );
  expect([/Edamame/, 'showing 0 of 1', /allergen: Peanut, Soy$/].map(isShown)).toEqual([false, true, true]);
  expect(screen.getByRole('checkbox')).toBeChecked();
});

test('what was left out of another menu shows in one that is locked, where no filter tells of it', async () => {
  const filters = { allergenTagIds: [peanut.id], dietaryRestrictionTagIds: [] };
  await showMenu({ meal: CLOSED, modal: { filters, order: [makePantrioOrderLine()] } });
  expect(screen.getByText(/Pad Thai/)).toBeOnTheScreen();
});

test("changing a dish's quantity renders only its own row again", async () => {
  const { store } = await showMenu({ rule: partial });
  mockRowDrawn.mockClear();
  act(() => {
    store.dispatch(
      changeOrderModal({
        inProgressOrder: [makePantrioOrderLine({ itemId: 2, quantity: 3 })],
        removedNames: {},
      }),
    );
    store.dispatch(totalsRequested({ totalsLoadId: 'next' }));
  });
  expect(screen.getByLabelText('3 in your order')).toBeOnTheScreen();
  expect(mockRowDrawn.mock.calls).toEqual([[2]]);
});

test('when the subsidy is used up, only ordered dishes can be opened', async () => {
  const { navigate, store } = await showMenu();
  act(
    () =>
      void store.dispatch(
        changeOrderModal({
          inProgressOrder: [makePantrioOrderLine({ itemId: 2, quantity: 2 })],
          removedNames: {},
        }),
      ),
  );
  fireEvent.press(button(/Pad Thai/));
  fireEvent.press(button(/Green Curry/));
  expect(navigate.mock.calls).toEqual([['AddItem', { itemId: 2, mealId: 12 }]]);
});

test.each([
  [['H 10', 'a 1', 'H 9', 'B 20', 'H 2'], ['B 20', 'H 2', 'H 9', 'H 10', 'a 1'], 'See more detail'],
  [['H 10', 'a 1', 'H 9', 'B 20', 'H 2', 'C 1'], ['B 20', 'C 1', 'H 2', 'H 9', 'H 10'], 'See all codes'],
])('the codes %j stay while the order is edited', async (codes, pills, link) => {
  const boxDisplayLabels = codes.map((code) => ({
    eaterName: 'Vera',
    eaterNumber: Number(code.slice(2)),
    letterPrefix: code.charAt(0),
    menuItemId: 1,
  }));
  const order = [makePantrioOrderLine({ boxDisplayLabels })];
  const { navigate } = await showMenu({ modal: { inProgressOrder: [], order } });
  expect(screen.getAllByText(/^[a-z] \d+$/i).map(({ props }) => props.children)).toEqual(pills);
  fireEvent.press(screen.getByText(link));
  expect(navigate).toHaveBeenCalledWith('PickupCodeDetails', { menuItems: items, order });
});

test('a double tap on "Order More" switches once, and "Rate Now" asks before it drops changes', async () => {
  const order = [makePantrioOrderLine()];
  const { askToAbandonChanges, store } = await showMenu({
    meal: LAST_MINUTE_BREAKFAST,
    modal: { isModalInRatingState: true, order },
  });
  const tap = nervousThumb();
  tap(() => fireEvent.press(button('Order More')));
  tap(() => fireEvent.press(button('Rate Now')));
  act(
    () =>
      void store.dispatch(
        changeOrderModal({ inProgressOrder: [makePantrioOrderLine({ quantity: 2 })], removedNames: {} }),
      ),
  );
  fireEvent.press(button('Rate Now'));
  expect(askToAbandonChanges).toHaveBeenCalledTimes(1);
  expect(isShown('Continue rating?')).toBe(true);
  expect(mockTrack.mock.calls).toEqual([
    ['menu_lmo_rate_banner_see', { mealId: 12, userId: 7 }],
    ['menu_lmo_banner_ordermore_click', { mealId: 12, userId: 7 }],
  ]);
});
