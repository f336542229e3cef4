import type * as phone from './secondAnalytics';

/** Browsers are only used for development: events are logged to the console instead of being sent. */
export const logToSecondAnalytics: typeof phone.logToSecondAnalytics = async (eventName, properties) =>
  console.debug(eventName, properties);
