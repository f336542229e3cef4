import { addAppError } from '../appErrorsSlice';
import { selectCookies } from '../user/userSelectors';
import type { V3State, V3Thunk } from '../v3State';
import { fetchNotificationSettings, setNotificationOptedOut } from './notificationsApi';
import {
  selectNotificationSettings,
  storeOptedOutNotifications,
  setNotificationTypes,
} from './notificationSettingsSlice';

export const selectNotificationTypes = (state: V3State) =>
  selectNotificationSettings(state).notificationTypes;

/** Tells whether it succeeded. Without a list the screen shows the failure by itself. */
export const loadNotificationTypes =
  (): V3Thunk<Promise<boolean>> => async (dispatch, getState, isInBackground) => {
    try {
      const loaded = await fetchNotificationSettings({ cookies: selectCookies(getState()) });
      dispatch(setNotificationTypes(loaded.types));
      dispatch(storeOptedOutNotifications(loaded.optOutPreferences));
      return true;
    } catch (error) {
      const hasList = selectNotificationTypes(getState()).length > 0;
      if (hasList && !isInBackground) await dispatch(addAppError({ error }));
      return false;
    }
  };

/** The switch moves at once, and stays there when the save fails. */
export const toogleNotificationPrefrences =
  (notification_type_id: number, optIn: boolean): V3Thunk =>
  async (dispatch, getState) => {
    const types = selectNotificationTypes(getState());
    dispatch(
      setNotificationTypes(
        types.map((type) => (type.id === notification_type_id ? { ...type, optIn } : type)),
      ),
    );
    try {
      const param = { notification_type_id, opt_in: optIn };
      await setNotificationOptedOut({ cookies: selectCookies(getState()), param });
    } catch (error) {
      await dispatch(addAppError({ error }));
    }
  };
