import { configureStore } from '@reduxjs/toolkit';

import { v3RootReducer } from '@/dashboard/data/rootReducer';
import type { UserState } from '../user/profileChanges';
import type { V3State } from '../v3State';

/** The dashboard's store as the application has it, with this user signed in. */
export function makeStore({ user }: { user?: UserState } = {}) {
  const initial = v3RootReducer(undefined, { type: 'start' });
  const { dashboard } = initial;
  const preloadedState: V3State = user
    ? { ...initial, dashboard: { ...dashboard, APP: { ...dashboard.APP, user } } }
    : initial;
  return configureStore({
    reducer: v3RootReducer,
    preloadedState,
    middleware: (getDefaultMiddleware) =>
      getDefaultMiddleware({ immutableCheck: { warnAfter: 1000 }, serializableCheck: false }),
  });
}
