import { catchUpAt } from '@/core/http/catchUp';
import { byDateString, sortPure } from '@/core/values/comparators';
import { DATE_FORMATS, formatDateWithTimezone, isBeforeToday } from '@/core/values/dates';
import type { MealFeedback } from '../feedback/feedbackRecords';

export interface PickupBox {
  boxName: string;
  pickupCode: string;
}

/** One ordered item of a coming meal service. */
export interface UpcomingOrder {
  orderDate: string;
  mealTime: string;
  timezone: string;
  mealType: string;
  locationId: number;
  locationName: string;
  itemName: string;
  itemCategory?: string | null;
  /** In ounces. */
  itemWeight?: number | null;
  imageUrl?: string | null;
  quantity: number;
  cpName: string;
  isMealLocked: boolean;
  pickupCodes: string[];
  pickupCodesAvailableTimestamp?: string | null;
  boxInfo: PickupBox[];
}

/** The meals of one service that the user ordered. */
export interface PastOrderGroup {
  mealTime: string;
  addressTimezone: string;
  mealType: string;
  location: number;
  locationName?: string;
  meals: MealFeedback[];
}

/** Grouped by the local day of the meal, "YYYY-MM-DD". */
export type ByDate<Entry> = Record<string, Entry[]>;

const earliestFirst = (first: { mealTime: string }, second: { mealTime: string }) =>
  byDateString(second.mealTime, first.mealTime);

const getLocalDate = (date: string, timezoneValue: string) =>
  formatDateWithTimezone({ date, format: DATE_FORMATS.YYYYMMDD, timezoneValue });

export const getDateForPastOrderMeal = ({
  addressTimezone,
  mealTime,
}: Pick<MealFeedback, 'addressTimezone' | 'mealTime'>) => getLocalDate(mealTime, addressTimezone);

/** Leaves out the days that are already over in the time zone of the meal. */
export function formatUserOrders(orders: readonly UpcomingOrder[]): ByDate<UpcomingOrder> {
  const days: ByDate<UpcomingOrder> = {};
  for (const order of sortPure(orders, earliestFirst)) {
    if (isBeforeToday(order.mealTime, order.timezone)) continue;
    catchUpAt(order.pickupCodesAvailableTimestamp);
    (days[getLocalDate(order.mealTime, order.timezone)] ??= []).push(order);
  }
  return days;
}

export function formatPastOrder(
  answer: readonly (Omit<MealFeedback, 'items'> & { items?: MealFeedback['items'] | null })[],
): ByDate<PastOrderGroup> {
  const days: ByDate<PastOrderGroup> = {};
  const meals = answer.map((meal) => ({ ...meal, items: meal.items ?? [] }));
  for (const meal of sortPure(meals, earliestFirst)) {
    const { addressTimezone, deliveryAddress, deliveryAddressId, mealTime, mealType } = meal;
    const groups = (days[getDateForPastOrderMeal(meal)] ??= []);
    const group = groups.find(
      (other) =>
        other.mealTime === mealTime &&
        other.addressTimezone === addressTimezone &&
        other.mealType === mealType &&
        other.location === deliveryAddressId,
    );
    if (group) group.meals.push(meal);
    else {
      groups.push({
        mealTime,
        addressTimezone,
        mealType,
        location: deliveryAddressId,
        locationName: deliveryAddress,
        meals: [meal],
      });
    }
  }
  return days;
}
