import { getMonthYears, type MonthYear } from '@/core/values/dates';
import { useClock } from '@/dashboard/common/useClock';
import { datePickerFormat, fromDatePickerFormat } from '../widgets/dateFormatters';
import { PeriodDropDown } from '../widgets/PeriodDropDown';

interface MonthYearSelectorProps {
  selected_month_year: MonthYear;
  select_handler_factory: (monthYear: MonthYear) => void;
}

// One text, so that the clock redraws the selector only when the months have changed.
const readMonths = () =>
  getMonthYears({ excludeNextMonth: true })
    .map(({ label }) => label)
    .join();

/** The current month and the eleven before it. */
export function MonthYearSelector({ select_handler_factory, selected_month_year }: MonthYearSelectorProps) {
  return (
    <PeriodDropDown
      onPick={(label) => select_handler_factory(fromDatePickerFormat(label))}
      periods={useClock(readMonths).split(',')}
      value={datePickerFormat(selected_month_year)}
    />
  );
}
