import { timeZoneAwareTime } from '../../core/dates';
import { isEntree, isSide } from '../state/menuItems';
import type { MealService, MealVendor, MenuItem } from '../state/records';

export const getMealServiceItemsState = (items: readonly MenuItem[]) => ({
  entreesCount: items.filter(isEntree).length,
  sidesCount: items.filter(isSide).length,
});

type ServiceTime = Pick<MealService, 'time' | 'timezone'>;

const isMealServiceInPreDelivery = ({ time, timezone }: ServiceTime): boolean =>
  timeZoneAwareTime({ timezone }).isBefore(timeZoneAwareTime({ time, timezone }));

export const isFullOfSampleMenus = (vendors: readonly MealVendor[]): boolean =>
  vendors.length > 0 && vendors.every(({ isSample }) => isSample);

/** The meal time has come, and something other than samples can still be ordered. */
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

/** What an order changes in its meal service. All else tells which menus are served. */
const MOVED_BY_ORDERS: ReadonlySet<string> = new Set<keyof MealService>([
  'subsidyAvailable',
  'userSubsidyInformation',
  'weeklyMealLimits',
]);

/** Whether both records show the same menus, whatever is left of the subsidy. */
export function hasSameMenus(first: MealService, second: MealService): boolean {
  const others = new Map(Object.entries(second));
  return Object.entries(first).every(
    ([field, value]) => MOVED_BY_ORDERS.has(field) || others.get(field) === value,
  );
}
