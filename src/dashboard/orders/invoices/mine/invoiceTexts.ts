import { DATE_FORMATS, formatDate } from '@/core/values/dates';

/** A card is charged wherever its owner is, so the date is in the phone's zone. */
export const formatChargeDate = (chargeDate: string | null): string =>
  chargeDate ? formatDate(chargeDate, DATE_FORMATS.MMDDYY) : '-';

// Only the first parenthesis names the meal. With another comma behind it, the number belongs to the dish's name.
const LINE = /^[^(]*\(([^)]+)\)\s*([^,]+),\s*(\d+)(?!.*,)/;

/** The parts of a description like "(Lunch) Grilled Bowl, 2", or null when it has another form. */
export function parseLineDescription(description: string) {
  const [, mealType, itemName, quantity] = LINE.exec(description) ?? [];
  return mealType && itemName && quantity ? { itemName, mealType, quantity } : null;
}
