import { formatDate, formatTime, TIME_FORMATS } from '@/core/values/dates';
import type { WorkDay } from '@/dashboard/state/user/scheduleSettings';

/** A time on the 12-hour clock, such as "01", "05", "PM". Office hours are wall-clock times without a zone. */
export interface TimeParts {
  hour: string;
  minute: string;
  period: string;
}

export const NO_TIME: TimeParts = { hour: '', minute: '', period: '' };

const toParts = (write: (format: string) => string): TimeParts => ({
  hour: write(TIME_FORMATS.hh),
  minute: write(TIME_FORMATS.mm),
  period: write(TIME_FORMATS.A),
});

export const getHourMinuteAndPeriod = (time: string | null): TimeParts =>
  time ? toParts((format) => formatTime(time, format, TIME_FORMATS.HHMMSS)) : NO_TIME;

/** The time of day of a picker's choice. */
export const convertTimeStampTo24Hour = (timestamp: number): TimeParts =>
  toParts((format) => formatDate(timestamp, format));

export const writeTimeParts = ({ hour, minute, period }: TimeParts) =>
  hour ? `${hour}:${minute} ${period}` : null;

/** In the backend's format: "13:05:00". */
export function getFormattedTime(time: TimeParts): string | null {
  const text = writeTimeParts(time);
  return text && formatTime(text, TIME_FORMATS.HHMMSS, TIME_FORMATS.hhmmA);
}

/**
 * The value for a time picker. Its date is recent and without a clock change: on other dates, the picker could show
 * another time.
 */
export function parseTime({ hour, minute, period }: TimeParts): Date {
  return new Date(2026, 0, 15, (Number(hour) % 12) + (period === 'PM' ? 12 : 0), Number(minute));
}

const formatTimeForDisplay = (time: string) => formatTime(time, TIME_FORMATS.hhmmA, TIME_FORMATS.HHMM);

/** A day with only one of its two times counts as a whole day. */
export const getHoursText = ({ endTime, startTime }: WorkDay) =>
  startTime && endTime ? `${formatTimeForDisplay(startTime)} - ${formatTimeForDisplay(endTime)}` : 'All day';
