import { createContext, useContext } from 'react';

/** How the screens below the root sign somebody in and out. One record for the life of the root view. */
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
