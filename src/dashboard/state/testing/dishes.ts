/*
 * Builds complete locations, dishes and order lines whose ids fit together, so that a test
 * overrides only the fields it is about. Overrides are spread last and replace a field whole: a
 * test that passes a price must give all of its parts.
 */
import type { AssignedLocation, MenuItem, UserOrder } from '../records';

/** Ordinary records for tests, which state only what matters to them. */

export function makeLocation(fields: Partial<AssignedLocation> = {}): AssignedLocation {
  return {
    locationId: 12,
    locationName: 'Harbour Office',
    companyId: 3,
    companyPersonId: 30,
    isGuest: false,
    guestOrderingEnabled: true,
    upcomingOrderCount: 0,
    isPrimaryLocation: true,
    isCompanyAdmin: false,
    isPantrioLocation: true,
    isCateringLocation: false,
    pantrioShowPricesFullyLoaded: false,
    companyName: 'Acme',
    locationNameToDisplay: 'Harbour Office',
    ...fields,
  };
}

/** A Pantrio entree that costs 12 dollars and can be ordered. */
export function makeDish(fields: Partial<MenuItem> = {}): MenuItem {
  // The three prices differ, so a test notices when the wrong one is read.
  return {
    id: 812,
    menuItemId: 812,
    itemId: 5001,
    mealId: 7,
    mealType: 'Lunch',
    time: '2024-05-06T19:00:00Z',
    timezone: 'America/Los_Angeles',
    productType: 'pantrio',
    location: makeLocation(),
    vendor: { id: 4, name: 'Green Fork' },
    isFavorite: false,
    name: 'Lentil Bowl',
    tags: [15],
    price: { base: 1100, effective: 1200, priceWithServiceFees: 1350 },
    itemAvailability: 'available',
    orderingPhase: 'normal',
    isLocked: false,
    isDelivered: false,
    isAfterMealAndOrderingClosed: false,
    isOpenForOrders: true,
    isOpenForLastMinOrders: false,
    ...fields,
  };
}

/** A line of the dish above. */
export function makeOrder(quantity: number, fields: Partial<UserOrder> = {}): UserOrder {
  // Meal 7 and item 812 are the ids in makeDish. There is one name per unit, so a test that
  // overrides the names should keep their number equal to the quantity.
  return { id: 90, item: 812, meal: 7, quantity, names: Array<string>(quantity).fill('Ann Lee'), ...fields };
}
