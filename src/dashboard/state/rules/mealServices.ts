/*
 * Finds the meal service that holds a meal, tells whether a dish belongs to a service, picks the
 * warning for a meal and drops services without matching dishes. A service and its dishes are
 * linked only by the meal ids.
 */
import {
  DASHBOARD_STATUES,
  MEAL_AVAILABILITY,
  MEAL_INDICATOR_STATUS,
  type MealIndicatorStatus,
} from '../constants/calendarConstants';
import type { MealService, MenuItem } from '../records';

interface WithMealIds {
  mealIds?: readonly number[];
}

export function getMealServiceFromMealId<Service extends WithMealIds>({
  mealId,
  mealsServices,
}: {
  mealId: number;
  mealsServices: readonly Service[];
}): Service | undefined {
  // The first service that lists the id wins. One without a list never matches.
  return mealsServices.find((service) => service.mealIds?.includes(mealId));
}

export function isMenuItemInMealService({
  item,
  mealService,
}: {
  item: Pick<MenuItem, 'mealId'>;
  mealService?: WithMealIds | null;
}): boolean {
  // A missing service or a missing list gives false.
  return mealService?.mealIds?.includes(item.mealId) ?? false;
}

/** The warning in a culinary partner's row. None once the meal is delivered or its day is over. */
export function getActionCellMealIndicatorStatus(
  isPast: boolean,
  dashboardStatus?: string | null,
  mealAvailability?: string | null,
): MealIndicatorStatus | undefined {
  // This must come before the checks below, or a sold-out meal would still warn after its
  // delivery.
  if (isPast || dashboardStatus === DASHBOARD_STATUES.delivered) return undefined;
  if (mealAvailability === MEAL_AVAILABILITY.soldOut) return MEAL_INDICATOR_STATUS.soldOut;
  if (mealAvailability === MEAL_AVAILABILITY.limited) return MEAL_INDICATOR_STATUS.limitedSupply;
  return undefined;
}

/** Keeps the meal services of which the filter leaves at least one dish. @public */
export function filterMealServices<Service extends Pick<MealService, 'items'>>({
  mealServices,
  filterMenuItems,
}: {
  mealServices: readonly Service[];
  filterMenuItems: (record: { items: MenuItem[] }) => readonly MenuItem[];
}): Service[] {
  // The filter gets the dishes of one product type at a time, and one dish left in any of them is
  // enough. The service is kept whole, with all its dishes; one without dishes is dropped.
  return mealServices.filter(({ items }) =>
    Object.values(items).some((dishes) => filterMenuItems({ items: dishes }).length > 0),
  );
}
