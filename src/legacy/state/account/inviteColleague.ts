/** The reducer and the requests are those of the newer interface. These operations use the older store. */

import { askUntilSettled } from '@/core/http/askAgain';
import { isLostAnswer } from '@/core/http/lostAnswers';
import { codeOf } from '@/dashboard/state/codedError';
import {
  getEmailTemplates,
  type Invitation,
  sendInviteToRegisterEmail,
} from '@/dashboard/state/invitations/inviteColleagueApi';
import {
  REFUSAL_CODES,
  setBusy,
  setEmailTemplates,
  setIsModalVisible,
  setIsSendSuccessToastVisible,
  setSendEmailErrorCode,
} from '@/dashboard/state/invitations/inviteColleagueSlice';
import { add_app_error } from '../app/appErrors';
import { isCateringEnabled, isPantrioEnabled, selectCookies, selectProductContextData } from '../app/user';
import type { LegacyState, LegacyThunk } from '../store';

export const getInviteColleagueState = (state: LegacyState) => state.dashboard.APP.inviteColleague;

export const loadInviteColleagueEmailTemplates = (): LegacyThunk => async (dispatch, getState) => {
  const state = getState();
  const products = selectProductContextData(state);
  const isLoaded = Object.keys(getInviteColleagueState(state).emailTemplates).length > 0;
  if (isLoaded || !(isPantrioEnabled(products) || isCateringEnabled(products))) return;
  const cookies = selectCookies(state);
  try {
    await askUntilSettled(async () => dispatch(setEmailTemplates(await getEmailTemplates({ cookies }))));
  } catch (error) {
    await dispatch(add_app_error(error));
  }
};

/**
 * Returns what the form has to show. If it can explain a refusal, the store keeps the code as `sendEmailErrorCode`.
 * After a lost answer the form shows nothing, because the user gets a general notice.
 */
export const sendInviteEmail =
  (invitation: Omit<Invitation, 'companyId'>): LegacyThunk<Promise<'sent' | 'failed' | null>> =>
  async (dispatch, getState) => {
    dispatch(setBusy(true));
    try {
      await sendInviteToRegisterEmail({ ...invitation, cookies: selectCookies(getState()) });
      dispatch(setIsModalVisible(false));
      dispatch(setIsSendSuccessToastVisible(true));
      return 'sent';
    } catch (error) {
      const code = codeOf(error);
      if (code && REFUSAL_CODES.has(code)) {
        dispatch(setSendEmailErrorCode(code));
        return null;
      }
      return isLostAnswer(error) ? null : 'failed';
    } finally {
      dispatch(setBusy(false));
    }
  };

/** Returns the code of the last refusal and removes it from the store. */
export const takeSendEmailErrorCode = (): LegacyThunk<string | null> => (dispatch, getState) => {
  const code = getInviteColleagueState(getState()).sendEmailErrorCode;
  dispatch(setSendEmailErrorCode(null));
  return code;
};
