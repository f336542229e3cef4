import type { Call, Route } from '../http/router';
import { notFound, ok, route } from '../http/router';
import { companiesOf } from '../world/accounts';
import { addDays, datesBetween, isoDate, localDate, mondayOf, now, todayOf } from '../world/clock';
import { dishes } from '../world/dishes';
import { findMeal, mealTypes } from '../world/services';
import type { Bill } from '../world/subsidies';
import { billFor, priceOf } from '../world/subsidies';

interface Charge {
  id: string;
  date: string;
  amount: number;
  bills: Bill[];
}

/** What the person was charged: by day or by week, as the company has it, on the evening of the last day. */
function chargesOf({ world, person }: Call): Charge[] {
  const today = todayOf(world.clock);
  const past = datesBetween(addDays(mondayOf(today), -28), addDays(today, -1));
  return companiesOf(person).flatMap((company) => {
    const chargedOn = (date: string) => (company.charges === 'weekly' ? addDays(mondayOf(date), 6) : date);
    return [...new Set(past.map(chargedOn))].flatMap((date) => {
      const days = past.filter((day) => chargedOn(day) === date);
      const bills = days.flatMap((day) =>
        mealTypes.map((type) => billFor(world, person, company.id, day, type)),
      );
      const amount = bills.reduce((sum, bill) => sum + bill.subtotal - bill.subsidy, 0);
      return amount > 0 && date < today ? [{ id: `${company.id}-${date}`, date, amount, bills }] : [];
    });
  });
}

function statusOf({ world }: Call, charge: Charge): string {
  if (charge.date >= addDays(isoDate(now(world.clock)), -2)) return 'pending';
  return charge.date.endsWith('7') ? 'failed' : 'succeeded';
}

function summary(call: Call, charge: Charge) {
  const { id, date, amount } = charge;
  const charge_date = localDate(date, 'America/Los_Angeles').set({ hour: 21 }).toISO();
  return { transaction_id: id, charge_date, amount, status: statusOf(call, charge) };
}

/** Each line carries its share of the amount; the last one takes what rounding left over. */
function lineItems(call: Call, { bills, amount }: Charge) {
  const lines = bills.flatMap((bill) => bill.lines);
  const total = lines.reduce((sum, line) => sum + priceOf(line) * line.quantity, 0);
  let [counted, charged] = [0, 0];
  return lines.map((line) => {
    counted += priceOf(line) * line.quantity;
    const share = Math.round((amount * counted) / total) - charged;
    charged += share;
    const mealType = findMeal(call.world, line.meal)?.service.mealType ?? '';
    const description = `(${mealType}) ${dishes.get(line.item)?.name ?? ''}, ${line.quantity}`;
    return { meal_id: line.meal, description, total_charge: share };
  });
}

export const chargeRoutes: Route[] = [
  route('GET /api/v4/pantrio/me/transactions', (call) => {
    const month = `${call.query.get('year')}-${(call.query.get('month') ?? '').padStart(2, '0')}`;
    const charges = chargesOf(call).filter((charge) => charge.date.startsWith(month));
    return ok(charges.toReversed().map((charge) => summary(call, charge)));
  }),
  route('GET /api/v4/pantrio/me/transactions/:id', (call) => {
    const charge = chargesOf(call).find(({ id }) => id === call.params[0]);
    return charge ? ok({ ...summary(call, charge), line_items: lineItems(call, charge) }) : notFound;
  }),
];
