import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { shallowEqual } from 'react-redux';

import { useReload } from '@/ui/pages/useReload';

interface Reload {
  /** Loads the same data again: see `useReload`. Without it the set-up does. */
  reload?: () => unknown;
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
  setUp: () => unknown,
  { hasFailed, reload = setUp }: Reload = {},
): void {
  const lastInputs = useRef<readonly unknown[]>(null);
  const noteLoad = useReload(isReady, reload, hasFailed);
  const run = useEffectEvent(() => {
    noteLoad();
    setUp();
  });
  // Before the paint, which would show what the last visit has left.
  useLayoutEffect(() => {
    if (!isReady || shallowEqual(lastInputs.current, inputs)) return;
    lastInputs.current = inputs;
    run();
  }, [isReady, inputs]);
}
