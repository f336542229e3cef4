import { useState } from 'react';
import { Provider } from 'react-redux';

import { v3RootReducer } from '@/dashboard/data/rootReducer';
import { V3App } from '@/dashboard/shell/V3App';
import { init_store } from './stores';

const initV3Store = () => init_store(v3RootReducer);

/**
 * The newer interface with its store. The store is created when somebody is signed in, so it holds nothing of the person
 * before. What still runs after a sign-out keeps the old store, and sends what it has to send with its own session.
 */
export function DashboardRoot() {
  const [store] = useState(initV3Store);
  return (
    <Provider store={store}>
      <V3App />
    </Provider>
  );
}
