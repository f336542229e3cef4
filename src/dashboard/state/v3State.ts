import { createAsyncThunk, type ThunkDispatch, type UnknownAction } from '@reduxjs/toolkit';
import { useDispatch, useSelector } from 'react-redux';

import type { ImpersonationState } from '../../core/impersonation';
import type { AdminPickupCodesState } from '../data/adminPickupCodesSlice';
import type { CalendarPickerState } from '../data/calendarPickerSlice';
import type { CalendarSliceState } from '../data/calendarSlice';
import type { CommonFilters } from '../data/commonFiltersSlice';
import type { InvoicesState } from '../data/invoicesSlice';
import type { MealDetailsState } from '../data/mealDetailsSlice';
import type { OrderSummaryState } from '../data/orderSummarySlice';
import type { PastOrdersState } from '../data/pastOrdersSlice';
import type { RatingsState } from '../data/ratingsSlice';
import type { UpcomingOrdersState } from '../data/upcomingOrdersSlice';
import type { WarningModalsState } from '../data/warningModalsSlice';
import type { WeeklyViewCalendarState } from '../data/weeklyViewCalendarSlice';
import type { BillingState } from './billingSlice';
import type { DietaryModalState } from './dietaryModalSlice';
import type { HeaderState } from './headerSlice';
import type { InviteColleagueState } from './inviteColleagueSlice';
import type { ItemDetailsModalState } from './itemDetailsSlice';
import type { LmoBannerState } from './lmoBannerSlice';
import type { NotificationSettingsState } from './notificationSettingsSlice';
import type { OrderPlacedModalState } from './orderPlacedModalSlice';
import type { AppError, DashboardUser, TagDictionary } from './records';
import type { ScheduleSettingsState } from './scheduleSlice';

/**
 * The state of the dashboard's store. Each slice declares its part by hand, so that the types don't depend on each
 * other in a circle.
 */
export interface V3State {
  dashboard: {
    adminPickupCodes: AdminPickupCodesState;
    APP: {
      header: HeaderState;
      user: DashboardUser;
      errors: AppError[];
      metatags: TagDictionary;
    };
    calendar: CalendarSliceState;
    calendarPicker: CalendarPickerState;
    commonFilters: CommonFilters;
    inviteColleague: InviteColleagueState;
    mealDetails: MealDetailsState;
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
      itemDetails: ItemDetailsModalState;
      lmoBanner: LmoBannerState;
      orderPlacedModal: OrderPlacedModalState;
      ratings: RatingsState;
      warningModals: WarningModalsState;
    };
    weeklyViewCalendar: WeeklyViewCalendarState;
  };
  impersonate: ImpersonationState;
}

export type V3Dispatch = ThunkDispatch<V3State, undefined, UnknownAction>;

export const createV3Thunk = createAsyncThunk.withTypes<{ state: V3State; dispatch: V3Dispatch }>();
export const useV3Selector = useSelector.withTypes<V3State>();
export const useV3Dispatch = useDispatch.withTypes<V3Dispatch>();
