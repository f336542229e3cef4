import { act, fireEvent, screen, within } from '@testing-library/react-native';
import { ScrollView, View } from 'react-native';

import * as pageScroll from '@/dashboard/common/pageScroll';
import { setCommonFilters } from '@/dashboard/data/calendar/commonFiltersSlice';
import { setActiveProductType, setMealDetailsFilter } from '@/dashboard/data/meal_details/mealDetailsSlice';
import { selectPTHybridWarningModal } from '@/dashboard/data/ordering/warningModalsSlice';
import { GET_SERVICE } from '@/dashboard/data/testing/mealDetails';
import { wireLocationEntry, wireMeal, wireService } from '@/dashboard/data/testing/wire';
import * as cards from '@/dashboard/menu/card/useMenuItemCardState';
import { PATH } from '@/dashboard/ratings/testing/quickRate';
import { selectItemDetailsModalVisibility } from '@/dashboard/state/overlays/itemDetailsSlice';
import { refusal } from '@/dashboard/state/testing/server';
import * as accordions from '@/ui/surfaces/Accordion';
import { button, DELIVERED, dish, line, openMenus, pass } from './testing/openMenus';

jest.useFakeTimers({ now: new Date('2024-05-05T16:00:00Z') });

let scrolled = 0;
/** A list of cards stands as far down as its first dish's id says; everything else is at the top. */
beforeEach(() => {
  scrolled = 0;
  jest.mocked<View>(View.prototype).measureInWindow.mockImplementation(function (this: View, report) {
    const list = this.props.children as { props?: { item?: { id: number } } }[] | undefined;
    const id = list?.[0]?.props?.item?.id;
    report(0, id ? id * 200 - scrolled : 0, 375, 200);
  });
});

const names = () => screen.queryAllByText(/^Dish \d+$/).map(({ props }) => props.children as string);
const partner = (id: number, name: string, items: object[], fields: object = {}) =>
  wireMeal({ id, items, vendor: { id, name }, ...fields });
const MILK = 406;
const side = (id: number) => dish(id, { tags: [] });

describe('before delivery', () => {
  const meals = [
    partner(7, 'Green Fork', [side(1), dish(2)]),
    partner(8, 'Noodle Bar', [dish(2), dish(3)]),
    partner(9, 'Buffet', [side(4)], { product_type: 'refectra' }),
  ];

  test('all menus merge into entrees and sides, which count what the filters let through', async () => {
    const { store } = await openMenus({ meals, orders: [line(8, 3, 1)] });
    expect(names()).toEqual(['Dish 3', 'Dish 2', 'Dish 2', 'Dish 1']);

    act(() => void store.dispatch(setMealDetailsFilter(['quickFilter', { type: 'cp', value: '8-false' }])));
    expect(screen.getByText('SHOWING: 2/3')).toBeOnTheScreen();
    expect(screen.getByText('SHOWING: 0/1')).toBeOnTheScreen();
    expect(screen.getByText('No matches found. Try adjusting your filters.')).toBeOnTheScreen();
  });

  test("the buffet's quick filter switches the page to its dishes, and “All” back to the boxes", async () => {
    await openMenus({ meals, orders: [line(8, 3, 1)] });
    fireEvent.press(button(/^Buffet/));
    expect(names()).toEqual(['Dish 4']);
    expect(screen.queryByLabelText(/, switch to /)).toBeNull();
    fireEvent.press(button('All'));
    expect(names()).toEqual(['Dish 3', 'Dish 2', 'Dish 2', 'Dish 1']);
    expect(button('Pantrio selected, switch to Refectra')).toBeOnTheScreen();
  });

  test("removing a partner's quick filter after an order, even a refused one, leaves the page on the boxes", async () => {
    const { store } = await openMenus({ answers: { [`POST ${PATH}/orders`]: refusal(500) }, meals });
    fireEvent.press(button('Green Fork'));
    fireEvent.press(button('Order Dish 2'));
    act(() => selectPTHybridWarningModal(store.getState()).onSuccess?.());
    await pass(100);
    fireEvent.press(button('All'));
    expect(button(/^Pantrio selected/)).toBeOnTheScreen();
  });

  test('both trays of a dish leave the list with its allergen', async () => {
    const trays = [11, 12].map((id) => dish(1, { id, tags: [MILK] }));
    const buffet = partner(9, 'Buffet', [...trays, side(4)], { product_type: 'refectra' });
    const { store } = await openMenus({ meals: [buffet] });
    expect(names()).toEqual(['Dish 1', 'Dish 1', 'Dish 4']);
    act(() => void store.dispatch(setCommonFilters({ allergen: [MILK] })));
    // A row that React has lost is still drawn, but no query finds it.
    expect(JSON.stringify(screen.toJSON()).match(/Dish 1/)).toBeNull();
  });

  test('a category without dishes is left out, and a closed one stays closed', async () => {
    const { store } = await openMenus({ meals, orders: [line(8, 3, 1)] });
    fireEvent.press(button('ENTREES'));
    act(() => void store.dispatch(setActiveProductType('refectra')));
    expect(screen.queryByText('ENTREES')).not.toBeOnTheScreen();
    act(() => void store.dispatch(setActiveProductType('pantrio')));
    expect(names()).toEqual(['Dish 1']);
  });

  test.each([
    ['an open dish can be ordered', {}, true],
    ['a sample cannot', { is_sample: true }, false],
    ['a buffet cannot', { product_type: 'refectra' }, false],
    ['a locked menu cannot', { ordering_phase: 'locked' }, false],
  ])('%s', async (_, fields, hasControl) => {
    await openMenus({ meals: [partner(7, 'Green Fork', [dish(1)], fields)] });
    expect(screen.queryAllByRole('button', { name: 'Order Dish 1' })).toHaveLength(Number(hasControl));
  });

  test("a dish's name opens its details", async () => {
    const { store, trackWithProperties } = await openMenus({ meals: [partner(7, 'Green Fork', [dish(1)])] });
    fireEvent.press(button('Dish 1'));
    await pass(300);
    expect(selectItemDetailsModalVisibility(store.getState())).toBe(true);
    expect(trackWithProperties.mock.calls[0][0]).toBe('app3_mealdetails_itemdetails_click');
  });
});

describe('after delivery', () => {
  const meals = [
    partner(7, 'alpha', [dish(1)], DELIVERED),
    partner(8, 'Gamma', [dish(2), dish(3)], DELIVERED),
    partner(9, 'Beta', [dish(4)], DELIVERED),
    partner(10, 'alpha', [dish(5)], { ...DELIVERED, meal_name: 'Sweets', vendor: { id: 7, name: 'alpha' } }),
    partner(11, 'Buffet', [dish(6)], { ...DELIVERED, product_type: 'refectra' }),
  ];
  const orders = [line(8, 2, 1), line(8, 3, 1), line(9, 4, 3)];
  const tags = () => within(screen.getByLabelText('Partners')).getAllByRole('button');

  test('menus and tags are sorted by boxes, while a menu counts its different dishes', async () => {
    const { store } = await openMenus({ meals, orders });
    expect(names()).toEqual(['Dish 4', 'Dish 2', 'Dish 3', 'Dish 1', 'Dish 5']);
    ['Beta3', 'Gamma2', 'alpha', 'alphaSweets'].forEach((text, index) =>
      expect(tags()[index]).toHaveTextContent(text),
    );
    const counts = screen.getAllByText(/^\d Ordered Item/);
    ['1 Ordered Item', '2 Ordered Items', '0 Ordered Items'].forEach((text, index) =>
      expect(counts[index]).toHaveTextContent(text),
    );
    expect(screen.getByText('3x')).toBeOnTheScreen();
    expect(button('Like Dish 4')).toBeOnTheScreen();

    act(() => void store.dispatch(setActiveProductType('refectra')));
    expect(names()).toEqual(['Dish 6']);
    expect(screen.queryByLabelText('Partners')).not.toBeOnTheScreen();
  });

  test('what is left is ordered from the filtered list, while the buffet asks for its faces', async () => {
    const leftovers = {
      dashboard_status: 'Delivered',
      is_last_minute_ordering_enabled: true,
      ordering_phase: 'lmo',
    };
    const menus = [
      partner(7, 'Green Fork', [dish(1), dish(2, { tags: [MILK] })], leftovers),
      partner(11, 'Buffet', [dish(6, { tags: [MILK] })], { ...DELIVERED, product_type: 'refectra' }),
    ];
    const service = wireService({ meals: menus, time: '2024-05-05T15:00:00Z' });
    const { store } = await openMenus({
      answers: { [GET_SERVICE]: [wireLocationEntry(service)] },
      meals: menus,
    });
    act(() => void store.dispatch(setCommonFilters({ allergen: [MILK] })));
    const filters = () => screen.queryByRole('button', { name: 'Filters, some applied' });
    expect(names()).toEqual(['Dish 6']);
    expect(filters()).not.toBeOnTheScreen();

    act(() => void store.dispatch(setActiveProductType('pantrio')));
    expect(names()).toEqual(['Dish 1']);
    expect(filters()).toBeOnTheScreen();

    // The buffet's page has no pills, so its switch leads back.
    fireEvent.press(button(/^Buffet/));
    expect(names()).toEqual(['Dish 6']);
    fireEvent.press(button('Refectra selected, switch to Pantrio'));
    expect(names()).toEqual(['Dish 1']);

    fireEvent.press(button('Rating/Ordering: Ordering selected'));
    await pass(300);
    expect(names()).toEqual(['Dish 1', 'Dish 2']);
    expect(filters()).not.toBeOnTheScreen();
  });

  test('a tag scrolls to its own menu, also when the partner has two', async () => {
    await openMenus({ meals, orders });
    jest.mocked<View>(View.prototype).measureInWindow.mockImplementation(function (this: View, report) {
      const menu = this.props.children as { props?: { meal?: { id: number } } } | undefined;
      report(0, (menu?.props?.meal?.id ?? 0) * 100, 375, 100);
    });
    const scrollTo = jest.spyOn(ScrollView.prototype, 'scrollTo');
    fireEvent.press(tags()[3]!);
    expect(scrollTo).toHaveBeenLastCalledWith({
      animated: true,
      y: 1000,
    });
  });
});

describe('on a long menu', () => {
  const dishes = Array.from({ length: 30 }, (_, index) =>
    dish(index + 1, { recommendation_score: 1 / (index + 1) }),
  );
  // Each card calls the first hook when it is drawn, and the page calls the second. So their calls count the redraws.
  const card = jest.spyOn(cards, 'useMenuItemCardState');
  const page = jest.spyOn(pageScroll, 'usePageScroll');
  const accordion = jest.spyOn(accordions, 'Accordion');
  const drawnCards = () => new Set(card.mock.calls.map(([item]) => Reflect.get(item, 'id') as number));

  async function open() {
    await openMenus({
      answers: { [`POST ${PATH}/orders`]: line(7, 2, 1) },
      meals: [partner(7, 'Green Fork', dishes), partner(8, 'Noodle Bar', [side(31)])],
    });
    for (const spy of [card, page, accordion]) {
      expect(spy).toHaveBeenCalled();
      spy.mockClear();
    }
  }

  test('scrolling measures each list once, and redraws only the cards that come or go', async () => {
    await open();
    expect(names()).toHaveLength(8);
    const measure = jest.mocked<View>(View.prototype).measureInWindow.mockClear();
    scrolled = 850;
    fireEvent.scroll(screen.getByTestId('meal-details'), {
      nativeEvent: { contentOffset: { y: scrolled }, layoutMeasurement: { height: 800 } },
    });
    expect(names()).not.toContain('Dish 1');
    expect(drawnCards()).toEqual(new Set([9, 10, 11, 12, 13]));
    expect(measure).toHaveBeenCalledTimes(2);
    expect(page).not.toHaveBeenCalled();
    expect(accordion).not.toHaveBeenCalled();
  });

  test('an order redraws only its own card, and the changing picture redraws none', async () => {
    await open();
    await pass(11_000);
    expect(card).not.toHaveBeenCalled();

    fireEvent.press(button('Order Dish 2'));
    await pass(1000);
    expect(button('Dish 2: 1 ordered, add one more')).toBeEnabled();
    expect(button(/^Names on the boxes of Dish 2/)).toBeOnTheScreen();
    expect(drawnCards()).toEqual(new Set([2]));
    expect(page).not.toHaveBeenCalled();
    expect(accordion).not.toHaveBeenCalled();
  });
});
