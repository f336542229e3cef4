import { configureStore, type Reducer, type UnknownAction } from '@reduxjs/toolkit';

import { resetState } from '../core/resetState';
import { rootReducer } from '../legacy/state/rootReducer';
import { v3RootReducer } from './v3RootReducer';

const isDevelopment = process.env.NODE_ENV !== 'production';

// What dialogs call back, what was caught and moments in a zone live in the state as they are. The development check
// passes over them and watches the rest.
const moments = /\.(deliveryTime|lastMinOrdersLockTime|lockTime|normalLockTime)$/;
const callbacks = /\.on[A-Z]\w*$/;
const notSerializable = {
  ignoredPaths: [moments, callbacks, /^dashboard\.APP\.errors\./],
  ignoredActionPaths: [moments, callbacks, 'meta.arg', 'payload.error'],
};

function init_store<State, Preloaded>(reducer: Reducer<State, UnknownAction, Preloaded>) {
  return configureStore({
    reducer,
    // The tools would show the session's token to whoever holds the phone.
    devTools: isDevelopment,
    middleware: (getDefault) => getDefault({ serializableCheck: notSerializable }),
  });
}

export const initStore = () => init_store(rootReducer);
export const initV3Store = () => init_store(v3RootReducer);

/** Both generations' stores, for the life of the process. */
export const stores = { v2: initStore(), v3: initV3Store() };

/** After a sign-out without a restart nothing of the last person is left. */
export function resetStores(): void {
  stores.v2.dispatch(resetState());
  stores.v3.dispatch(resetState());
}
