import { sortPure } from '@/core/values/comparators';

type Group<Entry> = [first: Entry, ...others: Entry[]];

/** In the order of each group's first entry. */
function groupBy<Entry>(entries: readonly Entry[], getKey: (entry: Entry) => unknown): Group<Entry>[] {
  const groups = new Map<unknown, Group<Entry>>();
  for (const entry of entries) {
    const group = groups.get(getKey(entry));
    if (group) group.push(entry);
    else groups.set(getKey(entry), [entry]);
  }
  return [...groups.values()];
}

/** The sections of a day: meal types as they are served, and within one the locations by their id. */
export const groupByMealTypeAndLocation = <Entry extends { mealType: string }>(
  entries: readonly Entry[],
  getLocationId: (entry: Entry) => number,
): Group<Entry>[] =>
  groupBy(entries, ({ mealType }) => mealType).flatMap((ofMealType) =>
    sortPure(
      groupBy(ofMealType, getLocationId),
      ([one], [other]) => getLocationId(one) - getLocationId(other),
    ),
  );
