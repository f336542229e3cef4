import { useState } from 'react';
import { Provider } from 'react-redux';

import { V2App } from '@/legacy/shell/V2App';
import { rootReducer } from '@/legacy/state/rootReducer';
import { init_store } from './stores';

const initStore = () => init_store(rootReducer);

/** The older interface with its store. Only its own users need that store, so it is created here. */
export function LegacyRoot() {
  const [store] = useState(initStore);
  return (
    <Provider store={store}>
      <V2App />
    </Provider>
  );
}
