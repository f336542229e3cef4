/*
 * Turns a generated list of intervals into a drop-down of their labels and maps a picked label
 * back to its dates. The parent holds the selection, so a pick shows only when it comes back
 * through `selectedInterval`.
 */
import { useToday } from '@/dashboard/common/useToday';
import { PeriodDropDown } from '../widgets/PeriodDropDown';
import { type CalendarInterval, isUpcomingInterval } from './intervals';

interface IntervalSelectorProps {
  selectedInterval: { start?: string | null; end?: string | null };
  generateIntervals: (today: string) => CalendarInterval[];
  handlePicker: (interval: { start: string; end: string }) => void;
}

/** Chooses what a calendar shows: the upcoming meals or one month. */
export function IntervalSelector({
  selectedInterval,
  generateIntervals,
  handlePicker,
}: IntervalSelectorProps) {
  const intervals = generateIntervals(useToday());
  // The upcoming interval is matched by kind, since its dates move with today; a month must match
  // on both dates. A null start matches nothing.
  const selected = isUpcomingInterval(selectedInterval)
    ? intervals.find(isUpcomingInterval)
    : intervals.find(({ start, end }) => start === selectedInterval.start && end === selectedInterval.end);
  const onIntervalSelect = (value: string) => {
    const picked = intervals.find((interval) => interval.value === value);
    if (picked) handlePicker({ start: picked.start, end: picked.end });
  };
  return (
    <PeriodDropDown
      onPick={onIntervalSelect}
      periods={intervals.map(({ value }) => value)}
      value={selected?.value ?? ''}
    />
  );
}
