import type { DateTime } from 'luxon';

import type { Account } from './accounts';
import { createAccounts } from './accounts';
import type { Clock } from './clock';
import { createClock, isoDate, now } from './clock';
import type { Service } from './services';

export interface OrderLine {
  id: number;
  accountId: number;
  item: number;
  meal: number;
  quantity: number;
  names: string[];
}

export interface ItemFeedback {
  id: number;
  accountId: number;
  menu_item: number;
  scheduled_meal: number;
  is_positive: boolean | null;
  item_ordered: boolean;
  reasons: number[];
  user_feedback_comment: string | null;
  updatedAt: string;
}

export interface MealFeedback {
  id: number;
  accountId: number;
  meal: number;
  is_positive: boolean | null;
  reasons: number[];
  comment: string | null;
  liked_curation: boolean | null;
  updatedAt: string;
}

export interface Favourite {
  id: number;
  accountId: number;
  vendor: number | null;
  menu_item: number | null;
}

interface UneatenMark {
  id: number;
  accountId: number;
  meal: number;
}

/** The local backend's whole state, from which every answer is computed. */
export interface World {
  clock: Clock;
  /** The date in Los Angeles on which the world began. */
  firstDay: string;
  /** When the world was created. Today's lunch depends on it: see `lunchtimeFor`. */
  laidOutAt: DateTime;
  services: Map<string, Service[]>;
  accounts: Account[];
  /** The addresses that have asked for an invitation. */
  invited: Set<string>;
  /** When a person's sessions were last ended, by account id. */
  sessionsEnded: Map<number, number>;
  lines: OrderLine[];
  itemFeedback: ItemFeedback[];
  mealFeedback: MealFeedback[];
  favourites: Favourite[];
  uneaten: UneatenMark[];
  /** Boxes that are gone from the stock of a dish: see `stock.ts`. */
  taken: Map<string, number>;
  /** The reasons stored for a dislike that came without any. */
  dislikeReasons: number[];
  lastId: number;
}

export function createWorld(clock: Clock = createClock()): World {
  const start = now(clock);
  return {
    clock,
    firstDay: isoDate(start.setZone('America/Los_Angeles')),
    laidOutAt: start,
    services: new Map(),
    accounts: createAccounts(clock),
    invited: new Set(),
    sessionsEnded: new Map(),
    lines: [],
    itemFeedback: [],
    mealFeedback: [],
    favourites: [],
    uneaten: [],
    taken: new Map(),
    dislikeReasons: [],
    lastId: 60_000,
  };
}

export function nextId(world: World): number {
  world.lastId += 1;
  return world.lastId;
}
