import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { getStateFromPath } from '@/core/navigation/deepLinks';
import {
  selectPTHybridWarningModal,
  setOrderConflictWarningModalVisibility,
  setPTHybridWarningModalVisibility,
} from '@/dashboard/data/ordering/warningModalsSlice';
import { makePages } from '../testing/pages';
import { OrderConflictWarningModal } from './OrderConflictWarningModal';
import { PTHybridOrderingWarningModal } from './PTHybridOrderingWarningModal';
import { useConfirmation } from './useConfirmation';

function open() {
  const store = makePages();
  render(
    <Provider store={store}>
      <PTHybridOrderingWarningModal />
      <OrderConflictWarningModal />
    </Provider>,
  );
  return store;
}

it.each([
  ['Cancel', 0],
  ['Confirm Order', 1],
])('"%s" hides the buffet warning first, and then goes on with the order %d times', (name, times) => {
  const store = open();
  const isVisible = () => selectPTHybridWarningModal(store.getState()).isPTHybridWarningModalVisible;
  const seenByOrder: boolean[] = [];
  const onSuccess = () => void seenByOrder.push(isVisible());
  act(
    () =>
      void store.dispatch(
        setPTHybridWarningModalVisibility({ isVisible: true, mealType: 'Lunch', onSuccess }),
      ),
  );
  screen.getByText(/hot buffet meal option available for Lunch\./);
  fireEvent.press(screen.getByRole('button', { name }));
  expect(isVisible()).toBe(false);
  expect(seenByOrder).toEqual(Array(times).fill(false));
});

const followLink = () => act(() => void getStateFromPath('/v3-dashboard/orders'));

it('a link to another screen answers both questions before an order with "no"', async () => {
  const store = open();
  const onSuccess = jest.fn();
  act(() => void store.dispatch(setPTHybridWarningModalVisibility({ isVisible: true, onSuccess })));
  followLink();
  expect(selectPTHybridWarningModal(store.getState()).isPTHybridWarningModalVisible).toBe(false);
  expect(onSuccess).not.toHaveBeenCalled();

  const { result } = renderHook(() => useConfirmation());
  const Dialog = () => result.current[0];
  let answer: Promise<boolean> | undefined;
  act(() => {
    answer = result.current[1]('Order 2 boxes?');
  });
  render(<Dialog />);
  followLink();
  expect(await answer).toBe(false);
});

const limit = { limit: 1, limit_type: 'entree', meal_type: 'Lunch' };

it.each<[string, string, object, RegExp[]]>([
  [
    'an order at another company',
    'user_order_conflict',
    { company: 'Acme', meal_type: 'Lunch' },
    [/^You cannot order this item$/, /^as you already have another Lunch for this day at Acme\.$/],
  ],
  ['an unnamed order', 'user_order_conflict', {}, [/another order for this day\.$/]],
  [
    'a reached limit',
    'user_meal_service_order_limit_exceeded',
    { ...limit, meals: [{ vendor: 'Green Fig' }, { vendor: 'Mill Yard' }] },
    [
      /^You’ve already reached the maximum limit of 1 Entree item orders for Lunch on this day\.$/,
      /cancel an existing order from Green Fig, Mill Yard\.$/,
    ],
  ],
  [
    'a limit that the order passes at once',
    'user_meal_service_order_limit_exceeded',
    { ...limit, limit_type: 'non_entree' },
    [/^This order exceeds the maximum limit of 1 Side item orders/],
  ],
])('explains %s', (_, code, meta, texts) => {
  const store = open();
  act(() => void store.dispatch(setOrderConflictWarningModalVisibility({ code, isVisible: true, meta })));
  for (const text of texts) screen.getByText(text);
  screen.getByRole('button', { name: 'View Order' });
});
