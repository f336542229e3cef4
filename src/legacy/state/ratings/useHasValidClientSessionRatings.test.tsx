/*
 * Checks who sees a meal's ratings by rendering the hook over a store that one action has
 * prepared. The meal times lie far in the past and far in the future, so the real clock can be
 * used.
 */
import { renderHook } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { makeLegacyStore } from '../testing/makeLegacyStore';
import { ratingChanged, ratingsLoaded } from './ratingsSlice';
import { useHasValidClientSessionRatings } from './useHasValidClientSessionRatings';

const served = { id: 7, time: '2024-05-06T19:00:00Z' };
const future = { ...served, time: '2999-05-06T19:00:00Z' };
/**
 * The meal id equals that of `served`, so the actions concern the meal that the hook asks about.
 */
const place = { product: 'pantrio', meal_id: 7 } as const;
const empty = ratingsLoaded({ ...place, ratings: {}, saveCountAtStart: 0 });
/**
 * This rating has neither thumb nor comment: being stored is enough to count.
 */
const rated = ratingsLoaded({ ...empty.payload, ratings: { 5002: { id: 3, menu_item: 5002 } } });
/**
 * Creates a dish record without a stored rating, which must not count yet.
 */
const change = { key: 'a', user_feedback: { is_positive: true }, timestamp: 0 };

test.each([
  ['an administrator before the meal', future, true, rated, false],
  ['an administrator after it', served, true, empty, true],
  ['somebody who rated a dish', served, false, rated, true],
  ['somebody whose ratings are empty', served, false, empty, false],
  [
    'somebody whose rating is on its way',
    served,
    false,
    ratingChanged({ ...place, item_id: 1, change }),
    false,
  ],
  ['a meal without an id', { ...served, id: null }, false, rated, false],
])('ratings for %s', (_, meal, is_company_admin, action, isShown) => {
  const store = makeLegacyStore({ profile: { is_company_admin } });
  store.dispatch(action);
  const { result } = renderHook(() => useHasValidClientSessionRatings({ meal, productContext: 'pantrio' }), {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  expect(result.current).toBe(isShown);
});
