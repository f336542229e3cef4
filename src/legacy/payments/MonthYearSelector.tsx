import { getMonthYears, type MonthYear } from '@/core/values/dates';
import { useToday } from '@/dashboard/common/useToday';
import { datePickerFormat, fromDatePickerFormat } from '../widgets/dateFormatters';
import { PeriodDropDown } from '../widgets/PeriodDropDown';

interface MonthYearSelectorProps {
  selected_month_year: MonthYear;
  select_handler_factory: (monthYear: MonthYear) => void;
}

/** The current month and the eleven before it. */
export function MonthYearSelector({ select_handler_factory, selected_month_year }: MonthYearSelectorProps) {
  const months = getMonthYears({ excludeNextMonth: true, today: useToday() });
  return (
    <PeriodDropDown
      onPick={(label) => select_handler_factory(fromDatePickerFormat(label))}
      periods={months.map(({ label }) => label)}
      value={datePickerFormat(selected_month_year)}
    />
  );
}
