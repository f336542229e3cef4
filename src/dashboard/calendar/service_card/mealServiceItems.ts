import { timeZoneAwareTime } from '@/core/values/dates';
import type { PageService } from '@/dashboard/common/dishPage';
import type { MealService, MealVendor, MenuItem } from '@/dashboard/state/records';
import { isEntree, isSide } from '@/dashboard/state/rules/menuItems';

export const getMealServiceItemsState = (items: readonly MenuItem[]) => ({
  entreesCount: items.filter(isEntree).length,
  sidesCount: items.filter(isSide).length,
});

type ServiceTime = Pick<MealService, 'time' | 'timezone'>;

export const isMealServiceInPreDelivery = ({ time, timezone }: ServiceTime): boolean =>
  timeZoneAwareTime({ timezone }).isBefore(timeZoneAwareTime({ time, timezone }));

export const isFullOfSampleMenus = (vendors: readonly MealVendor[]): boolean =>
  vendors.length > 0 && vendors.every(({ isSample }) => isSample);

/** Whether the meal time has come while something other than samples can still be ordered. */
export function isOpenAtTheLastMinute({
  items,
  ...service
}: Pick<MealService, 'items'> & ServiceTime): boolean {
  const dishes = Object.values(items).flat();
  return (
    dishes.some(({ isOpenForLastMinOrders }) => isOpenForLastMinOrders) &&
    dishes.some(({ isSample }) => !isSample) &&
    !isMealServiceInPreDelivery(service)
  );
}

/** The fields of a meal service that orders change. All others describe the menus. */
const MOVED_BY_ORDERS: ReadonlySet<string> = new Set<keyof MealService>([
  'subsidyAvailable',
  'userSubsidyInformation',
  'weeklyMealLimits',
]);

/** Whether both records describe the same menus, regardless of the subsidy left. */
export function hasSameMenus(first: PageService, second: PageService): boolean {
  const others = new Map(Object.entries(second));
  return Object.entries(first).every(
    ([field, value]) => MOVED_BY_ORDERS.has(field) || others.get(field) === value,
  );
}
