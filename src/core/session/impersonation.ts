import type { UnknownAction } from '@reduxjs/toolkit';

/** The operator's staff can view the application as another user. Both stores hold this state. */
export interface ImpersonationState {
  email: string;
  name: string;
  id: number | string;
  isSelected: boolean;
  isImpersonating: boolean;
}

export type ImpersonationSession = Partial<ImpersonationState>;

export const SET_IMPERSONATE_SESSION = 'impersonate/SET_IMPERSONATE_SESSION';

export const setImpersonateSession = (payload: ImpersonationSession) => ({
  type: SET_IMPERSONATE_SESSION,
  payload,
});

const initialState: ImpersonationState = {
  email: '',
  name: '',
  id: '',
  isSelected: false,
  isImpersonating: false,
};

const isSetSession = (action: UnknownAction): action is ReturnType<typeof setImpersonateSession> =>
  action.type === SET_IMPERSONATE_SESSION;

export function impersonateReducer(state = initialState, action: UnknownAction): ImpersonationState {
  return isSetSession(action) ? { ...state, ...action.payload } : state;
}
