import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import type { LegacyRoutes } from '@/core/navigation/navigation';
import { heldAnswer, serve } from '@/dashboard/state/testing/server';
import { markOutdated } from '@/platform/absence';
import { nervousThumb } from '@/ui/testing/nervousThumb';
import { SET_METATAGS } from '../../../state/app/metatags';
import {
  changeOrderModal,
  type PantrioOrderModal,
  resetOrderModal,
} from '../../../state/pantrio/order/orderModalSlice';
import { answersOf } from '../../../state/pantrio/order/testing/openMeal';
import type { PantrioItem, PantrioMeal, PantrioSubsidyRule } from '../../../state/pantrio/pantrioRecords';
import { selectOrderModal } from '../../../state/pantrio/pantrioSelectors';
import { makeLegacyStore } from '../../../state/testing/makeLegacyStore';
import { makePantrioItem, makePantrioMeal, makePantrioOrderLine } from '../../../state/testing/pantrioMakers';
import { AddItem } from './AddItem';

const Stack = createNativeStackNavigator<LegacyRoutes>();
const Menu = () => null;
const NAME_ERROR = 'Name must be at least 2 non space characters';

interface Scene {
  dish?: Partial<PantrioItem>;
  meal?: Partial<PantrioMeal>;
  modal?: Partial<PantrioOrderModal>;
  /** The names on the saved boxes. */
  names?: string[];
  rule?: Partial<PantrioSubsidyRule>;
  user?: Parameters<typeof makeLegacyStore>[0];
}

beforeEach(() => jest.useFakeTimers());

/** The dish uses $12.00 of a full subsidy with $30.00 left, and its price is shown as $11.00. */
function openDish({ dish, meal, modal, names, rule, user }: Scene = {}) {
  const store = makeLegacyStore(user);
  const order = names ? [makePantrioOrderLine({ namesOnBoxes: names, quantity: names.length })] : [];
  const amounts = {
    lowestLevelSubsidyRuleAmount: 6000,
    subsidyAmount: 6000,
    subsidyRemaining: 3000,
    userBuyIn: 0,
  };
  store.dispatch(
    changeOrderModal({
      inProgressOrder: order,
      meal: makePantrioMeal({ items: [makePantrioItem(dish)], ...meal }),
      mealId: 12,
      order,
      subsidyRule: { ...amounts, canOrderInMeal: true, subsidyType: 'full', ...rule },
      ...modal,
    }),
  );
  const navigation = createNavigationContainerRef<LegacyRoutes>();
  const routes = [{ name: 'PantrioMealDetails' }, { name: 'AddItem', params: { itemId: 1, mealId: 12 } }];
  render(
    <Provider store={store}>
      <NavigationContainer initialState={{ index: 1, routes }} ref={navigation}>
        <Stack.Navigator>
          <Stack.Screen component={Menu} name="PantrioMealDetails" />
          <Stack.Screen component={AddItem} name="AddItem" />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  return {
    boxes: () => selectOrderModal(store.getState()).inProgressOrder.flatMap((line) => line.namesOnBoxes),
    isOpen: () => navigation.getCurrentRoute()?.name === 'AddItem',
    navigation,
    store,
  };
}

const button = (name: string) => screen.getByRole('button', { name });
const press = (name: string) => fireEvent.press(button(name));

/** All taps happen before the page is rendered again. */
function pressQuickly(name: string, times: number) {
  const control = button(name);
  act(() => {
    for (let count = 0; count < times; count += 1) fireEvent.press(control);
  });
}

test('quick taps add boxes up to the subsidy, and removing them leaves no changes', () => {
  const { boxes, isOpen } = openDish();
  pressQuickly('Add one', 3);
  expect(boxes()).toEqual(['Vera Castell', 'Vera Castell']);
  expect(button('Add one')).toBeDisabled();
  expect(button('Done')).toBeOnTheScreen();
  pressQuickly('Remove one', 3);
  expect(boxes()).toEqual([]);
  press('Go Back');
  expect(isOpen()).toBe(false);
});

test('removing a box keeps the other names, also on a double tap', () => {
  const { boxes } = openDish({ names: ['Ann', 'Bo', 'Cy'] });
  const tap = nervousThumb();
  tap(() => press('Remove box 2'));
  tap(() => press('Remove box 2'));
  expect(boxes()).toEqual(['Ann', 'Cy']);
});

test.each<[string, string[], string[]]>([
  ['its own name, not that of somebody who was replaced', ['Eve', '-', '+'], ['Eve', 'Bo', 'Cy']],
  ['the name that it had last', ['Cy', '-', '-', '-', '+', '+', '+'], ['Cy', 'Bo', 'Cy']],
  ['the name that was removed', ['x', 'Eve', '+'], ['Eve', 'Cy', 'Ann']],
  ['the name of the user if its own was cleared', ['', 'x', '+'], ['Bo', 'Cy', 'Vera Castell']],
  ['the name of the user if it is a new one', ['Eve', '-', '+', '+'], ['Eve', 'Bo', 'Cy', 'Vera Castell']],
])('a box that comes back has %s', (_what, steps, names) => {
  const { boxes } = openDish({ names: ['Ann', 'Bo', 'Cy'] });
  const buttons: Record<string, string> = { '+': 'Add one', '-': 'Remove one', x: 'Remove box 1' };
  for (const step of steps) {
    if (buttons[step]) press(buttons[step]);
    else fireEvent.changeText(screen.getByLabelText('Name on box 1'), step);
  }
  expect(boxes()).toEqual(names);
});

test('an invalid name blocks all ways back until it is corrected', () => {
  const { boxes, isOpen, navigation } = openDish({ names: ['Ann', 'Bo'] });
  fireEvent.changeText(screen.getByLabelText('Name on box 2'), ' B ');
  press('Done');
  act(() => navigation.goBack());
  expect(isOpen()).toBe(true);
  expect(screen.getByText(NAME_ERROR)).toBeOnTheScreen();

  fireEvent.changeText(screen.getByLabelText('Name on box 2'), 'Ben');
  press('Done');
  expect([isOpen(), boxes()]).toEqual([false, ['Ann', 'Ben']]);
});

test("if the account loads late, boxes without a name get the user's", async () => {
  const account = heldAnswer();
  serve({ 'GET /me': account.answer });
  const { boxes } = openDish({ user: { isAccountMissing: true } });
  press('Add one');
  press('Add one');
  fireEvent.changeText(screen.getByLabelText('Name on box 2'), 'Sam');
  account.send({ data: { id: '7', attributes: { name: 'Vera Castell' } } });
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(boxes()).toEqual(['Vera Castell', 'Sam']);
  expect(screen.queryByText(NAME_ERROR)).not.toBeOnTheScreen();
});

const lastMinute = { dish: { lastMinuteQuantityAvailable: 1 }, meal: { isOpenForLastMinOrders: true } };

test.each<Scene>([lastMinute, { meal: { isLocked: true } }, { meal: { isSample: true } }])(
  "a name that can't be edited holds nobody (%#)",
  (scene) => {
    const { isOpen } = openDish({ ...scene, names: ['A'] });
    expect(screen.queryByText(NAME_ERROR)).not.toBeOnTheScreen();
    press('Go Back');
    expect(isOpen()).toBe(false);
  },
);

test("last-minute boxes are limited by the stock, and saved ones can't be cancelled", () => {
  const { boxes } = openDish({ ...lastMinute, names: ['Ann'] });
  expect(screen.getByText('1 Left')).toBeOnTheScreen();
  pressQuickly('Add one', 2);
  expect(boxes()).toEqual(['Ann', 'Last Minute Order']);
  expect(screen.getByText('0 Left')).toBeOnTheScreen();
  pressQuickly('Remove one', 2);
  expect(boxes()).toEqual(['Ann']);
});

test.each<[string, number, number, Scene]>([
  ['', 0, 2, { dish: { itemAvailability: 'sold_out' } }],
  [
    ' during last-minute ordering',
    2,
    2,
    {
      dish: { itemAvailability: 'sold_out', lastMinuteQuantityAvailable: 0 },
      meal: { isOpenForLastMinOrders: true },
    },
  ],
])(
  'unsaved boxes of a dish that has sold out%s can be taken out, down to %i, and not put back above %i',
  (_phase, least, most, scene) => {
    const { boxes } = openDish({
      ...scene,
      modal: { inProgressOrder: [makePantrioOrderLine({ quantity: 4 })] },
      names: ['Ann', 'Bo'],
    });
    expect(button('Add one')).toBeDisabled();
    pressQuickly('Remove one', 5);
    expect(boxes()).toHaveLength(least);
    pressQuickly('Add one', 5);
    expect(boxes()).toHaveLength(most);
  },
);

test('saved boxes that were removed before last-minute ordering can be added again even if none is left', () => {
  const { boxes } = openDish({
    dish: { lastMinuteQuantityAvailable: 0 },
    meal: { isOpenForLastMinOrders: true },
    modal: { inProgressOrder: [], removedNames: { 1: ['Ann', 'Bo'] } },
    names: ['Ann', 'Bo'],
  });
  pressQuickly('Add one', 3);
  expect(boxes()).toEqual(['Ann', 'Bo']);
  expect(button('Add one')).toBeDisabled();
});

test('if others have taken last-minute boxes of the order, the page says how many are left', () => {
  openDish({ ...lastMinute, modal: { inProgressOrder: [makePantrioOrderLine({ quantity: 2 })] } });
  expect(screen.getByText('1 Left')).toBeOnTheScreen();
  press('Remove one');
  expect(screen.getByText('0 Left')).toBeOnTheScreen();
});

test("a user who may not order in the meal can't change any box", () => {
  openDish({ names: ['Ann'], rule: { canOrderInMeal: false } });
  expect(screen.getByText('No more orders can be placed')).toBeOnTheScreen();
  for (const name of ['Add one', 'Remove one', 'Remove box 1']) expect(button(name)).toBeDisabled();
});

test('only the first box of a special dish needs a confirmation', () => {
  const { boxes } = openDish({ dish: { isServedAtRoomTemperature: true, tags: [15, 577] } });
  press('Add one');
  expect(screen.getByText('Allergen Friendly Box')).toBeOnTheScreen();
  expect(screen.getByText('Served Room Temperature')).toBeOnTheScreen();
  press('Cancel');
  expect(boxes()).toEqual([]);
  press('Add one');
  pressQuickly('Add Item', 2);
  expect(boxes()).toHaveLength(1);
  press('Add one');
  expect(boxes()).toHaveLength(2);
});

const guest = { guestRemainingBudget: 2000, isGuestView: true };
const secondLunch = {
  highestGoverningRuleType: 'weekly',
  total: 2500,
  totalThisMealWithTransactionFee: 1250,
};
const partial = { subsidyPct: 0.25, subsidyType: 'partial_percentage' } as const;

test.each<[Scene, string[]]>([
  [{}, []],
  [{ rule: partial }, ['$11.00', '$8.25']],
  [{ modal: { orderTotalBreakdown: { subsidyRemaining: 100 } }, rule: partial }, ['$11.00', '$10.00']],
  [{ modal: { orderTotalBreakdown: { totalUserBuyIn: 0 } }, rule: { userBuyIn: 300 } }, ['$3.00']],
  [{ modal: { orderTotalBreakdown: { totalUserBuyIn: 300 } }, rule: { userBuyIn: 300 } }, ['Free']],
  [{ modal: guest, rule: { subsidyType: 'none' } }, ['$11.00']],
  [
    { modal: { ...guest, orderTotalBreakdown: { total: 1250 } }, rule: { subsidyType: 'none' } },
    ['$11.00', '$7.50'],
  ],
  [
    { modal: { ...guest, orderTotalBreakdown: secondLunch }, rule: { subsidyType: 'none' } },
    ['$11.00', '$7.50'],
  ],
])('the amounts of %j are %j', (scene, amounts) => {
  openDish(scene);
  expect(screen.queryAllByText(/^(\$.*|Free)$/).flatMap(({ children }) => children)).toEqual(amounts);
});

const unpaid = { rule: { subsidyType: 'none' } } as const;

test.each<[string, number, Scene]>([
  ['a price without them', 1, { ...unpaid, meal: { pantrioShowPricesFullyLoaded: false } }],
  ['one that includes everything', 0, { ...unpaid, meal: { pantrioShowPricesFullyLoaded: true } }],
  [
    "an administrator's beyond a full subsidy",
    0,
    {
      meal: { pantrioShowPricesFullyLoaded: false },
      modal: { orderTotalBreakdown: { subsidyRemaining: 0, totalUserBuyIn: 0 } },
      user: { profile: { is_company_admin: true } },
    },
  ],
])('beside %s, %i notes say that taxes are missing', (_, count, scene) => {
  openDish(scene);
  expect(screen.getByText(/^\$1[12]\.00$/)).toBeOnTheScreen();
  expect(screen.queryAllByText('Excludes taxes and fees')).toHaveLength(count);
});

test('tags show in their order, unknown allergens at the end, and a thumb down is a rating', () => {
  const dish = { displayAllergenTags: [1, 2, 3, 9], displayDietaryTags: [4, 5, 9], lastRating: false };
  const { store } = openDish({ dish });
  const tags = (names: Record<number, string>) =>
    Object.fromEntries(Object.entries(names).map(([id, name]) => [id, { id: Number(id), name }]));
  act(() => {
    store.dispatch(
      SET_METATAGS({
        allergen: tags({ 1: 'Soy', 2: 'egg', 3: 'Milk' }),
        dietary: tags({ 4: 'Kosher', 5: 'Vegan' }),
      }),
    );
  });
  expect(screen.getByText('Contains: Milk, Soy, egg, other allergens')).toBeOnTheScreen();
  expect(screen.getAllByText(/Kosher|Vegan/).flatMap(({ children }) => children)).toEqual([
    'Vegan',
    'Kosher',
  ]);
  expect(screen.getByLabelText('Disliked')).toBeOnTheScreen();
});

test('the page closes when its meal is no longer the open one', () => {
  const { isOpen, store } = openDish();
  act(() => void store.dispatch(resetOrderModal()));
  expect(isOpen()).toBe(false);
});

test('the open page of a dish shows how many last-minute boxes are left now', async () => {
  const items = [makePantrioItem({ lastMinuteQuantityAvailable: 3 })];
  serve(answersOf(12, { items }));
  const { store } = openDish({ meal: { isOpenForLastMinOrders: true } });
  act(() => markOutdated());
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(selectOrderModal(store.getState()).meal?.items[0]?.lastMinuteQuantityAvailable).toBe(3);
});

test("pickup codes that arrive while a dish is open don't count as a change", async () => {
  const code = { eaterName: 'Ann', eaterNumber: 5, letterPrefix: 'A', menuItemId: 1 };
  const order = [makePantrioOrderLine({ boxDisplayLabels: [code], namesOnBoxes: ['Ann'] })];
  serve(answersOf(12, {}, order));
  const { store } = openDish({ names: ['Ann'] });
  act(() => markOutdated());
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(selectOrderModal(store.getState()).order).toEqual(order);
  expect(button('Go Back')).toBeOnTheScreen();
});

test('a dish that was removed here, and then ordered on another device, is ordered here, too', async () => {
  serve(answersOf(12, {}, [makePantrioOrderLine({ quantity: 2 })]));
  const { boxes } = openDish();
  press('Add one');
  press('Remove one');
  expect(boxes()).toHaveLength(0);
  act(() => markOutdated());
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(boxes()).toHaveLength(2);
});
