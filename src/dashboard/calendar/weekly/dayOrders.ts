import { createSelector } from '@reduxjs/toolkit';

import { selectWeeklyOrderTotalData } from '@/dashboard/data/calendar/weeklyViewCalendarSelectors';
import type { OrderTotal, OrderTotalItem } from '@/dashboard/state/records';

/** What the user picks up at one location for one meal type. */
export interface DayOrderLocation {
  locationId: number;
  locationName: string;
  mealType: string;
  /** The number of boxes. */
  totalItems: number;
}

export interface DayOrdersSummary {
  orders: DayOrderLocation[];
  /** The number of different dishes. */
  ordersCount: number;
}

function addLine(summary: DayOrdersSummary, mealType: string, line: OrderTotalItem): void {
  const { location_id: locationId, location_name: locationName, quantity } = line;
  const row = summary.orders.find((order) => order.locationId === locationId && order.mealType === mealType);
  if (row) row.totalItems += quantity;
  else summary.orders.push({ locationId, locationName, mealType, totalItems: quantity });
  summary.ordersCount += 1;
}

/** By date, over all companies. A day without orders has no entry. */
export function createDateWiseOrderMapping({ companies = [] }: OrderTotal): Record<string, DayOrdersSummary> {
  const summaries: Record<string, DayOrdersSummary> = {};
  for (const [date, day] of companies.flatMap(({ days }) => Object.entries(days))) {
    for (const [mealType, { items, num_items }] of Object.entries(day.meal_types)) {
      if (!num_items) continue;
      const summary = (summaries[date] ??= { orders: [], ordersCount: 0 });
      for (const line of items) addLine(summary, mealType, line);
    }
  }
  return summaries;
}

export const selectDateWiseOrders = createSelector([selectWeeklyOrderTotalData], createDateWiseOrderMapping);
