/** Logs an event to the second analytics service. Loads its library only now, since most builds don't contain it. */
export async function logToSecondAnalytics(
  eventName: string,
  properties: Record<string, unknown>,
): Promise<void> {
  const { getAnalytics, logEvent } = await import('@react-native-firebase/analytics');
  logEvent(getAnalytics(), eventName, properties);
}
