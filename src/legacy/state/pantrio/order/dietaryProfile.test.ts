import { clearLocalStorage, getDataFromLocalStorage, setDataInLocalStorage } from '@/core/session/storage';
import { set_location } from '../../app/header';
import { SET_METATAGS } from '../../app/metatags';
import type { LegacyProductContext } from '../../app/user';
import { store_dietary_profile } from '../../app/userOperations';
import { CANAL, HARBOR, makeLegacyStore } from '../../testing/makeLegacyStore';
import { selectOrderModal } from '../pantrioSelectors';
import { applyDietaryProfileFilters, restoreOrderModalFiltersFromLocalStorage } from './dietaryProfile';
import { changeOrderModal, openOrderModal, resetOrderModal, setOrderModalFilters } from './orderModalSlice';

type Profile = LegacyProductContext['dietary_allergen_info'];

const KEY = 'dashboard.orderModal.isDietaryProfileApplied';
const [peanuts, vegan] = [
  { category: 13, id: 40, name: 'Peanuts' },
  { category: 12, id: 50, name: 'Vegan' },
];
const NONE = { allergenTagIds: [], dietaryRestrictionTagIds: [] };
const BOTH = { allergenTagIds: [40], dietaryRestrictionTagIds: [50] };

beforeEach(clearLocalStorage);

function signIn(profile: Profile, hasDictionaries = true) {
  const store = makeLegacyStore({ profile: { dietary_allergen_info: profile } });
  if (hasDictionaries) store.dispatch(SET_METATAGS({ allergen: { 40: peanuts }, dietary: { 50: vegan } }));
  const shown = async () => {
    const modal = selectOrderModal(store.getState());
    return {
      filters: modal.filters,
      hasNotice: modal.isApplyingDietaryProfileWarningModalVisible,
      hasTick: modal.isDietaryProfileApplied,
      stored: await getDataFromLocalStorage(KEY),
    };
  };
  return { dispatch: store.dispatch, shown };
}

const applied = { filters: BOTH, hasNotice: true, hasTick: true, stored: true };
const untouched = { filters: NONE, hasNotice: false, hasTick: false, stored: null };

test.each<[string, Profile, boolean, object]>([
  ['known tags', [{ id: 40 }, { id: 50 }], true, applied],
  ['no dictionaries', [peanuts, vegan], false, applied],
  [
    'an allergen that the dictionary lacks',
    [{ id: 99, category: 13 }, peanuts, vegan],
    true,
    { ...applied, filters: { ...BOTH, allergenTagIds: [99, 40] } },
  ],
  ['a tag that nobody can place', [peanuts, vegan, { id: 99 }], true, untouched],
  ['neither dictionaries nor categories', [{ id: 40 }], false, untouched],
  ['no entries', [], true, { ...untouched, hasNotice: true }],
])('applying a profile with %s', async (_what, profile, hasDictionaries, outcome) => {
  const { dispatch, shown } = signIn(profile, hasDictionaries);
  dispatch(applyDietaryProfileFilters({ shouldApply: true }));
  expect(await shown()).toEqual(outcome);
});

test("changing a filter by hand unchecks the profile's box, and unchecking that removes its filters and the stored choice", async () => {
  const { dispatch, shown } = signIn([peanuts, vegan]);
  dispatch(applyDietaryProfileFilters({ shouldApply: true }));
  dispatch(setOrderModalFilters({ allergenTagIds: [40] }));
  expect(await shown()).toEqual(applied);
  dispatch(setOrderModalFilters({ allergenTagIds: [] }));
  expect(await shown()).toEqual({ ...applied, filters: { ...BOTH, allergenTagIds: [] }, hasTick: false });
  dispatch(applyDietaryProfileFilters({ shouldApply: false }));
  expect(await shown()).toEqual({ ...untouched, stored: false });
});

test('a filter that was chosen by hand stays on other menus, whatever happens to the profile', async () => {
  const { dispatch, shown } = signIn([peanuts]);
  const [milk, diets] = [42, { dietaryRestrictionTagIds: [] }];
  dispatch(openOrderModal({ loadId: 'first', locationId: HARBOR.id, mealId: 12 }));
  dispatch(setOrderModalFilters({ allergenTagIds: [milk] }));
  dispatch(resetOrderModal());
  dispatch(openOrderModal({ loadId: 'second', locationId: HARBOR.id, mealId: 12 }));
  dispatch(set_location({ pantrio: CANAL }));
  expect((await shown()).filters).toEqual({ ...diets, allergenTagIds: [milk] });

  await setDataInLocalStorage(KEY, true);
  await dispatch(restoreOrderModalFiltersFromLocalStorage());
  expect(await shown()).toMatchObject({ filters: { ...diets, allergenTagIds: [40, milk] }, hasTick: true });
  const soy = 41;
  dispatch(setOrderModalFilters({ allergenTagIds: [40, milk, soy] }));
  dispatch(store_dietary_profile([vegan]));
  await dispatch(restoreOrderModalFiltersFromLocalStorage());
  const withVegan = { allergenTagIds: [milk, soy], dietaryRestrictionTagIds: [50] };
  expect(await shown()).toMatchObject({ filters: withVegan, hasTick: true });
  dispatch(applyDietaryProfileFilters({ shouldApply: false }));
  expect((await shown()).filters).toEqual({ ...diets, allergenTagIds: [milk, soy] });
});

test.each<[boolean, Profile, object]>([
  [true, [peanuts, vegan], { ...applied, hasNotice: false }],
  [true, [], { ...untouched, stored: false }],
  [false, [peanuts], { ...untouched, stored: false }],
])('restoring the choice %p for the profile %j', async (stored, profile, outcome) => {
  await setDataInLocalStorage(KEY, stored);
  const { dispatch, shown } = signIn(profile);
  await dispatch(restoreOrderModalFiltersFromLocalStorage());
  expect(await shown()).toEqual(outcome);
});

test.each<[Profile, object]>([
  [[], NONE],
  [[peanuts, { id: 99 }], BOTH],
])(
  'when the profile has become %j, the box is unchecked and the filters are %j',
  async (profile, filters) => {
    await setDataInLocalStorage(KEY, true);
    const { dispatch, shown } = signIn(profile);
    dispatch(changeOrderModal({ filters: BOTH, isDietaryProfileApplied: true, profileFilters: BOTH }));
    await dispatch(restoreOrderModalFiltersFromLocalStorage());
    expect(await shown()).toMatchObject({ filters, hasTick: false });
  },
);
