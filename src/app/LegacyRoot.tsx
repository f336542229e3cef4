import { Provider } from 'react-redux';

import { V2App } from '@/legacy/shell/V2App';
import { rootReducer } from '@/legacy/state/rootReducer';
import { init_store } from './stores';

export const initStore = () => init_store(rootReducer);

export const v2Store = initStore();

/** The older generation with its store, which nobody else's start creates. */
export const LegacyRoot = () => (
  <Provider store={v2Store}>
    <V2App />
  </Provider>
);
