import { use, useCallback } from 'react';

import { MixpanelContext } from '../../core/analytics';
import { operatingSystem } from '../../platform/device';
import { selectUser } from '../state/userSelectors';
import { useV3Dispatch } from '../state/v3State';

/**
 * Sends an analytics event with the user's details. They are read when the event is sent, so they never cause a redraw.
 */
export function useTrackAnalytics() {
  const client = use(MixpanelContext);
  const dispatch = useV3Dispatch();
  return useCallback(
    async (eventName: string, properties: Record<string, unknown> = {}) => {
      if (!eventName || !client) return;
      dispatch((_, getState) => {
        const { email } = selectUser(getState());
        client.trackWithProperties(eventName, { ...properties, email, platform: operatingSystem });
      });
    },
    [client, dispatch],
  );
}
