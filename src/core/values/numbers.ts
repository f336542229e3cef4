/** 1234567 becomes "1,234,567". */
export function format_number(value: number | string): string {
  return String(value).replace(/\d(?=(\d{3})+(?!\d))/g, '$&,');
}

export function limitNumber(value: number, lower: number, upper: number): number {
  return Math.min(Math.max(value, lower), upper);
}

/** Null when there is nothing to compare. */
export function calculatePercentage(
  part?: number | null,
  total?: number | null,
  clamp = false,
): number | null {
  if (part == null || !total) return null;
  const percentage = Math.round((part / total) * 100);
  return clamp ? limitNumber(percentage, 0, 100) : percentage;
}

export const format_percent = (fraction: number) => `${Math.round(fraction * 100)}%`;

export const round_to_two_decimals = (value: number) => Math.round(value * 100) / 100;
