import { combineReducers, configureStore, type EnhancedStore, type Reducer } from '@reduxjs/toolkit';

import { appErrorsReducer } from '../appErrorsSlice';
import { billingReducer } from '../billing/billingSlice';
import { inviteColleagueReducer } from '../invitations/inviteColleagueSlice';
import { dietaryModalReducer } from '../overlays/dietaryModalSlice';
import { itemDetailsReducer } from '../overlays/itemDetailsSlice';
import { lmoBannerReducer } from '../overlays/lmoBannerSlice';
import { orderPlacedModalReducer } from '../overlays/orderPlacedModalSlice';
import { metaTagsReducer } from '../tags/metaTagsSlice';
import { headerReducer } from '../user/headerSlice';
import { notificationSettingsReducer } from '../user/notificationSettingsSlice';
import type { UserState } from '../user/profileChanges';
import { scheduleReducer } from '../user/scheduleSlice';
import { userReducer } from '../user/userSlice';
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
