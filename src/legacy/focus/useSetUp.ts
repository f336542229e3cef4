import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { shallowEqual } from 'react-redux';

import { inBackground } from '@/core/http/inBackground';
import { useReload } from '@/ui/pages/useReload';
import { type LegacyThunk, useLegacyDispatch } from '../state/store';

interface Reload {
  /** Loads the same data again in the background: see `useReload`. By default, the set-up does that. */
  reload?: LegacyThunk<unknown>;
  hasFailed?: boolean;
}

/**
 * Runs a screen's set-up once the screen is ready (see `useProductScreen`), and again if an input has changed, also
 * while the screen was covered. Returning to the screen alone doesn't run it, unless the data may be outdated or has
 * failed to load.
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
  // Before the first frame, which would otherwise show data of the last visit.
  useLayoutEffect(() => {
    if (!isReady || shallowEqual(lastInputs.current, inputs)) return;
    lastInputs.current = inputs;
    run();
  }, [isReady, inputs]);
}
