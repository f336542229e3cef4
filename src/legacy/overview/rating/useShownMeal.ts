import { useState } from 'react';

interface ShownMeal {
  id?: number;
  /** The user has stepped to it. */
  isChosen: boolean;
  /** The list, as "YYYY-MM-DD". */
  loadedOn?: string;
}

/**
 * The position of the meal that a card of recent meals shows, at first `start`, and what steps to another one. The list
 * gets a new meal when that is served: the card stays where it is, because the user may be rating. A list that was loaded
 * on another day starts over.
 */
export function useShownMeal(
  ids: readonly (number | undefined)[],
  loadedOn: string | undefined,
  start: number,
) {
  const [shown, setShown] = useState<ShownMeal>();
  const isKept = shown !== undefined && shown.loadedOn === loadedOn && ids.includes(shown.id);
  // The most recent buffet stands in its list twice, first and last.
  const hasLeftStart = isKept && (shown.isChosen || shown.id !== ids[start]);
  const position = hasLeftStart ? ids.lastIndexOf(shown.id) : start;

  // After a pull the card shows the newest meal, unless the user has chosen one.
  if (ids.length === 0 && shown && !shown.isChosen) setShown(undefined);
  if (ids.length > 0 && !isKept) setShown({ id: ids[start], isChosen: false, loadedOn });

  const show = (next: number) => setShown({ id: ids[next], isChosen: next !== start, loadedOn });
  return [position, show] as const;
}
