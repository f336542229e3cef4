/** Records hold money in whole cents; only these functions convert it to dollars. */
import { format_number } from './numbers';

const moneyText = (dollars: number, decimals = 2) => `$${format_number(dollars.toFixed(decimals))}`;

/** 123456 becomes "$1,234.56". */
export const cents_to_dollars_display = (cents: number) => moneyText(cents / 100);

export const cents_to_dollars_display_no_decimal = (cents: number) => moneyText(cents / 100, 0);

export const dollars_to_dollars_display = (dollars: number) => moneyText(dollars);

/** 123456 becomes "1234.56", as an input field shows it. */
export const to_dollars_string = (cents: number) => (cents / 100).toFixed(2);

export const to_dollars_number = (cents: number) => Number(to_dollars_string(cents));

export function to_cents(dollars: number | string): number {
  const amount = typeof dollars === 'number' ? dollars : Number(dollars.replace(/[^\d.-]/g, ''));
  return Math.round(amount * 100);
}
