import { configureStore, type Reducer, type UnknownAction } from '@reduxjs/toolkit';

import { resetState } from '@/core/resetState';
import { v3RootReducer } from '@/dashboard/data/rootReducer';
import { reportStoreChange } from '@/dashboard/data/unfinishedSaves';
import { rootReducer } from '@/legacy/state/rootReducer';

const isDevelopment = process.env.NODE_ENV !== 'production';

// The state may hold callbacks of dialogs, caught errors and date objects. The development check skips these and still
// checks everything else.
const moments = /\.(deliveryTime|lastMinOrdersLockTime|lockTime|mealTime|normalLockTime)$/;
const callbacks = /\.(on[A-Z]\w*|handleSubmit)$/;
const notSerializable = {
  ignoredPaths: [moments, callbacks, /^dashboard\.APP\.errors\./],
  ignoredActionPaths: [moments, callbacks, 'meta.arg', 'payload.error'],
};

// On a busy machine these checks would otherwise warn of their own slowness.
const patience = { warnAfter: 1000 };

function init_store<State, Preloaded>(reducer: Reducer<State, UnknownAction, Preloaded>) {
  return configureStore({
    reducer,
    // The developer tools would expose the session's token to anyone holding the phone.
    devTools: isDevelopment,
    middleware: (getDefault) =>
      getDefault({ immutableCheck: patience, serializableCheck: { ...notSerializable, ...patience } }),
  });
}

export const initStore = () => init_store(rootReducer);

export function initV3Store() {
  const store = init_store(v3RootReducer);
  store.subscribe(reportStoreChange);
  return store;
}

/** Both generations' stores. They exist as long as the process. */
export const stores = { v2: initStore(), v3: initV3Store() };

/** Clears both stores after a sign-out without a restart. */
export function resetStores(): void {
  stores.v2.dispatch(resetState());
  stores.v3.dispatch(resetState());
}
