/*
 * Chooses the active product and its office, and keeps the last office of each product on the
 * device. At the start `initContext` must run before `initLocation`, which does nothing without an
 * active product.
 */
import { getDataFromLocalStorage, locationKeyOf, setDataInLocalStorage } from '@/core/session/storage';
import type { LegacyThunk } from '../store';
import { type LocationMap, selectProductContext, set_location, set_product_context } from './header';
import {
  isCateringEnabled,
  isPantrioEnabled,
  type LegacyLocation,
  type Product,
  type ProductContext,
  selectProductContextData,
  selectProductRecord,
} from './user';

export const setPersistedLocation = (product: Product, location: LegacyLocation) =>
  setDataInLocalStorage(locationKeyOf(product), location);

/** Makes a product the active one. */
export const mobile_change_context_location =
  (context: ProductContext): LegacyThunk<void> =>
  (dispatch) => {
    if (context !== 'snacks') dispatch(set_product_context(context));
  };

/** The header changes at once. Resolves when the device has stored the office for the active product. */
export const setLocation =
  (locations: LocationMap): LegacyThunk =>
  async (dispatch, getState) => {
    // Only the active product's office is stored; the offices of other products in `locations`
    // change in the state alone.
    const product = selectProductContext(getState());
    const chosen = product && locations[product];
    dispatch(set_location(locations));
    if (chosen) await setPersistedLocation(product, chosen);
  };

export const initContext = (): LegacyThunk<void> => (dispatch, getState) => {
  // A product that is already active stays. Otherwise Pantrio comes before catering, and a user
  // with offices in neither keeps null, which the set-up answers with a logout.
  if (selectProductContext(getState())) return;
  const products = selectProductContextData(getState());
  if (isPantrioEnabled(products)) dispatch(set_product_context('pantrio'));
  else if (isCateringEnabled(products)) dispatch(set_product_context('catering'));
};

/** Chooses the last used office for each product, or the first one. */
export const initLocation = (): LegacyThunk => async (dispatch, getState) => {
  if (!selectProductContext(getState())) return;
  async function restore(product: Product) {
    const stored = await getDataFromLocalStorage<LegacyLocation>(locationKeyOf(product));
    const locations = selectProductRecord(getState(), product)?.company.locations ?? [];
    // Only the stored id counts, and the rest comes from the loaded profile. With offices 418 and
    // 412, a stored 412 gives 412, a stored 999 gives 418, and an empty list gives null.
    const location = locations.find(({ id }) => id === stored?.id) ?? locations[0] ?? null;
    if (location) void setPersistedLocation(product, location);
    return location;
  }
  const [catering, pantrio] = await Promise.all([restore('catering'), restore('pantrio')]);
  dispatch(set_location({ catering, pantrio }));
};
