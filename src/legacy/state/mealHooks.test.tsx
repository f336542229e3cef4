import { configureStore } from '@reduxjs/toolkit';
import { renderHook } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { useHasValidClientSessionRatings } from './mealHooks';

const served = { id: 7, time: '2024-05-06T19:00:00Z' };
const future = { ...served, time: '2999-05-06T19:00:00Z' };
const rated = { 7: { 5001: null, 5002: { id: 3 } } };

test.each([
  ['an administrator before the meal', future, true, rated, false],
  ['an administrator after it', served, true, {}, true],
  ['somebody who rated a dish', served, false, rated, true],
  ['somebody whose ratings are empty', served, false, { 7: { 5001: null, 5002: {} } }, false],
  ['a meal without an id', { ...served, id: null }, false, rated, false],
])('ratings for %s', (_, meal, is_company_admin, pantrio, isShown) => {
  const user = { product_context_data: { pantrio: { is_company_admin } } };
  const state = { dashboard: { APP: { user, client_session_ratings: { pantrio } } } };
  const store = configureStore({ reducer: () => state });
  const { result } = renderHook(() => useHasValidClientSessionRatings({ meal, productContext: 'pantrio' }), {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  expect(result.current).toBe(isShown);
});
