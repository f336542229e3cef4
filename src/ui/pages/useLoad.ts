import { useEffect, useEffectEvent, useState } from 'react';

export interface Load {
  status: 'error' | 'loading' | 'success';
  /** Repeats the load. */
  refresh: () => void;
  /** For `useReload`: what is shown stays until it has succeeded. */
  reload: () => Promise<void>;
}

/**
 * Runs a load when the view mounts. `load` tells whether it succeeded: a slice's own flags often can't, because a save
 * sets them too. `loadAgain` is for what has been loaded before.
 */
export function useLoad(load: () => Promise<boolean>, loadAgain = load): Load {
  const [status, setStatus] = useState<Load['status']>('loading');
  const run = useEffectEvent(load);
  useEffect(() => {
    if (status === 'loading') void run().then((isLoaded) => setStatus(isLoaded ? 'success' : 'error'));
  }, [status]);
  return {
    status,
    refresh: () => setStatus('loading'),
    reload: async () => {
      if (await loadAgain()) setStatus('success');
    },
  };
}
