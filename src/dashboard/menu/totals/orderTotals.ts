import { createSelector } from '@reduxjs/toolkit';

import { selectIsCalendarDatePast } from '@/dashboard/common/calendarViewSelectors';
import { selectCalendar, selectOrderTotal } from '@/dashboard/data/calendar/calendarSelectors';
import type { OrderingState } from '@/dashboard/data/ordering/orderSaving';
import { selectOrderSummary } from '@/dashboard/data/orders/orderSummarySlice';
import type {
  OrderTotal,
  OrderTotalCompany,
  OrderTotalDay,
  OrderTotalMealType,
} from '@/dashboard/state/records';
import type { V3State } from '@/dashboard/state/v3State';

/** Selectors for an order total: what was ordered, and what the user owes. */

const noCompanies: OrderTotalCompany[] = [];

function filterRecord<Value>(record: Record<string, Value>, isKept: (value: Value) => boolean) {
  return Object.fromEntries(Object.entries(record).filter(([, value]) => isKept(value)));
}

const hasEntries = (record: object) => Object.keys(record).length > 0;

/** Removes meal types without orders, and then empty days and companies. */
export function pruneOrderTotal({ companies = noCompanies }: OrderTotal): { companies: OrderTotalCompany[] } {
  const pruneDay = (day: OrderTotalDay): OrderTotalDay => ({
    ...day,
    meal_types: filterRecord(day.meal_types, ({ num_items }) => num_items > 0),
  });
  const pruned = companies.map((company) => {
    const days = Object.entries(company.days).map(([date, day]) => [date, pruneDay(day)] as const);
    return {
      ...company,
      days: Object.fromEntries(days.filter(([, { meal_types }]) => hasEntries(meal_types))),
    };
  });
  return { companies: pruned.filter(({ days }) => hasEntries(days)) };
}

const getMealTypes = ({ companies = noCompanies }: OrderTotal): [string, OrderTotalMealType][] =>
  companies
    .flatMap(({ days }) => Object.values(days))
    .flatMap(({ meal_types }) => Object.entries(meal_types));

export interface TotalsOwed {
  dailyOwed: number;
  /** True also for a charge of 0. */
  hasDailySubsidy: boolean;
  hasWeeklySubsidy: boolean;
  weeklyOwed: number;
}

const isCharge = (charge: number | null | undefined) => charge != null;
const sum = (charges: (number | null | undefined)[]) =>
  charges.reduce<number>((total, charge) => total + (charge ?? 0), 0);

/** The amounts owed to all companies together. Each company counts by day or by week. */
export function getTotalsOwed({ companies = noCompanies }: OrderTotal): TotalsOwed {
  const weekly = companies.map(({ weekly_user_charge }) => weekly_user_charge);
  const daily = companies
    .flatMap(({ days }) => Object.values(days))
    .map(({ daily_user_charge }) => daily_user_charge);
  return {
    dailyOwed: sum(daily),
    hasDailySubsidy: daily.some(isCharge),
    hasWeeklySubsidy: weekly.some(isCharge),
    weeklyOwed: sum(weekly),
  };
}

export const selectTotalsOwed = createSelector([selectOrderTotal], getTotalsOwed);

/** Whether the amounts count everything that was ordered: "unknown" when they could not be loaded after an order. */
export type TotalsState = 'current' | 'loading' | 'unknown';

export function getTotalsState({
  isOrderTotalLoading,
  isOrderTotalOutdated,
  isPlacingOrderLoading,
}: OrderingState): TotalsState {
  if (!isOrderTotalOutdated) return 'current';
  return isOrderTotalLoading || isPlacingOrderLoading ? 'loading' : 'unknown';
}

/** The saved orders have no current total, and none is on its way with an order. A tap on the bar asks for it again. */
export const isTotalMissing = ({
  isOrderTotalOutdated,
  isPlacingOrderLoading,
  originalUserOrders,
}: OrderingState): boolean =>
  isOrderTotalOutdated && isPlacingOrderLoading === null && originalUserOrders.length > 0;

export const selectTotalsState = (state: V3State) => getTotalsState(selectCalendar(state));

/** The day's total is named after a meal type only when nothing else was ordered. */
export const isOnlyMealTypeOrdered = (total: OrderTotal, mealType: string): boolean =>
  getMealTypes(total).every(([name, { num_items }]) => name === mealType || num_items === 0);

/**
 * Whether the calendar shows a summary: there are saved orders on a day that isn't over, and their total is known or
 * can be asked for. While a day loads, the store still holds the total of the previous one.
 */
export function selectShowOrderFlyout(state: V3State): boolean {
  const calendar = selectCalendar(state);
  return (
    !calendar.isLoading &&
    calendar.originalUserOrders.length > 0 &&
    !selectIsCalendarDatePast(state) &&
    (isTotalMissing(calendar) ||
      getMealTypes(selectOrderTotal(state)).some(([, mealType]) => 'subtotal' in mealType))
  );
}

export interface OrderSummaryContent {
  /** Counted before empty companies are removed: it decides whether each company's share is shown. */
  hasMultipleCompanies: boolean;
  orderTotal: { companies: OrderTotalCompany[] };
}

const getSummary = (orderTotal: OrderTotal): OrderSummaryContent => ({
  hasMultipleCompanies: (orderTotal.companies ?? noCompanies).length > 1,
  orderTotal: pruneOrderTotal(orderTotal),
});

export const selectCalendarOrderSummary = createSelector([selectOrderTotal], getSummary);

/** The Orders tab's summary covers one day. */
export const selectSelectedDateOrderSummary = createSelector(
  [
    (state: V3State) => selectOrderSummary(state).orderSummary,
    (state: V3State) => selectOrderSummary(state).selectedDate,
  ],
  (total, date): OrderSummaryContent => {
    const summary = getSummary(total);
    if (date === null) return summary;
    const companies = summary.orderTotal.companies.flatMap((company) => {
      const day = company.days[date];
      return day ? { ...company, days: { [date]: day } } : [];
    });
    return { ...summary, orderTotal: { companies } };
  },
);
