import {
  cents_to_dollars_display,
  cents_to_dollars_display_no_decimal,
  dollars_to_dollars_display,
  to_cents,
  to_dollars_number,
  to_dollars_string,
} from './money';
import { calculatePercentage, format_number, format_percent, round_to_two_decimals } from './numbers';

it.each([
  [123456, '$1,234.56'],
  [-550, '$-5.50'],
  [-123456, '$-1,234.56'],
  [5, '$0.05'],
  [0, '$0.00'],
  [100000000, '$1,000,000.00'],
])('shows %d cents as %s', (cents, text) => {
  expect(cents_to_dollars_display(cents)).toBe(text);
  expect(dollars_to_dollars_display(cents / 100)).toBe(text);
  expect(to_cents(text)).toBe(cents);
  expect(to_cents(to_dollars_number(cents))).toBe(cents);
});

it('writes amounts for a field, a headline and a request', () => {
  expect(to_dollars_string(123456)).toBe('1234.56');
  expect(cents_to_dollars_display_no_decimal(123456)).toBe('$1,235');
  expect([19.999, 12.5].map(to_cents)).toEqual([2000, 1250]);
  expect(format_number('1234567')).toBe('1,234,567');
  expect(format_percent(0.256)).toBe('26%');
  expect(round_to_two_decimals(1.236)).toBe(1.24);
});

it.each([
  [5, 0, false, null],
  [undefined, 10, false, null],
  [0, 10, false, 0],
  [15, 10, true, 100],
  [15, 10, false, 150],
  [1, 8, false, 13],
])('takes %p of %p as a percentage (clamped: %p): %p', (part, total, clamp, percentage) => {
  expect(calculatePercentage(part, total, clamp)).toBe(percentage);
});
