import { timeDuration } from '@/core/values/dates';

export interface FormattedDuration {
  days: number;
  hours: number;
  minutes: number;
}

/** A countdown's parts. A deadline that has passed has a negative number of days. */
export function formatDuration(seconds: number): FormattedDuration {
  const duration = timeDuration(seconds, 'seconds');
  return { days: Math.floor(seconds / 86_400), hours: duration.hours(), minutes: duration.minutes() };
}
