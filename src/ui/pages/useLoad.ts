import { useEffect, useEffectEvent, useState } from 'react';

export interface Load {
  status: 'error' | 'loading' | 'success';
  refresh: () => void;
  /** For `useReload`: the old content stays until the new data has come. */
  reload: () => Promise<void>;
}

/**
 * Runs a load when the view mounts. `load` returns whether it succeeded, because the store's flags often can't tell:
 * saves change them, too. `loadAgain` loads data again that is already shown.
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
