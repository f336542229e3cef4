import { createContext, type ReactNode, use, useCallback, useEffect, useState } from 'react';

import { type AnalyticsClient, startAnalytics } from '@/platform/analytics';
import { operatingSystem } from '@/platform/device';
import { logToSecondAnalytics } from '@/platform/secondAnalytics';
import { config, FIREBASE_ANALYTICS_ENABLED, MIXPANEL_ANALYTICS_ENABLED } from '../config';

/** Null until product analytics has started, and always in builds without it. */
export const MixpanelContext = createContext<AnalyticsClient | null>(null);

// One client for the whole process, even if the provider mounts again.
let starting: Promise<AnalyticsClient> | null = null;

export function MixpanelProvider({ children }: { children: ReactNode }) {
  const [client, setClient] = useState<AnalyticsClient | null>(null);
  useEffect(() => {
    if (!MIXPANEL_ANALYTICS_ENABLED) return;
    starting ??= startAnalytics(config.mixpanelToken);
    starting.then(setClient).catch(() => undefined);
  }, []);
  return <MixpanelContext value={client}>{children}</MixpanelContext>;
}

/**
 * Sends events of sign-in, registration and the older interface. The dashboard has its own `useTrackAnalytics`, which
 * adds the user's data. Product analytics drops events before its start. Only product analytics gets `aboutUser`.
 */
export function useTrackAnalytics() {
  const client = use(MixpanelContext);
  return useCallback(
    async (eventName: string, properties: Record<string, unknown> = {}, aboutUser?: object) => {
      if (!eventName) return;
      const event = { ...properties, platform: operatingSystem };
      client?.trackWithProperties(eventName, { ...event, ...aboutUser });
      if (FIREBASE_ANALYTICS_ENABLED) await logToSecondAnalytics(eventName, event);
    },
    [client],
  );
}
