import { useState } from 'react';

import {
  DATE_FORMATS,
  formatDate,
  getToday,
  isDaySameOrAfter,
  isDaySameOrBefore,
  toDateObject,
} from '@/core/values/dates';
import type { OutOfOfficeRange } from '@/dashboard/state/user/scheduleSettings';
import { RangeForm } from '../RangeDrawer';

/** A shared first or last day counts too. */
const overlap = (first: OutOfOfficeRange, second: OutOfOfficeRange) =>
  isDaySameOrBefore(first.startDate, second.endDate) && isDaySameOrAfter(first.endDate, second.startDate);

// The day on the phone: in the evening it is already tomorrow in UTC.
const toDay = (timestamp: number) => formatDate(timestamp, DATE_FORMATS.YYYYMMDD);

const show = (day: string, earliest: string) => ({
  minimumDate: toDateObject(earliest),
  text: formatDate(day, DATE_FORMATS.MMMDDYYYY),
  value: toDateObject(day),
});

interface DateRangeSelectionProps {
  onClose: () => void;
  onSave: (range: OutOfOfficeRange) => void;
  outOfOfficeDays: OutOfOfficeRange[];
}

export function DateRangeSelection({ onClose, onSave, outOfOfficeDays }: DateRangeSelectionProps) {
  const [today] = useState(() => getToday(DATE_FORMATS.YYYYMMDD));
  const [range, setRange] = useState({ endDate: today, startDate: today });
  return (
    <RangeForm
      end={{
        ...show(range.endDate, range.startDate),
        label: 'End Date',
        onChange: (timestamp) => setRange({ ...range, endDate: toDay(timestamp) }),
      }}
      error={outOfOfficeDays.some((listed) => overlap(range, listed)) && 'Date is already selected'}
      mode="date"
      onCancel={onClose}
      onSave={() => onSave(range)}
      start={{
        ...show(range.startDate, today),
        label: 'Start Date',
        onChange: (timestamp) => setRange({ endDate: toDay(timestamp), startDate: toDay(timestamp) }),
      }}
    />
  );
}
