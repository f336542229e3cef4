import type { ReactNode } from 'react';
import { Provider } from 'react-redux';

import { stores } from './stores';

interface StoreProviderProps {
  isUserOnDashboard3: boolean;
  children: ReactNode;
}

/** Provides the store of the user's generation. Its children stay mounted when the store changes. */
export function StoreProvider({ isUserOnDashboard3, children }: StoreProviderProps) {
  return isUserOnDashboard3 ? (
    <Provider store={stores.v3}>{children}</Provider>
  ) : (
    <Provider store={stores.v2}>{children}</Provider>
  );
}
