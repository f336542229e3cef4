import type { AnalyticsClient } from './analytics';

/** What happens in a browser is development and counts for nothing: the events can be read in the console. */
export async function startAnalytics(_token: string): Promise<AnalyticsClient> {
  return { trackWithProperties: (eventName, properties) => console.debug(eventName, properties) };
}
