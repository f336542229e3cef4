import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { selectCalendarMealServices } from '@/dashboard/data/calendar/calendarSelectors';
import { makePages, makeService } from '@/dashboard/menu/testing/pages';
import { ENTREE_TAG_ID } from '@/dashboard/state/constants/menuConstants';
import { makeDish } from '@/dashboard/state/testing/dishes';
import { MealServiceCard } from './MealServiceCard';

test('the chosen kind of dish outlives the time out of sight', () => {
  const items = [
    makeDish({ id: 1, name: 'Lentil Bowl', tags: [ENTREE_TAG_ID] }),
    makeDish({ id: 2, name: 'Flatbread', tags: [] }),
  ];
  const store = makePages({ service: makeService({ items }) });
  const mealService = selectCalendarMealServices(store.getState())[0]!;
  const draw = (isVisibleOnScreen: boolean) => (
    <Provider store={store}>
      <MealServiceCard isVisibleOnScreen={isVisibleOnScreen} mealService={mealService} />
    </Provider>
  );
  const { rerender } = render(draw(true));
  fireEvent.press(screen.getByLabelText(/sides, show only these$/));
  rerender(draw(false));
  expect(screen.queryByText('Flatbread')).toBeNull();
  rerender(draw(true));
  expect(screen.getByText('Flatbread')).toBeOnTheScreen();
  expect(screen.queryByText('Lentil Bowl')).toBeNull();
});
