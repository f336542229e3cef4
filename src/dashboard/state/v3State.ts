/*
 * Describes the shape of the dashboard's store and derives from it the typed thunk creator,
 * dispatch and hooks that the state code and components use. The slices' modules are imported for
 * their types alone, and such imports vanish at run time. A slice can therefore import
 * createV3Thunk from here while this module names the slice's state, without the two loading each
 * other.
 */
import { createAsyncThunk, type ThunkDispatch, type UnknownAction } from '@reduxjs/toolkit';
import { useDispatch, useSelector } from 'react-redux';

import type { Operation } from '@/core/http/inBackground';
import type { ImpersonationState } from '@/core/session/impersonation';
import type { CalendarPickerState } from '@/dashboard/data/calendar/calendarPickerSlice';
import type { CalendarSliceState } from '@/dashboard/data/calendar/calendarSlice';
import type { CommonFilters } from '@/dashboard/data/calendar/commonFiltersSlice';
import type { WeeklyViewCalendarState } from '@/dashboard/data/calendar/weeklyViewCalendarSlice';
import type { FeedbackDrafts } from '@/dashboard/data/feedback/feedbackDraftsSlice';
import type { MealDetailsState } from '@/dashboard/data/meal_details/mealDetailsSlice';
import type { WarningModalsState } from '@/dashboard/data/ordering/warningModalsSlice';
import type { InvoicesState } from '@/dashboard/data/orders/invoicesSlice';
import type { OrderSummaryState } from '@/dashboard/data/orders/orderSummarySlice';
import type { PastOrdersState } from '@/dashboard/data/orders/pastOrdersSlice';
import type { UpcomingOrdersState } from '@/dashboard/data/orders/upcomingOrdersSlice';
import type { AdminPickupCodesState } from '@/dashboard/data/pickup_codes/adminPickupCodesSlice';
import type { GroupPreferencesState } from '@/dashboard/data/preferences/groupPreferencesSlice';
import type { IndividualPreferencesState } from '@/dashboard/data/preferences/individualPreferencesSlice';
import type { RatingsState } from '@/dashboard/data/quick_rate/ratingsSlice';
import type { SurveyState } from '@/dashboard/data/survey/surveySlice';
import type { BillingState } from './billing/billingSlice';
import type { InviteColleagueState } from './invitations/inviteColleagueSlice';
import type { NotificationSettingsState } from './notifications/notificationSettingsSlice';
import type { DietaryModalState } from './overlays/dietaryModalSlice';
import type { ItemDetailsModalState } from './overlays/itemDetailsSlice';
import type { LmoBannerState } from './overlays/lmoBannerSlice';
import type { OrderPlacedModalState } from './overlays/orderPlacedModalSlice';
import type { AppError, TagDictionary } from './records';
import type { HeaderState } from './user/headerSlice';
import type { UserState } from './user/profileChanges';
import type { ScheduleSettingsState } from './user/scheduleSlice';

/**
 * The state of the dashboard's store. Each slice declares its part by hand, so that the types don't depend on each
 * other in a circle.
 */
export interface V3State {
  /**
   * The keys are written by hand and have to match those under which the reducers are combined,
   * including the capitals in APP and NotificationSettings. Selectors rely on these exact paths.
   */
  dashboard: {
    adminPickupCodes: AdminPickupCodesState;
    APP: {
      header: HeaderState;
      /**
       * Holds the session cookies as well as the account and the profile, so thunks that send
       * requests can read them from here.
       */
      user: UserState;
      errors: AppError[];
      /**
       * Tags are looked up by group and then by id, as in metatags.allergen[7].
       */
      metatags: TagDictionary;
    };
    calendar: CalendarSliceState;
    calendarPicker: CalendarPickerState;
    commonFilters: CommonFilters;
    groupPreferences: GroupPreferencesState;
    individualPreferences: IndividualPreferencesState;
    inviteColleague: InviteColleagueState;
    mealDetails: MealDetailsState;
    /**
     * The schedule's settings lie apart from the user, whose profile holds the schedule's id as
     * mySchedule. Their own id is null until a schedule has been loaded.
     */
    myScheduleSettings: ScheduleSettingsState;
    NotificationSettings: NotificationSettingsState;
    orders: {
      pastOrders: PastOrdersState;
      upcomingOrders: UpcomingOrdersState;
      invoices: InvoicesState;
      orderSummary: OrderSummaryState;
    };
    shared: {
      billing: BillingState;
      dietaryModal: DietaryModalState;
      feedbackDrafts: FeedbackDrafts;
      itemDetails: ItemDetailsModalState;
      lmoBanner: LmoBannerState;
      orderPlacedModal: OrderPlacedModalState;
      ratings: RatingsState;
      warningModals: WarningModalsState;
    };
    weeklyViewCalendar: WeeklyViewCalendarState;
  };
  /**
   * Lies beside the dashboard's state and not within it, as does the survey's state below. Their
   * selectors start from the root.
   */
  impersonate: ImpersonationState;
  preferencesSurvey: SurveyState;
}

/**
 * Accepts thunks as well as plain actions, and dispatching a thunk gives back what the thunk
 * returns. The undefined says that thunks get no extra argument.
 */
export type V3Dispatch = ThunkDispatch<V3State, undefined, UnknownAction>;

/**
 * An operation that names no result is one that is awaited for its end alone.
 */
export type V3Thunk<Result = Promise<void>> = Operation<V3State, Result>;

/**
 * Fixes the types of getState and dispatch for all thunks made with it, so they need no
 * annotations of their own. Slices call it while their modules load, so this module has to be
 * evaluated before them.
 */
export const createV3Thunk = createAsyncThunk.withTypes<{ state: V3State; dispatch: V3Dispatch }>();
/**
 * Compares results by reference, as useSelector does: a selector that builds a new object on each
 * call renders its component again after every action.
 */
export const useV3Selector = useSelector.withTypes<V3State>();
/**
 * The plain useDispatch is typed for simple actions, so thunks have to be dispatched through this
 * hook to type-check.
 */
export const useV3Dispatch = useDispatch.withTypes<V3Dispatch>();
