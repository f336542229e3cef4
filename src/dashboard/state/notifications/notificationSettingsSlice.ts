import { createAction, createReducer } from '@reduxjs/toolkit';

import type { V3State } from '../v3State';

export interface NotificationType {
  id: number;
  name: string;
  optIn: boolean;
}

export interface NotificationSettingsState {
  notificationTypes: NotificationType[];
  notificationOptedOut: { id: number }[];
}

export const SET_NOTIFICATION_TYPES = 'V3/dashboard/my-account/SET_NOTIFICATION_TYPES';
export const SET_NOTIFICATION_OPTED_OUT = 'V3/dashboard/my-account/SET_NOTIFICATION_OPTED_OUT';

export const setNotificationTypes = createAction<NotificationType[]>(SET_NOTIFICATION_TYPES);
export const storeOptedOutNotifications = createAction<{ id: number }[]>(SET_NOTIFICATION_OPTED_OUT);

const initialState: NotificationSettingsState = { notificationTypes: [], notificationOptedOut: [] };

export const notificationSettingsReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(setNotificationTypes, (state, { payload }) => {
      state.notificationTypes = payload;
    })
    .addCase(storeOptedOutNotifications, (state, { payload }) => {
      state.notificationOptedOut = payload;
    });
});

export const selectNotificationSettings = (state: V3State) => state.dashboard.NotificationSettings;
