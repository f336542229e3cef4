import { type Group, groupBy } from '@/core/values/collections';
import { sortPure } from '@/core/values/comparators';

/** The sections of a day: meal types as they are served, and within one the locations by their id. */
export const groupByMealTypeAndLocation = <Entry extends { mealType: string }>(
  entries: readonly Entry[],
  getLocationId: (entry: Entry) => number,
): Group<Entry>[] =>
  [...groupBy(entries, ({ mealType }) => mealType).values()].flatMap((ofMealType) =>
    sortPure(
      [...groupBy(ofMealType, getLocationId).values()],
      ([one], [other]) => getLocationId(one) - getLocationId(other),
    ),
  );
