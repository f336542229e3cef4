import type { ReactNode } from 'react';
import { Provider } from 'react-redux';

import { stores } from './stores';

interface StoreProviderProps {
  isUserOnDashboard3: boolean;
  children: ReactNode;
}

/** The store of the generation that the user belongs to. What stands below stays mounted when it changes. */
export function StoreProvider({ isUserOnDashboard3, children }: StoreProviderProps) {
  return isUserOnDashboard3 ? (
    <Provider store={stores.v3}>{children}</Provider>
  ) : (
    <Provider store={stores.v2}>{children}</Provider>
  );
}
