import { configureStore, type Reducer, type UnknownAction } from '@reduxjs/toolkit';

import { forgetOpenedLinks } from '@/core/navigation/deepLinks';
import { endOperationsAtReset, resetState, type StateWithSession } from '@/core/resetState';
import { v3RootReducer } from '@/dashboard/data/rootReducer';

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

const resets: (() => void)[] = [];

/** Creates the store of one generation. */
export function init_store<State extends StateWithSession, Preloaded>(
  reducer: Reducer<State, UnknownAction, Preloaded>,
) {
  const store = configureStore({
    reducer,
    // The developer tools would expose the session's token to anyone holding the phone.
    devTools: isDevelopment,
    middleware: (getDefault) =>
      getDefault({
        immutableCheck: patience,
        serializableCheck: { ...notSerializable, ...patience },
      }).prepend(endOperationsAtReset),
  });
  resets.push(() => store.dispatch(resetState()));
  return store;
}

export const initV3Store = () => init_store(v3RootReducer);

/**
 * Android can close the window and open another one in the same process. The new one begins like the first. What still
 * runs keeps the old store, and sends what it has to send.
 */
export function beginWindow() {
  resets.length = 0;
  forgetOpenedLinks();
  return initV3Store();
}

/** Clears each generation's store after a sign-out without a restart, and after a restart that failed. */
export function resetStores(): void {
  for (const reset of resets) reset();
}
