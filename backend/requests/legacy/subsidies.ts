/*
 * Answers the older interface's questions about what an order would cost and how much subsidy is
 * used. The order total works on a draft: the wished items become order lines in a shallow copy of
 * the world, so the billing code prices them as if they were saved while the real orders stay
 * untouched. The other routes read bills from the world as it is. Routes that name a meal use that
 * meal's company, while the weekly and daily percentages use the person's selected company and are
 * grouped by Monday.
 */
import type { Call, Route } from '../../http/router';
import { fields, isRecord, notFound, ok, route } from '../../http/router';
import { selectedCompanyOf } from '../../world/accounts';
import { datesBetween, mondayOf } from '../../world/clock';
import { dishes } from '../../world/dishes';
import { boxesIn, linesOf } from '../../world/orders';
import { companyOf } from '../../world/places';
import type { Meal } from '../../world/services';
import { mealTypes } from '../../world/services';
import type { Bill } from '../../world/subsidies';
import { billFor } from '../../world/subsidies';
import type { OrderLine } from '../../world/world';
import { priceAnswer } from '../dishAnswers';
import type { Asker } from '../mealServiceAnswers';
import { billsOn, sum, weekOf } from '../orderTotals';
import { visibleMeal } from './meals';

/**
 * The bill covers the whole meal type on that date at that company, not this one meal, because
 * `billFor` takes no meal id.
 */
function billOf({ world, person }: Asker, { service }: Meal): Bill {
  return billFor(world, person, service.location.companyId, service.date, service.mealType);
}

/** The person's order lines as they would be after ordering these items. */
function draftLines({ world, person, body }: Call, meal: Meal): OrderLine[] {
  const { items } = fields(body);
  const entries: unknown[] = Array.isArray(items) ? items : [];
  // Free days are given in the order of each day's first line. So if the day has an order already, keep its line's id.
  const id = linesOf(world, person, meal)[0]?.id ?? world.lastId + 1;
  // Entries that aren't records are dropped, and so are quantities that are missing, fractional,
  // zero or negative. An empty result is a valid draft and prices the meal as if nothing were
  // ordered.
  return entries
    .filter(isRecord)
    .map((entry) => ({ item: Number(entry['item_id']), quantity: Number(entry['quantity']) }))
    .filter(({ quantity }) => Number.isInteger(quantity) && quantity > 0)
    .map((wish) => ({ ...wish, id, accountId: person.id, meal: meal.id, names: [] }));
}

function costOf(lines: OrderLine[], price: keyof ReturnType<typeof priceAnswer>): number {
  // An item without a known dish adds 0 to the sum.
  return lines.reduce((total, { item, quantity }) => {
    const dish = dishes.get(item);
    return total + (dish ? priceAnswer(dish)[price] * quantity : 0);
  }, 0);
}

function draftTotal(call: Call, meal: Meal) {
  const draft = draftLines(call, meal);
  const saved = linesOf(call.world, call.person, meal);
  // The draft replaces the saved lines of this meal, since keeping both would bill it twice. The
  // match is by object identity, so it relies on `linesOf` giving the very objects held in
  // `world.lines`.
  const lines = [...call.world.lines.filter((line) => !saved.includes(line)), ...draft];
  const asker = { ...call, world: { ...call.world, lines } };
  const company = companyOf(meal.service.location.companyId);
  // With weekly charging the "other meals" are those of the same meal type in the whole week,
  // otherwise those of the one day.
  const period = company.charges === 'weekly' ? weekOf(meal.service.date) : [meal.service.date];
  const bills = period.map((date) =>
    billFor(asker.world, asker.person, company.id, date, meal.service.mealType),
  );
  const { remaining, rule, subtotal } = billOf(asker, meal);
  // Each price includes the one before it, so the differences are the fees and the tax: 1000, 1100
  // and 1190 give a service fee of 100 and a sales tax of 90.
  const [base, withFees, full] = [
    costOf(draft, 'base'),
    costOf(draft, 'price_with_service_fees'),
    costOf(draft, 'effective'),
  ];
  const [allMeals, subsidy] = [sum(bills, 'subtotal'), sum(bills, 'subsidy')];
  return {
    subtotal: base,
    service_fee: withFees - base,
    sales_tax: full - withFees,
    other: 0,
    item_subtotal_this_meal_with_service_fees: withFees,
    taxes_with_est_transaction_fees: full - withFees,
    total_this_meal_with_transaction_fee: full,
    subtotal_other_meals: allMeals - full,
    num_other_items: boxesIn(bills.flatMap((bill) => bill.lines)) - boxesIn(draft),
    subtotal_all_meals: allMeals,
    subsidy,
    total: allMeals - subsidy,
    subsidy_remaining: remaining,
    total_user_buy_in: Math.min(rule.buyIn, subtotal),
    highest_governing_rule_type: company.charges,
  };
}

/** For companies that pay only some days of a week: how many of these the person has used in the week of that date. */
function weeklyLimits({ world, person }: Asker, companyId: number, date: string) {
  return mealTypes.flatMap((mealType) => {
    const { fullDays } = billFor(world, person, companyId, date, mealType);
    return fullDays ? [{ mealType, ...fullDays }] : [];
  });
}

const percent = (part: number, whole: number) => Math.round((part / whole) * 100);

/**
 * The buy-in counts as part of the budget. With an amount of 1500, a buy-in of 500 and 500
 * remaining, 1500 of 2000 is used, which gives 75. Several bills are pooled before dividing, so a
 * large budget weighs more than a small one.
 */
function percentUsed(bills: Bill[]): number {
  const budget = bills.reduce((total, { rule }) => total + rule.amount + rule.buyIn, 0);
  return percent(budget - bills.reduce((total, { remaining }) => total + remaining, 0), budget);
}

/** By meal type. The empty name means the whole day. */
function dailyUse(call: Call, date: string) {
  const bills = [...billsOn(call, selectedCompanyOf(call.person), date)].filter(
    ([, { rule }]) => rule.type !== 'none',
  );
  // An empty list makes the caller's `flatMap` leave this date out of the answer.
  if (bills.length === 0) return [];
  const byType = bills.map(([mealType, bill]) => [mealType, percentUsed([bill])]);
  return [[date, { '': percentUsed(bills.map(([, bill]) => bill)), ...Object.fromEntries(byType) }]];
}

function byMonday({ query }: Call, answer: (monday: string) => unknown) {
  // Dates of one week share a Monday, which the set keeps once. A week that the range touches only
  // partly is still answered as a whole.
  const mondays = new Set(datesBetween(query.get('start') ?? '', query.get('end') ?? '').map(mondayOf));
  return ok({ results: Object.fromEntries([...mondays].map((monday) => [monday, answer(monday)])) });
}

export const subsidyRoutes: Route[] = [
  route('POST /api/v4/pantrio/order_total', (call) => {
    const meal = visibleMeal(call, fields(call.body)['meal_id'], 'pantrio');
    return meal ? ok({ results: draftTotal(call, meal) }) : notFound;
  }),
  route('GET /api/v4/pantrio/subsidy_used', (call) => {
    const meal = visibleMeal(call, call.query.get('meal'), 'pantrio');
    if (!meal) return notFound;
    const { remaining, rule } = billOf(call, meal);
    const results = {
      lowest_level_subsidy_rule_amount: rule.amount,
      remaining_orderable_amount: rule.type === 'none' ? null : remaining,
      user_buy_in: rule.buyIn,
    };
    return ok({ results });
  }),
  route('GET /api/v4/pantrio/weekly_meal_limits', (call) => {
    const service = visibleMeal(call, call.query.get('meal'), 'pantrio')?.service;
    if (!service) return notFound;
    const results = weeklyLimits(call, service.location.companyId, service.date).map((limit) => ({
      meal_type: limit.mealType,
      full_subsidy_days_used: limit.used,
      full_subsidy_days_available: limit.available,
    }));
    return ok({ results });
  }),
  route('GET /api/v4/pantrio/weekly_subsidy_used', (call) =>
    byMonday(call, (monday) =>
      weeklyLimits(call, selectedCompanyOf(call.person).id, monday).map(({ available, mealType, used }) => ({
        meal_type: mealType,
        percent_subsidy_used: percent(used, available),
      })),
    ),
  ),
  route('GET /api/v4/pantrio/daily_subsidy_used', (call) =>
    byMonday(call, (monday) => Object.fromEntries(weekOf(monday).flatMap((date) => dailyUse(call, date)))),
  ),
];
