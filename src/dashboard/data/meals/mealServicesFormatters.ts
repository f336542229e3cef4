/*
 * Turns the backend's meal services and order totals into the records of the store. A day's or
 * week's answer is matched with the user's assigned locations, and each service is then read on
 * its own, so a failure is reported and noted without stopping the rest. For a day, the subsidy is
 * worked out first, because the availability of the dishes depends on it. When a newer order total
 * arrives, the same subsidy code runs over the loaded services and replaces only those whose
 * figures differ. The functions for totals and day summaries replace nulls that the rest of the
 * code doesn't expect.
 */
import { SUBSIDY_TYPE } from '@/core/enums';
import { notifySentry } from '@/core/reporting/errorReports';
import { snakeToCamel } from '@/core/values/keyCase';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type {
  AssignedLocation,
  Company,
  MealService,
  MealServiceOrderTotal,
  OrderTotal,
  OrderTotalCompany,
  OrderTotalDay,
  OrderTotalMealType,
  SubsidyFigures,
  UserOrder,
  UserSubsidyInformation,
  WeeklyMeal,
  WeeklyMealLimits,
  WeeklyMealService,
} from '@/dashboard/state/records';
import {
  getGuestRemainingBudget,
  getOrderQuantity,
  isItemAvailableToOrder,
} from '@/dashboard/state/rules/availability';
import { noteMealTimes } from '@/dashboard/state/rules/mealLocks';
import {
  getSubsidyFromOrderTotal,
  isFullySubsidizedMeal,
  type DaySubsidyInfo,
} from '@/dashboard/state/rules/subsidy';
import { formatVendor, type VendorAnswer } from '@/dashboard/state/vendors';
import type { DayMealServices, LocationUserMealServices } from './mealServicesApi';
import {
  addRecommendation,
  formatMealVendor,
  formatMenuItems,
  type Meal,
  type ServiceFields,
} from './menuItemsFormatters';

/** One location of a day's answer in the backend's spelling. Other fields are passed on unchanged. */
export interface WireLocationEntry {
  location_id: number;
  /**
   * The meals are `unknown` because nothing has checked them yet. They are converted one service
   * at a time inside `readMealServices`.
   */
  meal_services: { meals: unknown[]; [field: string]: unknown }[];
}

/**
 * `time` is the moment of delivery and `timezone` the zone of the meal service. Both are needed to
 * find the local date under which the total keeps its figures.
 */
interface SubsidyQuery {
  companyId: number;
  companyOrderTotal?: OrderTotalCompany;
  mealType: string;
  time: string;
  timezone: string;
  userSubsidyInformation?: UserSubsidyInformation | null;
}

/**
 * The three fields that depend on the order total. They are always computed together and spread
 * over a service as one, so that they can't come from different totals.
 */
type SubsidyLayer = Pick<MealService, 'subsidyAvailable' | 'userSubsidyInformation' | 'weeklyMealLimits'>;

/**
 * Without a known number of available days nothing counts as taken. A missing number of used days
 * counts as 0. With 3 days available, 3 used gives true and 2 used gives false.
 */
const areFreeDaysTaken = (limits: WeeklyMealLimits | null): boolean =>
  limits?.fullSubsidyDaysAvailable != null &&
  (limits.fullSubsidyDaysUsed ?? 0) >= limits.fullSubsidyDaysAvailable;

/** Overwrites the service's figures with those of an order total. Figures that the total lacks keep their values. */
export function layOverSubsidy(
  information: UserSubsidyInformation | null | undefined,
  { subsidyForMealService, weeklyLimits }: Omit<DaySubsidyInfo, 'subtotal'>,
): SubsidyLayer {
  const userSubsidyInformation = information ?? {};
  // These are the figures of this order total only. The check below looks at them and not at the
  // merged information, where an amount from an earlier total could still stand.
  const subsidyAvailable: SubsidyFigures = snakeToCamel(subsidyForMealService);
  // The company pays in full only for some days of a week. Once other days have used them up, it pays nothing for this
  // meal.
  const isUnpaid =
    isFullySubsidizedMeal(userSubsidyInformation) &&
    subsidyAvailable.remainingOrderableAmount == null &&
    areFreeDaysTaken(weeklyLimits);
  // A buy-in of 0 goes with the type "none", since there is no subsidized price left to buy into.
  const unpaid = isUnpaid ? { subsidyType: SUBSIDY_TYPE.none, userBuyIn: 0 } : {};
  return {
    subsidyAvailable,
    userSubsidyInformation: { ...userSubsidyInformation, ...subsidyAvailable, ...unpaid },
    weeklyMealLimits: weeklyLimits,
  };
}

export function getSubsidyForMealService({
  companyId,
  companyOrderTotal,
  mealType,
  time,
  timezone,
  userSubsidyInformation,
}: SubsidyQuery): SubsidyLayer {
  // Without a company total, or without figures for this day and meal type, the service keeps the
  // subsidy information it already has.
  const total = getSubsidyFromOrderTotal({
    companyId,
    companyOrderTotal,
    date: time,
    mealServiceTimezone: timezone,
    mealType,
  });
  return layOverSubsidy(userSubsidyInformation, total);
}

type RecordAnswer<Value> = Record<string, Value | null> | null;
type DayTotalAnswer = Omit<OrderTotalDay, 'meal_types'> & { meal_types?: RecordAnswer<OrderTotalMealType> };
type CompanyAnswer = Omit<OrderTotalCompany, 'days'> & { days?: RecordAnswer<DayTotalAnswer> };

/**
 * Removes the keys whose value is null, and the type guard tells the compiler so. A missing or
 * null record gives an empty list.
 */
const listPresent = <Value>(answer: RecordAnswer<Value> | undefined) =>
  Object.entries(answer ?? {}).filter((entry): entry is [string, Value] => entry[1] !== null);

/**
 * Nulls can occur on two levels, the day and the meal type within it. A null day disappears, and a
 * day whose `meal_types` is null keeps its other fields and gets an empty record.
 */
const formatCompanyTotal = ({ days, ...company }: CompanyAnswer): OrderTotalCompany => ({
  ...company,
  days: Object.fromEntries(
    listPresent(days).map(([date, day]) => [
      date,
      { ...day, meal_types: Object.fromEntries(listPresent(day.meal_types)) },
    ]),
  ),
});

/**
 * Fills in the companies, days and figures that the total of a day or week may lack. The total of one meal service has
 * no companies.
 */
export const formatOrderTotal = (
  total: MealServiceOrderTotal | { companies: CompanyAnswer[] | null },
): MealServiceOrderTotal | OrderTotal =>
  'companies' in total ? { ...total, companies: (total.companies ?? []).map(formatCompanyTotal) } : total;

type DayAnswer = Omit<DayMealServices, 'user'> & { user?: DayMealServices['user'] | null };

/** The backend may send null for a day without meal services, and for a day's orders. */
export const formatDaySummaries = (days: Record<string, DayAnswer | null> | null): LocationUserMealServices =>
  Object.fromEntries(
    Object.entries(days ?? {}).map(([date, day]) => [date, { ...day, user: day?.user ?? undefined }]),
  );

/**
 * The order total may be an empty object without `companies`. The result is then undefined, as it
 * is for a company that the total doesn't list.
 */
const findCompanyTotal = (orderTotal: OrderTotal, companyId: number) =>
  orderTotal.companies?.find(({ id }) => id === companyId);

/**
 * What all the services of a day share. `formatMealServices` collects it with a rest parameter and
 * passes it on untouched.
 */
interface DayContext {
  companies: readonly Company[];
  guestSubsidyType?: string | null;
  orderTotal: OrderTotal;
  userOrders: readonly UserOrder[];
}

function formatMealService(
  service: ServiceFields & { locationId: number },
  meals: readonly Meal[],
  location: AssignedLocation,
  { companies, guestSubsidyType, orderTotal, userOrders }: DayContext,
): MealService {
  const { mealType, time, timezone } = service;
  const { companyId } = location;
  // `companyId` stands after the spread, so the company is that of the assigned location even if
  // the service has a field of that name.
  const subsidy = getSubsidyForMealService({
    ...service,
    companyId,
    companyOrderTotal: findCompanyTotal(orderTotal, companyId),
  });
  // Computed once for the service, as it is the same for each of its dishes.
  const guestRemainingBudget = getGuestRemainingBudget({
    companies,
    companyId,
    isMealDetailsPage: false,
    mealType,
    orderTotal,
    time,
    timezone,
  });

  const items: MealService['items'] = {};
  const recommendationMap: MealService['recommendationMap'] = { entree: {}, sides: {} };
  for (const meal of meals) {
    // Meals of the same product type share one list. It is created even if the meal turns out to
    // have no dishes, and `hasBothRFAndPT` below relies on that, because it looks for the key and
    // not for dishes.
    const dishes = (items[meal.productType] ??= []);
    for (const dish of formatMenuItems(meal, service, location)) {
      // Has to see the dishes in menu order, since the first score that isn't empty is the one
      // that counts for a dish on several menus.
      addRecommendation(recommendationMap, dish);
      const isPantrio = dish.productType === PRODUCT_TYPES.PANTRIO;
      // Both flags record the state at the time of loading and aren't recomputed when a new order
      // total is laid over the service.
      dish.isOrderedWhenFetched = isPantrio && getOrderQuantity({ item: dish, userOrders }) > 0;
      // Null, unlike false, says that availability doesn't apply, because people don't order these
      // dishes themselves. The subsidy used here already includes the order total.
      dish.isAvailableWhenFetched = isPantrio
        ? isItemAvailableToOrder(dish, {
            guestRemainingBudget,
            guestSubsidyType,
            originalUserOrders: userOrders,
            userOrders,
            userSubsidyInformation: subsidy.userSubsidyInformation,
          })
        : null;
      dishes.push(dish);
    }
  }

  // The order of the spreads matters: the service's own fields come first, and `subsidy` comes
  // last so that its merged `userSubsidyInformation` replaces the one the backend sent.
  return {
    ...service,
    items,
    mealIds: meals.map(({ id }) => id),
    mealVendors: meals.map(formatMealVendor),
    deliveryStatus: Object.fromEntries(
      meals.map(({ dashboardStatus, id, vendor }) => [
        id,
        { cp: formatVendor(vendor).name, dashboardStatus },
      ]),
    ),
    numPeople: meals.reduce((sum, { numPeople }) => sum + (numPeople ?? 0), 0),
    portioningMap: Object.fromEntries(meals.map(({ id, portioning }) => [id, portioning])),
    recommendationMap,
    hasBothRFAndPT: PRODUCT_TYPES.REFECTRA in items && PRODUCT_TYPES.PANTRIO in items,
    locationNameToDisplay: location.locationNameToDisplay,
    ...subsidy,
  };
}

export interface MealServiceList<Service> {
  /**
   * Holds the services that could be read, in the order of the answer.
   */
  mealsServices: Service[];
  /** The location of each meal service that couldn't be read. */
  unreadableAt: number[];
}

/** Reads each meal service separately, so that an unreadable record hides only its own meal. */
function readMealServices<Answer, Service extends { time: string }>(
  list: MealServiceList<Service>,
  { locationId }: AssignedLocation,
  answers: readonly Answer[],
  read: (answer: Answer) => Service,
): void {
  for (const answer of answers) {
    try {
      const service = read(answer);
      // A service can be read without complaint and still lack a time. Throwing here sends it down
      // the same path as other unreadable services, and an empty string is refused as well.
      if (!service.time) throw new TypeError('A meal service has no time');
      // Reached only after the check, so a service is added complete or not at all.
      list.mealsServices.push(service);
    } catch (error) {
      // The report isn't awaited, because the remaining services shouldn't wait for it.
      void notifySentry(error);
      // One entry for each failure, so a location with three unreadable services appears three
      // times.
      list.unreadableAt.push(locationId);
    }
  }
}

/** The day's meal services by location. Locations to which the user is no longer assigned are left out. */
export function formatMealServices({
  assignedLocations,
  mealServicesResponse,
  ...day
}: DayContext & {
  assignedLocations: readonly AssignedLocation[];
  mealServicesResponse: readonly WireLocationEntry[];
}): MealServiceList<MealService> {
  const list: MealServiceList<MealService> = { mealsServices: [], unreadableAt: [] };
  // `meal_services` is taken out unconverted, which leaves the conversion to the callback below,
  // where an error costs one service and not the whole day.
  for (const { meal_services, ...entry } of mealServicesResponse) {
    const location = assignedLocations.find(({ locationId }) => locationId === entry.location_id);
    // Nothing is noted in `unreadableAt` here: a location that isn't assigned is no failure.
    if (!location) continue;
    readMealServices(list, location, meal_services, ({ meals, ...fields }) => {
      // The fields of the location entry are copied to each service, which is how it gets its
      // `locationId`. If both have a field, the service's own value wins.
      const service = snakeToCamel<ServiceFields & { locationId: number }>({ ...entry, ...fields });
      return formatMealService(service, snakeToCamel(meals), location, day);
    });
  }
  return list;
}

/**
 * Compares one level deep with `===`, whatever the order of the keys. Equal sizes are needed as
 * well, otherwise a figure that exists only in `second` would go unnoticed.
 */
const hasSameEntries = (first: object, second: object) => {
  const entries = Object.entries(first);
  const others = new Map(Object.entries(second));
  return entries.length === others.size && entries.every(([key, value]) => others.get(key) === value);
};

/**
 * Updates loaded services with a new order total. A service without changes stays the same record, so that its views
 * aren't redrawn.
 */
export function formatMealServicesWithSubsidy({
  assignedLocations,
  mealsServices,
  orderTotal,
}: {
  assignedLocations: readonly AssignedLocation[];
  mealsServices: readonly MealService[];
  orderTotal: OrderTotal;
}): MealService[] {
  return mealsServices.map((service) => {
    const location = assignedLocations.find(({ locationId }) => locationId === service.locationId);
    // Without the location the company is unknown, so the service keeps its old figures.
    if (!location) return service;
    const { companyId } = location;
    // The spread hands over the service's current subsidy information, so figures pile up over
    // several totals: with 3000 remaining of both kinds, a total that has only
    // `remaining_orderable_amount: 1800` changes that one and leaves the other at 3000.
    const subsidy = getSubsidyForMealService({
      ...service,
      companyId,
      companyOrderTotal: findCompanyTotal(orderTotal, companyId),
    });
    // Limits that are null compare like an empty record, so a change between the two alone doesn't
    // make a new record.
    const isUnchanged =
      hasSameEntries(subsidy.subsidyAvailable, service.subsidyAvailable) &&
      hasSameEntries(subsidy.userSubsidyInformation, service.userSubsidyInformation) &&
      hasSameEntries(subsidy.weeklyMealLimits ?? {}, service.weeklyMealLimits ?? {});
    // The new record shares `items` and everything else with the old one, so views of the dishes
    // see the same objects.
    return isUnchanged ? service : { ...service, ...subsidy };
  });
}

/** One location of a week's answer in camel case. */
export interface WeeklyLocationEntry {
  locationId: number;
  /**
   * Vendors are still as the backend sent them, and the meals have no timezone yet.
   * `formatWeeklyMealServices` fills in both.
   */
  mealServices: (Pick<
    WeeklyMealService,
    'mealServiceIsOnUserSchedule' | 'mealType' | 'time' | 'timezone' | 'userSubsidyInformation'
  > & { meals: (Omit<WeeklyMeal, 'timezone' | 'vendor'> & { vendor?: VendorAnswer })[] })[];
}

/**
 * Works like the day's formatter, but its meals have no dishes, and it needs no order total.
 */
export function formatWeeklyMealServices({
  assignedLocations,
  mealServicesResponse,
}: {
  assignedLocations: readonly AssignedLocation[];
  mealServicesResponse: readonly WeeklyLocationEntry[];
}): MealServiceList<WeeklyMealService> {
  const list: MealServiceList<WeeklyMealService> = { mealsServices: [], unreadableAt: [] };
  for (const { mealServices, ...entry } of mealServicesResponse) {
    const location = assignedLocations.find(({ locationId }) => locationId === entry.locationId);
    if (!location) continue;
    const { companyId, isGuest, locationNameToDisplay } = location;
    // The meals stay separate records here, next to the sums over them. Missing counts add 0, and
    // `hasBothRFAndPT` is derived from the number of different product types among the meals.
    readMealServices(list, location, mealServices, ({ meals, ...service }) => ({
      ...entry,
      ...service,
      companyId,
      isGuest,
      locationNameToDisplay,
      meals: meals.map((meal) => {
        // `time` follows the spread because the time belongs to the service, and it would replace
        // a time of the meal itself. This runs while the service is being read, before its time
        // has been checked.
        noteMealTimes({ ...meal, time: service.time });
        // The timezone is copied from the service to each meal, so a meal can be used without its
        // service.
        return { ...meal, timezone: service.timezone, vendor: formatVendor(meal.vendor) };
      }),
      mealIds: meals.map(({ id }) => id),
      mealVendors: meals.map(formatMealVendor),
      deliveryStatus: {},
      hasBothRFAndPT: new Set(meals.map(({ productType }) => productType)).size > 1,
      numPeople: meals.reduce((sum, { numPeople }) => sum + (numPeople ?? 0), 0),
      orderCount: meals.reduce((sum, { orderCount }) => sum + (orderCount ?? 0), 0),
    }));
  }
  return list;
}
