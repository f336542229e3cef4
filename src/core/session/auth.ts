import { createContext, useContext } from 'react';

/** Lets screens sign the user in and out. The value never changes while the root view is mounted. */
export interface AuthContextValue {
  signIn: () => Promise<void>;
  signOut: () => Promise<void>;
  loading: () => Promise<void>;
  setIsUserOnDashboard3: () => Promise<void>;
  showEnvironmentInfoModal: () => Promise<void>;
  hideEnvironmentInfoModal: () => Promise<void>;
}

const nothing = async () => {};

export const AuthContext = createContext<AuthContextValue>({
  signIn: nothing,
  signOut: nothing,
  loading: nothing,
  setIsUserOnDashboard3: nothing,
  showEnvironmentInfoModal: nothing,
  hideEnvironmentInfoModal: nothing,
});

export const useAuth = () => useContext(AuthContext);
