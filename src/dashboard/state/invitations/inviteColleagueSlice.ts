import { createAction, createReducer } from '@reduxjs/toolkit';

import { COMPANY_EMAIL_VALIDATION_ERROR_CODES } from '@/core/enums';
import { askUntilSettled } from '@/core/http/askAgain';
import { VALID_VALIDATION, type ValidationResult } from '@/core/values/validators';
import { addAppError } from '../appErrorsSlice';
import { codeOf } from '../codedError';
import { selectCookies, selectUserCompanyLocations } from '../user/userSelectors';
import type { V3Dispatch, V3State } from '../v3State';
import {
  getEmailTemplates,
  sendInviteToRegisterEmail,
  type EmailTemplates,
  type Invitation,
} from './inviteColleagueApi';

export interface InviteColleagueState {
  busy: boolean;
  emailTemplates: EmailTemplates;
  isSendSuccessToastVisible: boolean;
  isVisible: boolean;
  /** Why the backend refused the last invitation. */
  sendEmailErrorCode: string | null;
}

export const SET_BUSY = 'dashboard/invite-colleague/SET_BUSY';
export const SET_EMAIL_TEMPLATES = 'dashboard/invite-colleague/SET_EMAIL_TEMPLATES';
export const SET_IS_MODAL_VISIBLE = 'dashboard/invite-colleague/SET_MODAL_VISIBLE';
export const SET_IS_SUCCESS_TOAST_VISIBLE = 'dashboard/invite-colleague/SET_IS_SUCCESS_TOAST_VISIBLE';
export const SET_SEND_EMAIL_ERROR_CODE = 'dashboard/invite-colleague/SET_SEND_EMAIL_ERROR_CODE';

export const setBusy = createAction<boolean>(SET_BUSY);
export const setEmailTemplates = createAction<EmailTemplates>(SET_EMAIL_TEMPLATES);
export const setIsModalVisible = createAction<boolean>(SET_IS_MODAL_VISIBLE);
export const setIsSendSuccessToastVisible = createAction<boolean>(SET_IS_SUCCESS_TOAST_VISIBLE);
export const setSendEmailErrorCode = createAction<string | null>(SET_SEND_EMAIL_ERROR_CODE);

const initialState: InviteColleagueState = {
  busy: false,
  emailTemplates: {},
  isSendSuccessToastVisible: false,
  isVisible: false,
  sendEmailErrorCode: null,
};

export const inviteColleagueReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(setBusy, (state, { payload }) => {
      state.busy = payload;
    })
    .addCase(setEmailTemplates, (state, { payload }) => {
      state.emailTemplates = payload;
    })
    .addCase(setIsModalVisible, (state, { payload }) => {
      state.isVisible = payload;
    })
    .addCase(setIsSendSuccessToastVisible, (state, { payload }) => {
      state.isSendSuccessToastVisible = payload;
    })
    .addCase(setSendEmailErrorCode, (state, { payload }) => {
      state.sendEmailErrorCode = payload;
    });
});

export const getInviteColleagueState = (state: V3State) => state.dashboard.inviteColleague;

// Only the first location counts: it is the primary one.
export const isCateringEnabled = (state: V3State) =>
  selectUserCompanyLocations(state)?.[0]?.isCateringLocation ?? false;
export const isPantrioEnabled = (state: V3State) =>
  selectUserCompanyLocations(state)?.[0]?.isPantrioLocation ?? false;

export function validateMessage({ message }: { message: string }): ValidationResult {
  return message.trim() ? VALID_VALIDATION : { errorMessage: 'Message cannot be empty', valid: false };
}

export const showInviteColleagueModal = () => setIsModalVisible(true);

export const hideInviteColleagueModal = () => (dispatch: V3Dispatch) => {
  dispatch(setSendEmailErrorCode(null));
  dispatch(setIsModalVisible(false));
};

export const loadInviteColleagueEmailTemplates =
  () =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
    const state = getState();
    const isLoaded = Object.keys(getInviteColleagueState(state).emailTemplates).length > 0;
    if (isLoaded || !(isPantrioEnabled(state) || isCateringEnabled(state))) return;
    const cookies = selectCookies(state);
    try {
      await askUntilSettled(async () => dispatch(setEmailTemplates(await getEmailTemplates({ cookies }))));
    } catch (error) {
      await dispatch(addAppError({ error }));
    }
  };

/** The refusals that the form can explain. */
export const REFUSAL_CODES = new Set<string>(Object.values(COMPANY_EMAIL_VALIDATION_ERROR_CODES));

export const sendInviteEmail =
  (invitation: Invitation) =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
    dispatch(setBusy(true));
    try {
      await sendInviteToRegisterEmail({ ...invitation, cookies: selectCookies(getState()) });
      dispatch(hideInviteColleagueModal());
      dispatch(setIsSendSuccessToastVisible(true));
    } catch (error) {
      const code = codeOf(error);
      if (code && REFUSAL_CODES.has(code)) dispatch(setSendEmailErrorCode(code));
      else await dispatch(addAppError({ error }));
    } finally {
      dispatch(setBusy(false));
    }
  };
