import { selectCommonFilters, setCommonFilter } from '@/dashboard/data/calendar/commonFiltersSlice';
import { ALLERGEN_TAG_ID } from '@/dashboard/state/constants/menuConstants';
import { makeUser } from '@/dashboard/state/testing/makers';
import { makeStore } from '@/dashboard/state/testing/store';
import { setTasteProfile } from '@/dashboard/state/user/userSlice';
import { presetFilters } from './presetFilters';

const [EGG, MILK] = [2, 3];

test('an allergen that left the profile while the calendar was away leaves the filter, one chosen by hand stays', () => {
  const dietaryAllergenInfo = [{ category: ALLERGEN_TAG_ID, id: MILK, name: 'Milk' }];
  const profile = { dashFilterMatchesTasteProfile: true, dietaryAllergenInfo };
  const store = makeStore({ user: makeUser(profile) });
  store.dispatch(presetFilters);
  store.dispatch(setCommonFilter(['allergen', [MILK, EGG]]));
  store.dispatch(setTasteProfile([]));
  store.dispatch(presetFilters);
  expect(selectCommonFilters(store.getState()).allergen).toEqual([EGG]);
});
