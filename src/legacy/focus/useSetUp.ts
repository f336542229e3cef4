import { useEffect, useEffectEvent, useRef } from 'react';
import { shallowEqual } from 'react-redux';

/**
 * Runs a screen's set-up once it is ready (see `useProductScreen`), and again when an input changes. What changes
 * while the screen is covered is caught up when it is ready again; coming back alone runs nothing.
 */
export function useSetUp(isReady: boolean, inputs: readonly unknown[], setUp: () => unknown): void {
  const lastInputs = useRef<readonly unknown[]>(null);
  const run = useEffectEvent(setUp);
  useEffect(() => {
    if (!isReady || shallowEqual(lastInputs.current, inputs)) return;
    lastInputs.current = inputs;
    run();
  }, [isReady, inputs]);
}
