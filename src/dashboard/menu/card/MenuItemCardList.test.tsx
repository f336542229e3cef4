import { fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { FlatList } from 'react-native';
import { Provider } from 'react-redux';

import { MixpanelContext } from '@/core/reporting/analytics';
import type { MenuItem } from '@/dashboard/state/records';
import { makeDish } from '@/dashboard/state/testing/dishes';
import { makePages, makeService } from '../testing/pages';
import { MenuItemCardList } from './MenuItemCardList';

const dishes = Array.from({ length: 10 }, (_, id) => makeDish({ id, name: `Dish ${id}` }));

function open() {
  const trackWithProperties = jest.fn();
  const ref = createRef<FlatList<MenuItem>>();
  const store = makePages({ service: makeService({ items: dishes }) });
  const draw = (items: MenuItem[]) => (
    <Provider store={store}>
      <MixpanelContext value={{ trackWithProperties }}>
        <MenuItemCardList activeProductType="pantrio" filteredItems={items} ref={ref} />
      </MixpanelContext>
    </Provider>
  );
  const { rerender } = render(draw(dishes));
  const list = screen.UNSAFE_getByType(FlatList);
  return {
    draw: (items: MenuItem[]) => rerender(draw(items)),
    events: () =>
      trackWithProperties.mock.calls.map(([name, { is_last_item_seen: isLast }]) => [name, isLast]),
    list,
    ref,
    scrollTo: (x: number) => fireEvent.scroll(list, { nativeEvent: { contentOffset: { x } } }),
  };
}

// The list goes on drawing its cells on a timer.
beforeEach(() => jest.useFakeTimers());

const names = () => screen.getAllByText(/^Dish/).map(({ props }) => props.children);

test('draws the first two cards at once, also when a filter shortens a scrolled list', () => {
  const { draw, list } = open();
  expect(names()).toEqual(['Dish 0', 'Dish 1']);
  fireEvent(list, 'viewableItemsChanged', { viewableItems: [{ index: 8, item: dishes[8] }] });
  draw(dishes.slice(4));
  expect(names()).toEqual(['Dish 4', 'Dish 5']);
});

test("tracks each swipe once with its direction, but not the list's own scrolling", () => {
  const { events, list, scrollTo } = open();
  scrollTo(100);
  fireEvent(list, 'momentumScrollEnd');
  expect(events()).toEqual([]);
  for (const x of [300, 200]) {
    fireEvent(list, 'scrollBeginDrag');
    scrollTo(x);
    fireEvent(list, 'scrollEndDrag');
    fireEvent(list, 'momentumScrollEnd');
  }
  fireEvent(list, 'endReached');
  expect(events()).toEqual([
    ['app3_cal_mealservice_scroll_right', false],
    ['app3_cal_mealservice_scroll_left', false],
    ['app3_cal_mealservice_scroll_right', true],
  ]);
});

test('scrolls back to the first card when the number of dishes changes', () => {
  const { draw, ref } = open();
  const scrollToIndex = jest.spyOn(ref.current!, 'scrollToIndex');
  draw([...dishes].reverse());
  expect(scrollToIndex).not.toHaveBeenCalled();
  draw(dishes.slice(1));
  expect(scrollToIndex).toHaveBeenCalledWith(expect.objectContaining({ index: 0 }));
});
