import { Mixpanel } from 'mixpanel-react-native';

export interface AnalyticsClient {
  trackWithProperties: (eventName: string, properties: Record<string, unknown>) => void;
}

/** Starts the product analytics of the project with this token. */
export async function startAnalytics(token: string): Promise<AnalyticsClient> {
  const mixpanel = new Mixpanel(token, false);
  await mixpanel.init();
  return { trackWithProperties: (eventName, properties) => mixpanel.track(eventName, properties) };
}
