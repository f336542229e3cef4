import { configureStore, type Reducer, type UnknownAction } from '@reduxjs/toolkit';

const isDevelopment = process.env.NODE_ENV !== 'production';

// The state may hold callbacks of dialogs, caught errors and date objects. The development check skips these and still
// checks everything else.
const dateFields = /\.(deliveryTime|lastMinOrdersLockTime|lockTime|mealTime|normalLockTime)$/;
const callbacks = /\.(on[A-Z]\w*|handleSubmit)$/;
const notSerializable = {
  ignoredPaths: [dateFields, callbacks, /^dashboard\.APP\.errors\./],
  ignoredActionPaths: [dateFields, callbacks, 'meta.arg', 'payload.error'],
};

// Otherwise these checks would warn on a busy machine that they are slow.
const slowCheckLimit = { warnAfter: 1000 };

/** Creates the store of one interface. */
export const init_store = <State, Preloaded>(reducer: Reducer<State, UnknownAction, Preloaded>) =>
  configureStore({
    reducer,
    // The developer tools would expose the session's token to anyone holding the phone.
    devTools: isDevelopment,
    middleware: (getDefault) =>
      getDefault({
        immutableCheck: slowCheckLimit,
        serializableCheck: { ...notSerializable, ...slowCheckLimit },
      }),
  });
