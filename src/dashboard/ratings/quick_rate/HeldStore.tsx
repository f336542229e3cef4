import type { Store } from '@reduxjs/toolkit';
import { type ReactNode, useState } from 'react';
import { Provider, useStore } from 'react-redux';

import type { V3State } from '@/dashboard/state/v3State';

interface HeldStoreProps {
  children: ReactNode;
  selectIsOpen: (state: V3State) => boolean;
}

function hold(store: Store<V3State>, selectIsOpen: HeldStoreProps['selectIsOpen']): Store<V3State> {
  let held = store.getState();
  const getState = () => {
    if (selectIsOpen(store.getState())) held = store.getState();
    return held;
  };
  return { ...store, getState };
}

/**
 * Closing a drawer resets its state, but the drawer still has to slide away. Meanwhile its content reads the last state
 * in which it was open. Operations always get the real one.
 */
export function HeldStore({ children, selectIsOpen }: HeldStoreProps) {
  const store = useStore<V3State>();
  const [heldStore] = useState(() => hold(store, selectIsOpen));
  return <Provider store={heldStore}>{children}</Provider>;
}
