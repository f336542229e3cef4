/*
 * Holds the user's account, session cookies and company profile in the store and carries changes
 * to them to the backend. The thunks take the cookies from the store, so setUpUser has to have
 * filled it before they are dispatched. Reducers answer the thunks' lifecycle actions: view, popup
 * and filter choices are applied at pending, before the backend has answered, while a new name or
 * anonymity setting is stored after its request has succeeded. Profile reloads and filter saves
 * can overlap, so both are handed to the helpers in profileChanges together with their request id.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import type { RequestOptions } from '@/core/http/http';
import {
  CALENDAR_FILTER_OPTIONS,
  VIEW_BY_CALENDAR_TYPE,
  VIEW_BY_OPTION_VALUES,
} from '../constants/calendarConstants';
import { ALL_TEXT } from '../constants/menuConstants';
import type { DietaryRestriction, ViewMenuBy } from '../records';
import { areEqualAsString } from '../texts';
import { setUpUser } from '../userSetup';
import { createV3Thunk, type V3State } from '../v3State';
import { resetLocationFilterWhenViewByCalendarChanged, setCalendarFilter } from './calendarActions';
import { getCalendarViewTypeAndMenusViewType, type MenusViewType } from './calendarView';
import {
  changeProfile,
  chooseFilters,
  confirmFilters,
  finishFilterSave,
  finishReload,
  startReload,
  type PersistedFilters,
  type UserState,
} from './profileChanges';
import {
  getUserData,
  patchDashboardVisited,
  patchUserData,
  updateCateringUser,
  updateCoreUser,
} from './userApi';
import { setUserScheduleIdAndPrimaryLocation } from './userScheduleAction';
import { selectCookies, selectIsImpersonating, selectViewBy } from './userSelectors';

/**
 * A null id means that no account has been stored. The profile starts as an empty object, so code
 * that reads it has to cope with absent fields, such as a missing list of locations.
 */
const initialState: UserState = {
  id: null,
  email: null,
  name: null,
  isSsoUser: false,
  isManagedUser: false,
  multiUserId: null,
  dashboardVisited: false,
  cookies: null,
  userCompanyInfo: {},
  reloads: [],
  savedFilters: {},
  filterSaves: {},
};

export const fetchUserData = createV3Thunk('userSlice/fetchUserData', (_: void, { getState }) =>
  getUserData({ cookies: selectCookies(getState()) }),
);

/**
 * Sends the same request as fetchUserData, but its reducer takes just the two dietary fields from
 * the answer. It can therefore refresh the restrictions without touching the rest of the profile.
 */
export const getUserDietaryPreferences = createV3Thunk(
  'userSlice/getUserDietaryPreferences',
  (_: void, { getState }) => getUserData({ cookies: selectCookies(getState()) }),
);

/** Sends up to two requests. If one fails, what the other has saved still counts. */
export const updateUser = createV3Thunk(
  'userSlice/updateUser',
  async ({ anonymizeData, name }: { anonymizeData?: boolean; name?: string }, { dispatch, getState }) => {
    const cookies = selectCookies(getState());
    // Each argument is compared with undefined rather than tested for truth, so that
    // anonymizeData: false is sent too. An argument left out puts a plain false into the list,
    // which settles as fulfilled and sends nothing. Each success is dispatched from its own chain,
    // so it reaches the store whatever happens to the other request.
    const saves = await Promise.allSettled([
      anonymizeData !== undefined &&
        updateCateringUser({ anonymizeData, cookies }).then((saved) =>
          dispatch(anonymitySaved(saved.anonymizeData ?? anonymizeData)),
        ),
      name !== undefined &&
        updateCoreUser({ cookies, name }).then((saved) => dispatch(nameSaved(saved.name))),
    ]);
    // The list keeps its order, so if both requests fail, the reason of the anonymity request is
    // the one thrown. Throwing makes the thunk end as rejected, although a success beside it is
    // already in the store.
    const failure = saves.find((save) => save.status === 'rejected');
    if (failure) throw failure.reason;
  },
);

/** Saves nothing during an impersonation: staff have closed the overlay, but the user hasn't seen it yet. */
async function saveAsSeen(state: V3State, save: (request: RequestOptions) => Promise<void>): Promise<void> {
  // During an impersonation the promise resolves without a request, so the thunk still ends as
  // fulfilled. The pending reducers have run by then and count the overlay as seen in the store.
  if (!selectIsImpersonating(state)) await save({ cookies: selectCookies(state) });
}

export const updateUserDashboardVisited = createV3Thunk(
  'userSlice/updateUserDashboardVisited',
  (_: void, { getState }) => saveAsSeen(getState(), patchDashboardVisited),
);

export const updateUserOrderPlacePopupViewed = createV3Thunk(
  'userSlice/updateUserOrderPlacePopupViewed',
  (_: void, { getState }) =>
    saveAsSeen(getState(), ({ cookies }) =>
      patchUserData({ cookies, payload: { orderPlacePopupViewed: true } }),
    ),
);

/**
 * The filters stay wrapped in a payload field because the reducers below read them again from
 * meta.arg.payload, at the start and at the end of the save.
 */
export const updateUserDashboardPersistedFilters = createV3Thunk(
  'userSlice/updateUserDashboardPersistedFilters',
  ({ payload }: { payload: PersistedFilters }, { getState }) =>
    patchUserData({ cookies: selectCookies(getState()), payload }),
);

/** A complete view, or only a menus view to combine with the current calendar type. */
type ViewChoice = { dash3ViewMenuBy: ViewMenuBy } | { viewMenusType: MenusViewType };

/**
 * A menus view alone takes its calendar type from the current view: the parts "daily" and
 * "schedule" join to "daily_schedule". Both the thunk and its pending reducer call this, so what
 * is stored and what is sent follow the same rule.
 */
function getChosenView(choice: ViewChoice, current: ViewMenuBy | undefined): ViewMenuBy {
  if ('dash3ViewMenuBy' in choice) return choice.dash3ViewMenuBy;
  return `${getCalendarViewTypeAndMenusViewType(current).calendarViewType}_${choice.viewMenusType}`;
}

export const updateViewByMenus = createV3Thunk(
  'userSlice/updateViewByMenus',
  async (choice: ViewChoice, { dispatch, getState }) => {
    // The pending reducer has already run, so the state read here holds the new view. Combining it
    // a second time with the same menus view has to give the same result, or the backend would get
    // another view than the store.
    const dash3ViewMenuBy = getChosenView(choice, selectViewBy(getState()));
    // A complete view can change the calendar type, so the location filter and the calendar filter
    // are reset with it. A menus view keeps the calendar type and leaves both filters alone.
    if ('dash3ViewMenuBy' in choice) {
      const { calendarViewType } = getCalendarViewTypeAndMenusViewType(dash3ViewMenuBy);
      dispatch(
        resetLocationFilterWhenViewByCalendarChanged(calendarViewType === VIEW_BY_CALENDAR_TYPE.daily),
      );
      dispatch(setCalendarFilter([CALENDAR_FILTER_OPTIONS.quickFilter, { type: null, value: ALL_TEXT }]));
    }
    await patchUserData({ cookies: selectCookies(getState()), payload: { dash3ViewMenuBy } });
  },
);

const userSlice = createSlice({
  name: 'userSlice',
  initialState,
  reducers: {
    setNotifyForGuestUserValue: (user, { payload }: PayloadAction<boolean>) => {
      changeProfile(user, { notifyForNewGuests: payload });
    },
    /** What has just been saved. It counts at once, even if reloading the profile fails. */
    setTasteProfile: (user, { payload }: PayloadAction<DietaryRestriction[]>) => {
      // Even an empty list of restrictions marks the dietary set-up as completed.
      changeProfile(user, { dietaryAllergenInfo: payload, hasCompletedDietarySetup: true });
    },
    // Dispatched by updateUser with the value from the answer, or with the value sent if the
    // answer has none.
    anonymitySaved: (user, { payload }: PayloadAction<boolean>) => {
      changeProfile(user, { anonymizeData: payload });
    },
    // The name belongs to the account and not to the company profile, so it is set directly and
    // not through changeProfile.
    nameSaved: (user, { payload }: PayloadAction<string>) => {
      user.name = payload;
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(setUpUser.fulfilled, (user, { payload }) => {
        // The set-up yields undefined when it has started a sign-out. The store then stays as it
        // was, and no account gets in.
        if (!payload) return;
        const [account, profile, cookies] = payload;
        user.id = account.id;
        user.email = account.email;
        user.name = account.name;
        user.isSsoUser = account.isSsoUser;
        user.isManagedUser = account.isManagedUser;
        user.multiUserId = account.multiUserId;
        user.dashboardVisited = account.dashboardVisited;
        user.cookies = cookies;
        // Replaces the whole profile instead of merging into it. The fallback uses || so that an
        // empty view counts as missing, just like null.
        user.userCompanyInfo = {
          ...profile,
          dash3ViewMenuBy: profile.dash3ViewMenuBy || VIEW_BY_OPTION_VALUES.dailySchedule,
        };
        confirmFilters(user, profile);
      })
      .addCase(setUserScheduleIdAndPrimaryLocation, (user, { payload }) => {
        const { myScheduleCreatedAt, mySchedule, primaryLocationId } = payload;
        changeProfile(user, { mySchedule, myScheduleCreatedAt });
        // Sets the flag anew on each location, so the former primary location loses it in the same
        // pass. The ids are compared as strings, so 12 and "12" match.
        for (const location of user.userCompanyInfo.assignedLocations ?? []) {
          location.isPrimaryLocation = areEqualAsString(location.locationId, primaryLocationId);
        }
      })
      .addCase(fetchUserData.pending, (user, { meta }) => startReload(user, meta.requestId))
      .addCase(fetchUserData.rejected, (user, { meta }) => finishReload(user, meta.requestId))
      .addCase(fetchUserData.fulfilled, (user, { meta, payload }) => {
        // The locations and the view are left out of a reload, so the stored ones stay: the
        // locations carry the primary flag set above, and the view may be a choice whose save has
        // failed or is still under way.
        const { assignedLocations: _locations, dash3ViewMenuBy: _view, ...news } = payload;
        // Once the user has closed the popup, it stays closed, even if saving that has failed.
        news.orderPlacePopupViewed ||= user.userCompanyInfo.orderPlacePopupViewed === true;
        finishReload(user, meta.requestId, news);
      })
      .addCase(getUserDietaryPreferences.pending, (user, { meta }) => startReload(user, meta.requestId))
      .addCase(getUserDietaryPreferences.rejected, (user, { meta }) => finishReload(user, meta.requestId))
      .addCase(getUserDietaryPreferences.fulfilled, (user, { meta, payload }) => {
        const { dietaryAllergenInfo, hasCompletedDietarySetup } = payload;
        finishReload(user, meta.requestId, { dietaryAllergenInfo, hasCompletedDietarySetup });
      })
      // These two and the view keep the user's choice even when saving it fails.
      .addCase(updateUserDashboardVisited.pending, (user) => {
        user.dashboardVisited = true;
      })
      .addCase(updateUserOrderPlacePopupViewed.pending, (user) => {
        changeProfile(user, { orderPlacePopupViewed: true });
      })
      .addCase(updateViewByMenus.pending, (user, { meta }) => {
        // Works from the view before the change, as this runs ahead of the thunk's body.
        changeProfile(user, {
          dash3ViewMenuBy: getChosenView(meta.arg, user.userCompanyInfo.dash3ViewMenuBy),
        });
      })
      .addCase(updateUserDashboardPersistedFilters.pending, (user, { meta }) => {
        chooseFilters(user, meta.requestId, meta.arg.payload);
      })
      .addCase(updateUserDashboardPersistedFilters.fulfilled, (user, { meta }) => {
        // The last argument tells whether the backend has accepted the filters. The request id is
        // the one given to chooseFilters at pending, which ties the end of a save to its start.
        finishFilterSave(user, meta.requestId, meta.arg.payload, true);
      })
      .addCase(updateUserDashboardPersistedFilters.rejected, (user, { meta }) => {
        finishFilterSave(user, meta.requestId, meta.arg.payload, false);
      });
  },
});

export const { setNotifyForGuestUserValue, setTasteProfile } = userSlice.actions;
/**
 * Not exported, because they stand for confirmed saves and are dispatched by updateUser alone.
 * That thunk is defined further up, which works since its body doesn't run until it is dispatched.
 */
const { anonymitySaved, nameSaved } = userSlice.actions;
export const userReducer = userSlice.reducer;
