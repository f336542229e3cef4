/*
 * Works out a person's recent charges and answers with those of a month or with a single one and
 * its lines. Bills of past days are grouped into debts, and each debt gets its status from its
 * date and its place in the list. Nothing is kept between requests: a single charge is found by
 * computing the list again, which works because ids depend only on date and company.
 */
import type { Call, Route } from '../http/router';
import { notFound, ok, route } from '../http/router';
import { companiesOf } from '../world/accounts';
import { addDays, datesBetween, localDate, mondayOf, todayOf } from '../world/clock';
import { dishes } from '../world/dishes';
import { findMeal, mealTypes } from '../world/services';
import type { Bill } from '../world/subsidies';
import { billFor, priceOf } from '../world/subsidies';

interface Charge {
  id: number;
  date: string;
  amount: number;
  bills: Bill[];
  status: 'failed' | 'pending' | 'succeeded';
}

/** Six digits: the day, then the company. */
const chargeId = (date: string, companyId: number) =>
  (Math.round(Date.parse(date) / 86_400_000) % 9000) * 100 + 100_000 + companyId;

/** The person's debts, by day or by week, whichever the company uses. The latest comes first. */
function debtsOf({ world, person }: Call): Omit<Charge, 'status'>[] {
  const today = todayOf(world.clock);
  // Covers the four weeks before the current one and this week's days up to yesterday.
  const past = datesBetween(addDays(mondayOf(today), -28), addDays(today, -1));
  const debts = companiesOf(person).flatMap((company) => {
    // A weekly company charges a Wednesday's meals on the Sunday of that week, a daily one on the
    // day itself. The set below then reduces the seven days to one date.
    const chargedOn = (date: string) => (company.charges === 'weekly' ? addDays(mondayOf(date), 6) : date);
    return [...new Set(past.map(chargedOn))].flatMap((date) => {
      const days = past.filter((day) => chargedOn(day) === date);
      const bills = days.flatMap((day) =>
        mealTypes.map((type) => billFor(world, person, company.id, day, type)),
      );
      const amount = bills.reduce((sum, bill) => sum + bill.subtotal - bill.subsidy, 0);
      // Leaves out dates on which the subsidy covered everything, and the current week as long as
      // its Sunday isn't over.
      return amount > 0 && date < today ? [{ id: chargeId(date, company.id), date, amount, bills }] : [];
    });
  });
  return debts.sort((a, b) => b.date.localeCompare(a.date));
}

/** The latest debt is pending. The second-latest debt at the start of the world was refused by the card. */
function chargesOf(call: Call): Charge[] {
  const debts = debtsOf(call);
  // Debts are sorted from the latest, so index 1 is the second-latest. Counting from the world's
  // first day keeps the failure on the same charge when the clock moves on. With fewer than two
  // such debts, none fails.
  const refused = debts.filter(({ date }) => date < call.world.firstDay)[1];
  return debts.map((debt, index) => {
    if (index === 0) return { ...debt, status: 'pending' };
    return { ...debt, status: debt === refused ? 'failed' : 'succeeded' };
  });
}

/** Cards are charged on the evening of the last day. */
function summary({ id, date, amount, status }: Charge) {
  const evening = localDate(date, 'America/Los_Angeles').set({ hour: 21 }).toISO();
  return { transaction_id: id, charge_date: status === 'pending' ? null : evening, amount, status };
}

/** Splits the amount over the lines. The last one takes the rounding difference. */
function lineItems(call: Call, { bills, amount }: Charge) {
  const lines = bills.flatMap((bill) => bill.lines);
  const total = lines.reduce((sum, line) => sum + priceOf(line) * line.quantity, 0);
  let [counted, charged] = [0, 0];
  return lines.map((line) => {
    counted += priceOf(line) * line.quantity;
    // Rounds the running total and subtracts what earlier lines took, so the shares add up to the
    // amount: 100 over three equal lines gives 33, 34 and 33.
    const share = Math.round((amount * counted) / total) - charged;
    charged += share;
    const mealType = findMeal(call.world, line.meal)?.service.mealType ?? '';
    const description = `(${mealType}) ${dishes.get(line.item)?.name ?? ''}, ${line.quantity}`;
    return { meal_id: line.meal, description, total_charge: share };
  });
}

export const chargeRoutes: Route[] = [
  route('GET /api/v4/pantrio/me/transactions', (call) => {
    // The day of the charge decides, not that of the meal: a week that begins on 30 March 2026 is
    // charged on 5 April and listed under April.
    const month = `${call.query.get('year')}-${(call.query.get('month') ?? '').padStart(2, '0')}`;
    const charges = chargesOf(call).filter((charge) => charge.date.startsWith(month));
    return ok(charges.map(summary));
  }),
  route('GET /api/v4/pantrio/me/transactions/:id', (call) => {
    const charge = chargesOf(call).find(({ id }) => String(id) === call.params[0]);
    return charge ? ok({ ...summary(charge), line_items: lineItems(call, charge) }) : notFound;
  }),
];
