import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { shallowEqual } from 'react-redux';

import { inBackground } from '@/core/http/inBackground';
import { useReload } from '@/ui/pages/useReload';
import { type LegacyThunk, useLegacyDispatch } from '../state/store';

interface Reload {
  /** Loads the same data again, in the background: see `useReload`. Without it the set-up does. */
  reload?: LegacyThunk<unknown>;
  hasFailed?: boolean;
}

/**
 * Runs a screen's set-up once it is ready (see `useProductScreen`), and again when an input changes. What changes
 * while the screen is covered is caught up when it is ready again; coming back alone runs nothing, unless the data may
 * be outdated or failed to load.
 */
export function useSetUp(
  isReady: boolean,
  inputs: readonly unknown[],
  setUp: LegacyThunk<unknown>,
  { hasFailed, reload = setUp }: Reload = {},
): void {
  const dispatch = useLegacyDispatch();
  const lastInputs = useRef<readonly unknown[]>(null);
  const noteLoad = useReload(isReady, () => dispatch(inBackground(reload)), hasFailed);
  const run = useEffectEvent(() => {
    noteLoad();
    dispatch(setUp);
  });
  // Before the paint, which would show what the last visit has left.
  useLayoutEffect(() => {
    if (!isReady || shallowEqual(lastInputs.current, inputs)) return;
    lastInputs.current = inputs;
    run();
  }, [isReady, inputs]);
}
