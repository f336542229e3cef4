import { getMonthYears, MONTH_NAMES, type MonthYear, type MonthYearOption } from '@/core/values/dates';
import { useToday } from '@/dashboard/common/useToday';
import { Picker } from '@/ui/fields/Picker';
import { actuatedNormalize } from '@/ui/theme/sizing';

const FULL_WIDTH = 200;

interface MonthPickerProps {
  /** Also called for the month that is selected already. */
  onChange: (month: MonthYearOption) => void;
  selected: MonthYear;
  /** On a screen 375 wide. */
  width?: number;
}

/** Chooses this month or one of the eleven before it. */
export function MonthPicker({ onChange, selected, width = FULL_WIDTH }: MonthPickerProps) {
  const months = getMonthYears({ excludeNextMonth: true, today: useToday() });
  return (
    <Picker
      isCompact={width < FULL_WIDTH}
      items={months}
      onChange={onChange}
      selectedItemButtonWidth={actuatedNormalize(width)}
      selectedItemLabel={`${MONTH_NAMES[selected.month - 1]} ${selected.year}`}
    />
  );
}
