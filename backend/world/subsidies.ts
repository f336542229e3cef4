import type { Account } from './accounts';
import { datesBetween, addDays, mondayOf } from './clock';
import { dishes } from './dishes';
import type { MealType, SubsidyRule } from './places';
import { companyOf, noSubsidy } from './places';
import { findMeal } from './services';
import type { OrderLine, World } from './world';

/** What a person's orders of one meal type on one day cost, and who pays. All amounts are cents. */
export interface Bill {
  rule: SubsidyRule;
  lines: OrderLine[];
  subtotal: number;
  subsidy: number;
  /** The amount that can still be ordered under the subsidy, including the buy-in. */
  remaining: number;
  fullDays?: { used: number; available: number };
}

export function priceOf(line: OrderLine): number {
  return dishes.get(line.item)?.price ?? 0;
}

/** The price of each single box. */
export const pricesOf = (lines: OrderLine[]) =>
  lines.flatMap((line) => Array<number>(line.quantity).fill(priceOf(line)));

/** The person's lines at one company on one local date, of one meal type or of all. */
export function linesOn(
  world: World,
  account: Account,
  companyId: number,
  date: string,
  mealType?: MealType,
): OrderLine[] {
  return world.lines.filter((line) => {
    if (line.accountId !== account.id) return false;
    const service = findMeal(world, line.meal)?.service;
    return (
      service?.date === date &&
      service.location.companyId === companyId &&
      (mealType === undefined || service.mealType === mealType)
    );
  });
}

/** The company pays the days of a week in the order in which the person ordered them. */
function daysPaidInFull(
  world: World,
  account: Account,
  companyId: number,
  date: string,
  mealType: MealType,
  available: number,
): string[] {
  const monday = mondayOf(date);
  return datesBetween(monday, addDays(monday, 6))
    .map((day) => ({ day, first: linesOn(world, account, companyId, day, mealType)[0] }))
    .flatMap(({ day, first }) => (first ? [{ day, id: first.id }] : []))
    .sort((a, b) => a.id - b.id)
    .slice(0, available)
    .map(({ day }) => day);
}

function ruleOn(
  world: World,
  account: Account,
  companyId: number,
  date: string,
  mealType: MealType,
): Pick<Bill, 'rule' | 'fullDays'> {
  if (account.guestSubsidy === 'unsubsidized') return { rule: noSubsidy };
  const rule = companyOf(companyId).subsidies[mealType];
  if (rule.fullDaysPerWeek === undefined) return { rule };
  const available = rule.fullDaysPerWeek;
  const paid = daysPaidInFull(world, account, companyId, date, mealType, available);
  const isFree = paid.includes(date) || paid.length < available;
  return { rule: isFree ? rule : noSubsidy, fullDays: { used: paid.length, available } };
}

/** What the company pays of one person's boxes. The price is the one that was shown when the box was ordered. */
export function subsidise(
  rule: SubsidyRule,
  prices: number[],
): Pick<Bill, 'remaining' | 'subsidy' | 'subtotal'> {
  let remaining = rule.amount + rule.buyIn;
  let buyIn = rule.buyIn;
  let subtotal = 0;
  let charge = 0;
  for (const price of prices) {
    const share =
      rule.buyIn > 0 ? Math.min(buyIn, price) : Math.floor((price * (100 - rule.percentage)) / 100);
    charge += Math.max(share, price - remaining);
    buyIn = Math.max(0, buyIn - price);
    remaining = Math.max(0, remaining - price);
    subtotal += price;
  }
  return { subtotal, subsidy: subtotal - charge, remaining };
}

export function billFor(
  world: World,
  account: Account,
  companyId: number,
  date: string,
  mealType: MealType,
): Bill {
  const { rule, fullDays } = ruleOn(world, account, companyId, date, mealType);
  const lines = linesOn(world, account, companyId, date, mealType);
  return { rule, lines, ...subsidise(rule, pricesOf(lines)), ...(fullDays && { fullDays }) };
}
