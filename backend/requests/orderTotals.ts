/*
 * Adds up bills into the totals that the app shows for a week, a day or a single service. Bills
 * are made per company, day and meal type, and what the person pays is the subtotal minus the
 * subsidy. The way a company charges decides the period: with weekly charging the sums cover the
 * whole week and the charge is given once, otherwise the charge belongs to a day.
 */
import { pictureAddress } from '../pictures/addresses';
import { companiesOf } from '../world/accounts';
import { addDays, datesBetween, mondayOf } from '../world/clock';
import { dishes } from '../world/dishes';
import type { Company, MealType } from '../world/places';
import { companyOf } from '../world/places';
import { findMeal, mealTypes, servicesOn } from '../world/services';
import type { Bill } from '../world/subsidies';
import { billFor, priceOf } from '../world/subsidies';
import type { OrderLine } from '../world/world';
import { priceWithFees } from './dishAnswers';
import type { Asker } from './mealServiceAnswers';

export function weekOf(date: string): string[] {
  return datesBetween(mondayOf(date), addDays(mondayOf(date), 6));
}

function itemAnswer({ world, origin }: Asker, line: OrderLine) {
  // A dish or meal that isn't found gives empty names and a location id of 0, so one such line
  // doesn't stop the whole total.
  const dish = dishes.get(line.item);
  const location = findMeal(world, line.meal)?.service.location;
  return {
    id: line.item,
    name: dish?.name ?? '',
    image: pictureAddress(origin, 'dishes', dish?.slug ?? ''),
    quantity: line.quantity,
    location_id: location?.id ?? 0,
    location_name: location?.name ?? '',
  };
}

/** Only subsidised meals have these figures. The last two exist only if the company pays a number of days each week. */
function subsidyFigures({ rule, remaining, fullDays }: Bill) {
  // Spreading a false or missing value adds no keys, so a figure that doesn't apply is left out
  // instead of being sent as null.
  return {
    ...(rule.type !== 'none' && {
      lowest_level_subsidy_rule_amount: rule.amount,
      remaining_orderable_amount: remaining,
      subsidy_remaining: remaining,
    }),
    ...(fullDays && {
      full_subsidy_days_used: fullDays.used,
      full_subsidy_days_available: fullDays.available,
    }),
  };
}

export function sum(bills: Bill[], field: 'subtotal' | 'subsidy'): number {
  return bills.reduce((total, bill) => total + bill[field], 0);
}

/** The bill of every meal type that is served to the person on that day, or that they ordered. */
export function billsOn({ world, person }: Asker, company: Company, date: string): Map<MealType, Bill> {
  // Going through `mealTypes` below instead of the services gives one bill per type, in a fixed
  // order, even when two of the company's offices serve it. A second bill for the same type would
  // count its amounts twice.
  const served = person.memberships
    .filter((membership) => membership.companyId === company.id)
    .flatMap((membership) => servicesOn(world, membership.locationId, date))
    .map((service) => service.mealType);
  const bills = mealTypes
    .filter((mealType) => served.includes(mealType))
    .map((mealType): [MealType, Bill] => [mealType, billFor(world, person, company.id, date, mealType)]);
  return new Map(bills);
}

function companyTotal(asker: Asker, company: Company, dates: string[]) {
  const days = dates
    .map((date) => ({ date, bills: billsOn(asker, company, date) }))
    .filter(({ bills }) => bills.size > 0);
  const all = days.flatMap(({ bills }) => [...bills.values()]);
  // With weekly charging the charge stands on the company, otherwise on each day. A subtotal of
  // 3000 with a subsidy of 2000 gives a charge of 1000.
  const isWeekly = company.charges === 'weekly';
  return {
    id: company.id,
    name: company.name,
    subtotal: sum(all, 'subtotal'),
    subsidy: sum(all, 'subsidy'),
    ...(isWeekly && { weekly_user_charge: sum(all, 'subtotal') - sum(all, 'subsidy') }),
    days: Object.fromEntries(
      days.map(({ date, bills }) => {
        const ofDay = [...bills.values()];
        const [subtotal, subsidy] = [sum(ofDay, 'subtotal'), sum(ofDay, 'subsidy')];
        const types = [...bills].map(([mealType, bill]) => [
          mealType,
          {
            num_items: bill.lines.reduce((count, line) => count + line.quantity, 0),
            subtotal: bill.subtotal,
            items: bill.lines.map((line) => itemAnswer(asker, line)),
            ...subsidyFigures(bill),
          },
        ]);
        const charge = isWeekly ? {} : { daily_user_charge: subtotal - subsidy };
        return [date, { subtotal, subsidy, ...charge, meal_types: Object.fromEntries(types) }];
      }),
    ),
  };
}

export function weekTotal(asker: Asker, date: string) {
  return {
    companies: companiesOf(asker.person).map((company) => companyTotal(asker, company, weekOf(date))),
  };
}

/** If a company charges by the week, this contains the whole week, so that the days add up to the charge. */
export function dayTotal(asker: Asker, date: string) {
  return {
    companies: companiesOf(asker.person).map((company) =>
      companyTotal(asker, company, company.charges === 'weekly' ? weekOf(date) : [date]),
    ),
  };
}

/** The app labels these amounts with the meal type, or with the week if the company charges by the week. */
export function serviceTotal(
  asker: Asker,
  date: string,
  place: { locationId: number; mealType: string; time: string },
) {
  const { world, person } = asker;
  // The time has to match to the second. An unknown service and an office without a membership
  // both give null, so a caller can't tell them apart.
  const service = servicesOn(world, place.locationId, date).find(
    (candidate) =>
      candidate.mealType === place.mealType && candidate.time.toFormat('HH:mm:ss') === place.time,
  );
  if (!service || !person.memberships.some((membership) => membership.locationId === place.locationId))
    return null;
  const company = companyOf(service.location.companyId);
  const bill = billFor(world, person, company.id, date, service.mealType);
  // The bill covers this meal type for the whole day at the company, so lines that belong to
  // another service are filtered out here.
  const lines = bill.lines.filter((line) => findMeal(world, line.meal)?.service === service);
  // `full` minus `cost` is what ends up in `taxes_and_fees`. If a price of 1200 comes to 1100 in
  // `priceWithFees`, two boxes have a `full` of 2400 and a `cost` of 2200, which leaves 200.
  const costs = lines.map((line) => {
    const price = priceOf(line);
    return { line, cost: priceWithFees(price) * line.quantity, full: price * line.quantity };
  });
  const totalThisService = costs.reduce((total, { full }) => total + full, 0);
  // This decides what counts as another service: the served meal types of the whole week, or just
  // this meal type on this day.
  const bills =
    company.charges === 'weekly'
      ? weekOf(date).flatMap((day) => [...billsOn(asker, company, day).values()])
      : [bill];
  const [subtotal, subsidy] = [sum(bills, 'subtotal'), sum(bills, 'subsidy')];
  const charge = subtotal - subsidy;
  return {
    items: costs.map(({ line, cost }) => ({ ...itemAnswer(asker, line), cost })),
    subtotal: totalThisService,
    subsidy,
    taxes_and_fees: totalThisService - costs.reduce((total, { cost }) => total + cost, 0),
    subtotal_other_services: subtotal - totalThisService,
    total: charge,
    total_this_service: totalThisService,
    ...(company.charges === 'weekly' ? { weekly_user_charge: charge } : { daily_user_charge: charge }),
    ...subsidyFigures(bill),
  };
}
