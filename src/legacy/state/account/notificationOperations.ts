import { isLostAnswer } from '@/core/http/lostAnswers';
import {
  fetchNotificationSettings,
  saveNotificationChoice,
} from '@/dashboard/state/notifications/notificationRequests';
import { add_app_error } from '../app/appErrors';
import { selectCookies, selectIsSignedIn } from '../app/user';
import type { LegacyState, LegacyThunk } from '../store';
import {
  notificationLoadFailed,
  notificationLoadStarted,
  notificationSaveEnded,
  notificationsLoaded,
  notificationSwitched,
  selectMyAccountState,
} from './myAccountSlice';

function readSession(getState: () => LegacyState) {
  return { cookies: selectCookies(getState()), isSignedIn: () => selectIsSignedIn(getState()) };
}

export const loadNotificationTypes = (): LegacyThunk => async (dispatch, getState) => {
  const { cookies, isSignedIn } = readSession(getState);
  const getShownTypes = () => selectMyAccountState(getState()).notificationTypes;
  dispatch(notificationLoadStarted());
  try {
    const loaded = await fetchNotificationSettings({ cookies }, getShownTypes);
    if (isSignedIn()) dispatch(notificationsLoaded(loaded));
  } catch (error) {
    dispatch(notificationLoadFailed());
    await dispatch(add_app_error(error));
  }
};

/** Names this change for `add_app_error`. */
export const NOTIFICATION_CHOICE = 'notification choice';

/** The switch moves at once. When the save fails it goes back, unless it was switched again since. */
export const toogleNotificationPrefrences =
  (id: number, optIn: boolean): LegacyThunk =>
  async (dispatch, getState) => {
    const { cookies, isSignedIn } = readSession(getState);
    dispatch(notificationSwitched({ id, optIn }));
    try {
      await saveNotificationChoice(
        { cookies, param: { notification_type_id: id, opt_in: optIn } },
        isSignedIn,
      );
      dispatch(notificationSaveEnded({ id, optIn, outcome: 'saved' }));
    } catch (error) {
      const outcome = isLostAnswer(error) ? 'unconfirmed' : 'refused';
      dispatch(notificationSaveEnded({ id, optIn, outcome }));
      await dispatch(add_app_error(error, NOTIFICATION_CHOICE));
    }
  };
