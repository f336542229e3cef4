import { useState } from 'react';

import type { WorkDay } from '@/dashboard/state/user/scheduleSettings';
import {
  convertTimeStampTo24Hour,
  getFormattedTime,
  getHourMinuteAndPeriod,
  NO_TIME,
  type TimeParts,
} from './officeTimes';

export const START_OF_DAY: TimeParts = { hour: '12', minute: '00', period: 'AM' };
export const END_OF_DAY: TimeParts = { hour: '11', minute: '59', period: 'PM' };

/**
 * A day's hours while its drawer is open. If the user has chosen only one time, the other is the start or end of the
 * day.
 */
export function useTimeSelection({ workDay }: { workDay: WorkDay }) {
  const [startTime, setStartTime] = useState(() => getHourMinuteAndPeriod(workDay.startTime));
  const [endTime, setEndTime] = useState(() => getHourMinuteAndPeriod(workDay.endTime));
  const [isAllDay, setIsAllDay] = useState(!workDay.startTime || !workDay.endTime);
  const start = isAllDay ? null : getFormattedTime(startTime);
  const end = isAllDay ? null : getFormattedTime(endTime);
  return {
    emptyInput: !isAllDay && (start === null || end === null),
    endTime,
    formattedEndTime: end,
    formattedStartTime: start,
    handleEndTimeChange: (timestamp: number) => {
      setEndTime(convertTimeStampTo24Hour(timestamp));
      if (!startTime.hour) setStartTime(START_OF_DAY);
      setIsAllDay(false);
    },
    handleIsAllDay: () => {
      setIsAllDay(!isAllDay);
      if (isAllDay) return;
      setStartTime(NO_TIME);
      setEndTime(NO_TIME);
    },
    handleStartTimeChange: (timestamp: number) => {
      setStartTime(convertTimeStampTo24Hour(timestamp));
      if (!endTime.hour) setEndTime(END_OF_DAY);
      setIsAllDay(false);
    },
    hasErrors: start !== null && end !== null && start >= end && 'End time must be after start time.',
    isAllDay,
    startTime,
  };
}
