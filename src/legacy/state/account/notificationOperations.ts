import { isLostAnswer } from '@/core/http/lostAnswers';
import {
  fetchNotificationSettings,
  setNotificationOptedOut,
} from '@/dashboard/state/notifications/notificationsApi';
import { add_app_error } from '../app/appErrors';
import { selectCookies } from '../app/user';
import type { LegacyThunk } from '../store';
import {
  notificationLoadFailed,
  notificationLoadStarted,
  notificationRefused,
  notificationsLoaded,
  notificationSwitched,
} from './myAccountSlice';

export const loadNotificationTypes = (): LegacyThunk => async (dispatch, getState) => {
  dispatch(notificationLoadStarted());
  try {
    dispatch(notificationsLoaded(await fetchNotificationSettings({ cookies: selectCookies(getState()) })));
  } catch (error) {
    dispatch(notificationLoadFailed());
    await dispatch(add_app_error(error));
  }
};

/** Names this change for `add_app_error`. */
export const NOTIFICATION_CHOICE = 'notification choice';

/** Changes the switch at once, and undoes that if the save is refused. */
export const toogleNotificationPrefrences =
  (id: number, optIn: boolean): LegacyThunk =>
  async (dispatch, getState) => {
    dispatch(notificationSwitched({ id, optIn }));
    try {
      const param = { notification_type_id: id, opt_in: optIn };
      await setNotificationOptedOut({ cookies: selectCookies(getState()), param });
    } catch (error) {
      if (!isLostAnswer(error)) dispatch(notificationRefused({ id, optIn }));
      await dispatch(add_app_error(error, NOTIFICATION_CHOICE));
    }
  };
