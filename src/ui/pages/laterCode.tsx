import { type ComponentType, createElement, useEffect, useState, useSyncExternalStore } from 'react';

import { Loading } from '../surfaces/Loading';
import { LoadFailure } from './LoadFailure';

/**
 * Screens whose code the start doesn't need, in a bundle of their own. Not with React's `lazy`: its fallback flashes even
 * when the code is already there, and after a failure it never loads again.
 */
export function laterCode<Code>(load: () => Promise<Code>, Placeholder: ComponentType = Loading) {
  let loaded: Code | undefined;
  const listeners = new Set<() => void>();
  const subscribe = (listener: () => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  };
  const loadOnce = async () => {
    loaded ??= await load();
    for (const listener of listeners) listener();
  };

  function useCode() {
    // Shared, so that a screen that failed appears as soon as another one has loaded the code.
    const code = useSyncExternalStore(subscribe, () => loaded);
    const [hasFailed, setHasFailed] = useState(false);
    useEffect(() => {
      if (!code && !hasFailed) loadOnce().catch(() => setHasFailed(true));
    }, [code, hasFailed]);
    return { code, hasFailed, loadAgain: () => setHasFailed(false) };
  }

  return {
    preload: () => void loadOnce().catch(() => undefined),
    screen: <Props extends object>(pick: (code: Code) => ComponentType<Props>) =>
      function LaterScreen(props: Props) {
        const { code, hasFailed, loadAgain } = useCode();
        if (code) return createElement(pick(code), props);
        return hasFailed ? <LoadFailure onRefresh={loadAgain} /> : <Placeholder />;
      },
  };
}
