import { useState } from 'react';

import { DATE_FORMATS, getToday } from '@/core/values/dates';

interface ShownMeal {
  id?: number;
  /** As "YYYY-MM-DD". */
  day: string;
  /** The user has stepped to it. */
  isChosen: boolean;
}

/**
 * The position of the meal that a card of recent meals shows, at first `start`, and what steps to another one. The list
 * gets a new meal when that is served: the card stays where it is, because the user may be rating. The next day's list
 * starts over, unless the user has stepped on that day already.
 */
export function useShownMeal(ids: readonly (number | undefined)[], start: number, loadedOn = '') {
  const [{ day, id, isChosen }, setShown] = useState<ShownMeal>({ day: '', isChosen: false });
  // The most recent buffet stands in its list twice, first and last.
  const position = isChosen ? ids.lastIndexOf(id) : ids.indexOf(id);
  // A pull empties the list. Then the card shows the newest meal, unless the user has chosen one.
  const isOver = ids.length > 0 ? position === -1 || day < loadedOn : id !== undefined && !isChosen;
  if (isOver) setShown({ id: ids[start], day: loadedOn, isChosen: false });

  const show = (next: number) =>
    setShown({ id: ids[next], day: getToday(DATE_FORMATS.YYYYMMDD), isChosen: next !== start });
  return [position, show] as const;
}
