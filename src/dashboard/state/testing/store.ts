import { combineReducers, configureStore, type EnhancedStore, type Reducer } from '@reduxjs/toolkit';

import { appErrorsReducer } from '../appErrorsSlice';
import { billingReducer } from '../billingSlice';
import { dietaryModalReducer } from '../dietaryModalSlice';
import { headerReducer } from '../headerSlice';
import { inviteColleagueReducer } from '../inviteColleagueSlice';
import { itemDetailsReducer } from '../itemDetailsSlice';
import { lmoBannerReducer } from '../lmoBannerSlice';
import { metaTagsReducer } from '../metaTagsSlice';
import { notificationSettingsReducer } from '../notificationSettingsSlice';
import { orderPlacedModalReducer } from '../orderPlacedModalSlice';
import type { UserState } from '../profileChanges';
import { scheduleReducer } from '../scheduleSlice';
import { userReducer } from '../userSlice';
import type { V3Dispatch, V3State } from '../v3State';

/** The dashboard's store with the slices of this folder; a test adds the others that it needs. */
export function makeStore({
  slices = {},
  user,
}: { slices?: Record<string, Reducer>; user?: UserState } = {}) {
  const dashboard = combineReducers({
    APP: combineReducers({
      errors: appErrorsReducer,
      header: headerReducer,
      metatags: metaTagsReducer,
      user: userReducer,
    }),
    inviteColleague: inviteColleagueReducer,
    myScheduleSettings: scheduleReducer,
    NotificationSettings: notificationSettingsReducer,
    shared: combineReducers({
      billing: billingReducer,
      dietaryModal: dietaryModalReducer,
      itemDetails: itemDetailsReducer,
      lmoBanner: lmoBannerReducer,
      orderPlacedModal: orderPlacedModalReducer,
    }),
    ...slices,
  });
  return startStore(combineReducers({ dashboard }), user);
}

export function startStore(reducer: Reducer, user?: UserState) {
  const store: unknown = configureStore({
    reducer,
    preloadedState: user ? { dashboard: { APP: { user } } } : undefined,
    middleware: (getDefaultMiddleware) =>
      getDefaultMiddleware({ immutableCheck: { warnAfter: 1000 }, serializableCheck: false }),
  });
  return store as EnhancedStore<V3State> & { dispatch: V3Dispatch };
}
