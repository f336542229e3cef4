import type { MealType } from './places';

/**
 * Until when a menu can be ordered:
 * - `day before`: until four in the afternoon of the day before;
 * - `reopens`: the same, and the kitchen takes more orders on the day itself;
 * - `same day`: until the morning of the day, announced from the start;
 * - `last minute`: after the first deadline, what is left can be ordered until shortly before the meal;
 * - `leftovers`: the same, and what then is still left until eight hours after it.
 */
export type Ordering = 'day before' | 'reopens' | 'same day' | 'last minute' | 'leftovers';

export interface MenuPlan {
  partnerId: number;
  entrees: number;
  sides: number;
  name?: string;
  cuisine?: string;
  isBuffet?: boolean;
  isSample?: boolean;
  /** A buffet with its first dish in two trays, a full and a half one. */
  hasHalfTray?: boolean;
  /** In the list of past meals, this menu has no dishes any more. */
  isForgotten?: boolean;
  /** This menu reminds the user of the buffet beside it. */
  isHybrid?: boolean;
  /** No colleague orders from it on the world's first day. */
  isPassedOver?: boolean;
  /** 1 = Monday; every day of the service when absent. */
  weekdays?: number[];
  /** On that weekday of the world's second week, the kitchen has only so many boxes of each dish. */
  shortage?: { weekday: number; boxes: number };
}

export interface ServicePlan {
  locationId: number;
  mealType: MealType;
  at: string;
  weekdays: number[];
  ordering: Ordering;
  menus: MenuPlan[];
  /** The weekdays of the world's second week on which the office's capacity is nearly used up, and fully used up. */
  capacity?: { nearly: number; reached: number };
}

const workdays = [1, 2, 3, 4, 5];
const everyMenu = { entrees: 9, sides: 9 };
const allPartners = [21, 22, 23, 24, 25, 26, 27, 28, 29, 30];

/**
 * There is no service at weekends, with two exceptions: the lunches of the first Saturday, and on the world's first day
 * the lunches and Mill Yard's breakfast.
 */
export const mealPlan: ServicePlan[] = [
  {
    locationId: 412,
    mealType: 'Lunch',
    at: '12:00',
    weekdays: workdays,
    ordering: 'reopens',
    menus: [
      { partnerId: 21, entrees: 4, sides: 3 },
      { partnerId: 22, entrees: 4, sides: 2, shortage: { weekday: 3, boxes: 0 } },
      { partnerId: 29, entrees: 3, sides: 1, weekdays: [4] },
      { partnerId: 23, entrees: 3, sides: 1, weekdays: [5], isHybrid: true },
      { partnerId: 25, entrees: 3, sides: 2, name: 'Harvest Buffet', isBuffet: true },
      {
        partnerId: 27,
        entrees: 3,
        sides: 2,
        name: 'Pasta Counter',
        isBuffet: true,
        hasHalfTray: true,
        isForgotten: true,
        weekdays: [1, 3],
      },
    ],
  },
  {
    locationId: 412,
    mealType: 'Dinner',
    at: '18:30',
    weekdays: [2, 4],
    ordering: 'day before',
    menus: [{ partnerId: 27, entrees: 4, sides: 2, shortage: { weekday: 2, boxes: 3 } }],
  },
  {
    locationId: 418,
    mealType: 'Breakfast',
    at: '08:30',
    weekdays: workdays,
    ordering: 'leftovers',
    menus: [{ partnerId: 30, entrees: 4, sides: 3 }],
  },
  {
    locationId: 418,
    mealType: 'Lunch',
    at: '12:30',
    weekdays: workdays,
    ordering: 'last minute',
    menus: [
      { partnerId: 24, entrees: 4, sides: 2 },
      { partnerId: 25, entrees: 4, sides: 2 },
      { partnerId: 26, entrees: 3, sides: 2 },
      {
        partnerId: 24,
        entrees: 2,
        sides: 1,
        name: 'Paella Day',
        cuisine: 'Spanish',
        isSample: true,
        weekdays: [3],
      },
    ],
  },
  {
    locationId: 418,
    mealType: 'Happy Hour',
    at: '16:30',
    weekdays: [5],
    ordering: 'same day',
    menus: [{ partnerId: 23, entrees: 1, sides: 2 }],
  },
  {
    locationId: 425,
    mealType: 'Breakfast',
    at: '08:45',
    weekdays: workdays,
    ordering: 'day before',
    menus: [{ partnerId: 30, entrees: 3, sides: 3, name: 'Morning Table', isBuffet: true }],
  },
  {
    locationId: 425,
    mealType: 'Lunch',
    at: '12:00',
    weekdays: workdays,
    ordering: 'day before',
    menus: [
      { partnerId: 27, entrees: 4, sides: 2 },
      { partnerId: 28, entrees: 4, sides: 2, isPassedOver: true },
    ],
    capacity: { nearly: 2, reached: 3 },
  },
  {
    locationId: 425,
    mealType: 'Dinner',
    at: '19:00',
    weekdays: [3],
    ordering: 'day before',
    menus: [
      { partnerId: 21, entrees: 3, sides: 2, name: 'Tandoor Evening', isSample: true },
      { partnerId: 22, entrees: 3, sides: 1, name: 'Izakaya Night', isSample: true },
    ],
  },
  {
    locationId: 431,
    mealType: 'Lunch',
    at: '12:00',
    weekdays: workdays,
    ordering: 'reopens',
    menus: ['Lunch', 'Second Seating', 'Terrace'].flatMap((name) =>
      allPartners.map((partnerId) => ({ partnerId, ...everyMenu, name: `${name} Menu` })),
    ),
  },
  {
    locationId: 437,
    mealType: 'Lunch',
    at: '12:15',
    weekdays: workdays,
    ordering: 'same day',
    menus: [
      { partnerId: 28, entrees: 4, sides: 2 },
      { partnerId: 26, entrees: 3, sides: 2 },
      { partnerId: 28, entrees: 2, sides: 1, name: "Chef's Picks" },
      { partnerId: 22, entrees: 3, sides: 1, name: 'Bento Tasting', isSample: true, weekdays: [1] },
    ],
  },
  {
    locationId: 437,
    mealType: 'Dinner',
    at: '18:45',
    weekdays: [1, 3],
    ordering: 'day before',
    menus: [
      { partnerId: 23, entrees: 4, sides: 2 },
      { partnerId: 21, entrees: 2, sides: 2, name: 'Curry Supper', isSample: true, weekdays: [1] },
    ],
  },
  {
    locationId: 444,
    mealType: 'Lunch',
    at: '12:00',
    weekdays: workdays,
    ordering: 'reopens',
    menus: [
      { partnerId: 23, entrees: 4, sides: 2 },
      { partnerId: 27, entrees: 3, sides: 2 },
    ],
  },
  {
    locationId: 449,
    mealType: 'Lunch',
    at: '12:30',
    weekdays: workdays,
    ordering: 'day before',
    menus: [{ partnerId: 24, entrees: 4, sides: 3, name: 'Taco Table', isBuffet: true }],
  },
];
