import { type ComponentType, createElement, useEffect, useState } from 'react';

import { Loading } from '../surfaces/Loading';
import { LoadFailure } from './LoadFailure';

/**
 * Screens whose code the start doesn't need, in a bundle of their own. Not with React's `lazy`: its fallback flashes even
 * when the code is already there, and after a failure it never loads again.
 */
export function laterCode<Code>(load: () => Promise<Code>, Placeholder: ComponentType = Loading) {
  let loaded: Code | undefined;
  const getLoaded = () => loaded;
  const loadOnce = async () => (loaded ??= await load());

  function useCode() {
    const [code, setCode] = useState(getLoaded);
    const [hasFailed, setHasFailed] = useState(false);
    useEffect(() => {
      if (!code && !hasFailed) loadOnce().then(setCode, () => setHasFailed(true));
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
