/*
 * Turns backend answers into the records that the older interface keeps. A meal gets its flags,
 * local date, week and cleaned menu from formatMeal, and formatMeals then marks at most one
 * distinct meal id as the focus, which needs the whole list. Company orders are sorted by time and
 * then nested by day, meal type, location and partner. The other formatters convert keys, drop
 * fields or fill in zeros for missing amounts.
 */
import { catchUpAt } from '@/core/http/catchUp';
import { byDateString, sortPure } from '@/core/values/comparators';
import { getWeekRange, timeZoneAwareTime } from '@/core/values/dates';
import { snakeToCamel } from '@/core/values/keyCase';
import { getDishesToShow } from '@/dashboard/state/dishesToShow';
import { noteMealTimes } from '@/dashboard/state/rules/mealLocks';
import { formatVendor } from '@/dashboard/state/vendors';
import type {
  CompanyOrderItem,
  CompanyUserOrders,
  MealServicesOrders,
  PantrioMeal,
  PantrioOrderLine,
  PantrioSubsidyUsed,
  PantrioVendor,
  WeeklySubsidyUsed,
} from './pantrioRecords';
import { categorizeMealsByDate } from './rules/mealLists';
import { getMealLockAndDeliveryFlags } from './rules/mealTimeline';
import { getDateKey } from './rules/weeks';

/**
 * The partner may be missing, null or incomplete in an answer, whereas a PantrioMeal always has
 * one.
 */
type MealAnswer = Omit<PantrioMeal, 'vendor'> & { vendor?: Partial<PantrioVendor> | null };

export function formatMeal(answer: unknown): PantrioMeal {
  // These three fields are taken out so that the spread of the rest can't carry their raw values
  // into the result. A null subsidy, for example, would otherwise stay as a null field.
  const { items, userSubsidyInformation: subsidy, vendor, ...meal } = snakeToCamel<MealAnswer>(answer);
  noteMealTimes(meal);
  const flags = getMealLockAndDeliveryFlags({ meal });
  // The date is read from the delivery time in the meal's zone, not from the UTC text. 01:30 UTC
  // on March 16 gives "2026-03-15" in Los Angeles, and the weekday and the week follow from the
  // same moment.
  const mealDate = getDateKey(flags.deliveryTime);
  // The answer's fields come first, so the flags calculated here replace any that the backend
  // sent. A null or missing subsidy spreads to nothing, and a percentage such as 75 is stored as
  // 0.75.
  return {
    ...meal,
    ...(subsidy && { userSubsidyInformation: { ...subsidy, subsidyPct: subsidy.subsidyPct / 100 } }),
    dayOfWeek: flags.deliveryTime.day(),
    isDelivered: flags.isDelivered,
    isLocked: flags.isLocked,
    isOpenForLastMinOrders: flags.isOpenForLastMinOrders,
    isOpenForOrders: flags.isOpenForOrders,
    items: getDishesToShow(items, true),
    locksSoon: flags.locksSoon,
    mealDate,
    startOfWeekDate: getWeekRange(mealDate).startDate,
    vendor: { ...vendor, ...formatVendor(vendor), tags: vendor?.tags ?? [] },
  };
}

/** Today's last served meal, otherwise the next one, otherwise the last one. */
function findMealIdToFocus(meals: readonly PantrioMeal[]): number | undefined {
  // An empty list has no focus. Otherwise the first meal's time zone decides what counts as today
  // for the whole list.
  if (!meals[0]) return undefined;
  const { pastMeals, todayMeals, futureMeals } = categorizeMealsByDate({
    meals,
    timezone: meals[0].timezone,
  });
  // pop takes the latest meal only because the categorized lists are in time order. It changes the
  // filtered copy, not the list itself.
  const lastDelivered = (list: PantrioMeal[]) => list.filter(({ isDelivered }) => isDelivered).pop();
  // A meal that is neither open nor locked is passed over, as happens with samples.
  const next = [...todayMeals, ...futureMeals].find((meal) => meal.isOpenForOrders || meal.isLocked);
  // The past is the last resort, so a list with nothing ahead still opens at its latest delivered
  // meal. If no meal was delivered either, the result is undefined.
  return (lastDelivered(todayMeals) ?? next ?? lastDelivered(pastMeals))?.id;
}

export function formatMeals(answer: readonly unknown[]): PantrioMeal[] {
  const meals = answer.map(formatMeal);
  const focusedId = findMealIdToFocus(meals);
  // If there is no meal to focus, focusedId is undefined and no numeric id equals it, so every
  // meal gets false.
  return meals.map((meal) => ({ ...meal, focused: meal.id === focusedId }));
}

/** Keeps only the fields that the backend accepts, because the next save sends the lines back. */
export function formatMealOrder(answer: readonly unknown[]): PantrioOrderLine[] {
  // The labels are copied only if they are defined, so an unsaved line gets no such key at all. A
  // null value is kept.
  return snakeToCamel<PantrioOrderLine[]>(answer).map(
    ({ boxDisplayLabels, itemId, mealId, namesOnBoxes, quantity, userId }) => ({
      ...(boxDisplayLabels !== undefined && { boxDisplayLabels }),
      itemId,
      mealId,
      namesOnBoxes,
      quantity,
      userId,
    }),
  );
}

export interface CompanyOrderAnswer extends CompanyOrderItem {
  cpName: string;
  locationName: string;
  mealTime: string;
  mealType: string;
}

/**
 * Returns the entry that is in the list, not a copy, so the caller can append to its nested list.
 * If the key is already known, the new entry is discarded and the first one stays.
 */
function findOrAppend<Entry>(list: Entry[], key: keyof Entry, entry: Entry): Entry {
  const known = list.find((other) => other[key] === entry[key]);
  if (!known) list.push(entry);
  return known ?? entry;
}

export function formatUserOrders(orders: readonly CompanyOrderAnswer[]): CompanyUserOrders {
  const days: CompanyUserOrders = {};
  // The sort decides more than the order of the items. Days and meal types are inserted as object
  // keys when they first appear, and such text keys keep their insertion order, so the earliest
  // comes first on every level.
  for (const order of sortPure(orders, (first, second) => byDateString(second.mealTime, first.mealTime))) {
    const { cpName, itemName, locationName, pickupCodes, pickupCodesAvailableTimestamp, quantity, timezone } =
      order;
    catchUpAt(pickupCodesAvailableTimestamp);
    // Each order's own time zone decides its day: 06:30 UTC on the 11th is still the 10th in Los
    // Angeles. The day's record is created by its first order and reused by later ones.
    const day = (days[getDateKey(timeZoneAwareTime({ time: order.mealTime, timezone }))] ??= {});
    const { locations } = (day[order.mealType] ??= { locations: [] });
    const { vendors } = findOrAppend(locations, 'locationName', { locationName, vendors: [] });
    const { items } = findOrAppend(vendors, 'cpName', { cpName, items: [] });
    // Items are appended without merging, so the same dish ordered twice gives two entries with
    // their own quantities and codes.
    items.push({ itemName, pickupCodes, pickupCodesAvailableTimestamp, quantity, timezone });
  }
  return days;
}

/** Converts only the values. The keys are dates, which a conversion would change. */
const camelCaseValues = <Value>(answer: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(answer).map(([day, value]) => [day, snakeToCamel<Value>(value)]));

export const formatDailyMealServicesOrders = (answer: Record<string, unknown>): MealServicesOrders =>
  camelCaseValues(answer);

export const formatWeeklySubsidyRules = (answer: Record<string, unknown>): WeeklySubsidyUsed =>
  camelCaseValues(answer);

/**
 * Expects keys that are already in camel case, unlike the meal formatters. Missing and null
 * amounts both count as 0, so the sum can't become NaN: a rule of 1500 without a buy-in gives
 * 1500.
 */
export function formatSubsidyAmountUsed(answer: {
  lowestLevelSubsidyRuleAmount?: number | null;
  remainingOrderableAmount?: number | null;
  userBuyIn?: number | null;
}): PantrioSubsidyUsed {
  const lowestLevelSubsidyRuleAmount = answer.lowestLevelSubsidyRuleAmount ?? 0;
  const userBuyIn = answer.userBuyIn ?? 0;
  return {
    lowestLevelSubsidyRuleAmount,
    subsidyAmount: lowestLevelSubsidyRuleAmount + userBuyIn,
    subsidyRemaining: answer.remainingOrderableAmount ?? 0,
    userBuyIn,
  };
}
