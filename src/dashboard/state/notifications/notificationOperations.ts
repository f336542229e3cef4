import { isBackgroundLoad } from '@/core/http/backgroundLoads';
import { addAppError } from '../appErrorsSlice';
import { selectCookies, selectIsSignedIn } from '../user/userSelectors';
import type { V3Dispatch, V3State } from '../v3State';
import { fetchNotificationSettings, saveNotificationChoice } from './notificationRequests';
import {
  selectNotificationSettings,
  storeOptedOutNotifications,
  setNotificationTypes,
} from './notificationSettingsSlice';

type GetState = () => V3State;

export const selectNotificationTypes = (state: V3State) =>
  selectNotificationSettings(state).notificationTypes;

function readSession(getState: GetState) {
  return { cookies: selectCookies(getState()), isSignedIn: () => selectIsSignedIn(getState()) };
}

/** Tells whether it succeeded. Without a list the screen shows the failure by itself. */
export const loadNotificationTypes = () => async (dispatch: V3Dispatch, getState: GetState) => {
  const { cookies, isSignedIn } = readSession(getState);
  const isInBackground = isBackgroundLoad(dispatch);
  try {
    const loaded = await fetchNotificationSettings({ cookies }, () => selectNotificationTypes(getState()));
    if (!isSignedIn()) return false;
    dispatch(setNotificationTypes(loaded.types));
    dispatch(storeOptedOutNotifications(loaded.optOutPreferences));
    return true;
  } catch (error) {
    const hasList = selectNotificationTypes(getState()).length > 0;
    if (isSignedIn() && hasList && !isInBackground) await dispatch(addAppError({ error }));
    return false;
  }
};

/** The switch moves at once, and stays there when the save fails. */
export const toogleNotificationPrefrences =
  (notification_type_id: number, optIn: boolean) => async (dispatch: V3Dispatch, getState: GetState) => {
    const { cookies, isSignedIn } = readSession(getState);
    const types = selectNotificationTypes(getState());
    dispatch(
      setNotificationTypes(
        types.map((type) => (type.id === notification_type_id ? { ...type, optIn } : type)),
      ),
    );
    try {
      await saveNotificationChoice({ cookies, param: { notification_type_id, opt_in: optIn } }, isSignedIn);
    } catch (error) {
      if (isSignedIn()) await dispatch(addAppError({ error }));
    }
  };
