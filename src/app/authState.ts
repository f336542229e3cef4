export interface RootAuthState {
  /** Null until the login check has ended. */
  isAuthenticated: boolean | null;
  environmentModalVisibility: boolean;
  isUserOnDashboard3: boolean;
}

export type RootAuthAction =
  | 'LOADING'
  | 'LOGIN'
  | 'LOGOUT'
  | 'showModal'
  | 'hideModal'
  | 'setUserOnDashboard3';

export const initialAuthState: RootAuthState = {
  isAuthenticated: null,
  environmentModalVisibility: false,
  isUserOnDashboard3: false,
};

const changes: Record<RootAuthAction, Partial<RootAuthState>> = {
  LOADING: { isAuthenticated: null },
  LOGIN: { isAuthenticated: true },
  // The next user may have the other interface.
  LOGOUT: { isAuthenticated: false, isUserOnDashboard3: false },
  showModal: { environmentModalVisibility: true },
  hideModal: { environmentModalVisibility: false },
  setUserOnDashboard3: { isUserOnDashboard3: true },
};

export const authReducer = (state: RootAuthState, action: RootAuthAction): RootAuthState => ({
  ...state,
  ...changes[action],
});
