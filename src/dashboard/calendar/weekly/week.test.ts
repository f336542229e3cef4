import { formatWeeklyMealServices } from '@/dashboard/data/meals/mealServicesFormatters';
import type { OrderTotalCompany, ProductType } from '@/dashboard/state/records';
import type { QuickFilter } from '@/dashboard/state/rules/quickFilter';
import { makeLocation } from '@/dashboard/state/testing/dishes';
import { createDateWiseOrderMapping } from './dayOrders';
import { getProductTypeInfoForMealService } from './useMealServiceForWeeklyView';
import { mapMealServicesByDay } from './weekDays';

const service = (mealType: string, time: string, ...vendorIds: number[]) => ({
  mealType,
  meals: vendorIds.map((id) => ({ id, productType: 'pantrio' as const, vendor: { id, name: 'Fork' } })),
  time,
  timezone: 'America/Los_Angeles',
});

const { mealsServices } = formatWeeklyMealServices({
  assignedLocations: [makeLocation()],
  mealServicesResponse: [
    {
      locationId: 12,
      mealServices: [
        service('Breakfast', '2024-05-07T15:00:00Z', 4),
        // Monday evening at the office.
        service('Dinner', '2024-05-07T01:30:00Z', 4, 5),
        service('Lunch', '2024-05-06T19:00:00Z', 4),
      ],
    },
  ],
});

const all: QuickFilter = { type: null, value: 'All' };
const mondays = [{ dayOfWeek: 2, endTime: null, locationId: 12, startTime: null }];

test.each<[string, boolean, QuickFilter, string[]]>([
  ['by schedule', false, all, ['2024-05-06: Lunch 4, Dinner 4+5', '2024-05-07 off: Breakfast 4']],
  ['by location', true, all, ['2024-05-06: Lunch 4, Dinner 4+5', '2024-05-07: Breakfast 4']],
  ['for one partner', true, { type: 'cp', value: '5-false' }, ['2024-05-06: Dinner 5']],
])("lists the week %s, by the services' own days", (_view, isMyLocationsView, quickFilter, expected) => {
  const days = mapMealServicesByDay({ isMyLocationsView, mealsServices, quickFilter, workDays: mondays });
  const lines = days.map(({ day, isDayOutOfSchedule, mealServices }) => {
    const meals = mealServices.map((of) => `${of.mealType} ${of.meals.map(({ id }) => id).join('+')}`);
    return `${day}${isDayOutOfSchedule ? ' off' : ''}: ${meals.join(', ')}`;
  });
  expect(lines).toEqual(expected);
});

test("counts a day's dishes over all companies, and sums its boxes by meal type and location", () => {
  const company = (locationId: number, quantities: Record<string, number[]>): OrderTotalCompany => {
    const line = { id: 1, location_id: locationId, location_name: `Office ${locationId}`, name: 'Soup' };
    const mealTypes = Object.entries(quantities).map(([mealType, boxes]) => [
      mealType,
      { items: boxes.map((quantity) => ({ ...line, quantity })), num_items: boxes.length, subtotal: 0 },
    ]);
    const day = { meal_types: Object.fromEntries(mealTypes), subsidy: 0, subtotal: 0 };
    return { days: { '2024-05-06': day }, id: locationId, name: 'Acme', subsidy: 0, subtotal: 0 };
  };
  const companies = [company(12, { Lunch: [2, 1], Dinner: [1] }), company(14, { Breakfast: [], Lunch: [4] })];
  expect(createDateWiseOrderMapping({ companies })).toEqual({
    '2024-05-06': {
      orders: [
        { locationId: 12, locationName: 'Office 12', mealType: 'Lunch', totalItems: 3 },
        { locationId: 12, locationName: 'Office 12', mealType: 'Dinner', totalItems: 1 },
        { locationId: 14, locationName: 'Office 14', mealType: 'Lunch', totalItems: 4 },
      ],
      ordersCount: 4,
    },
  });
});

test.each<[ProductType[], number, ProductType, ProductType]>([
  [['pantrio', 'refectra'], 0, 'refectra', 'refectra'],
  [['pantrio', 'refectra'], 1, 'refectra', 'pantrio'],
  [['pantrio'], 0, 'refectra', 'pantrio'],
  [['refectra'], 0, 'pantrio', 'refectra'],
])(
  'a card of %j with %i orders and the default %s opens on %s',
  (types, orderCount, defaultProductView, type) => {
    const meals = types.map((productType) => ({ orderCount, productType }));
    expect(getProductTypeInfoForMealService({ defaultProductView, mealService: { meals } })).toBe(type);
  },
);
