import type { AnalyticsClient } from './analytics';

/** Browsers are only used for development: events are logged to the console instead of being sent. */
export async function startAnalytics(_token: string): Promise<AnalyticsClient> {
  return { trackWithProperties: (eventName, properties) => console.debug(eventName, properties) };
}
