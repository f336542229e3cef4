import { useState } from 'react';

import { isJustBack } from '@/core/http/catchUp';
import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { useClock } from '@/dashboard/common/useClock';
import { useTurnToRating } from '@/ui/useTurnToRating';

interface ShownMeal {
  id?: number;
  /** As "YYYY-MM-DD". */
  day: string;
  /** The user has stepped to it. */
  isChosen: boolean;
  /** How often a meal has taken the place of another one by itself. */
  turns: number;
}

/**
 * The position of the meal that a card of recent meals shows, at first `start`, and what steps to another one. The list
 * gets a new meal when that is served: the card stays where it is, because the user may be rating. The next day's list
 * starts over, unless the user has stepped on that day already. Without `loadedOn` the newest meal can't be shown yet.
 */
export function useShownMeal(ids: readonly (number | undefined)[], start: number, loadedOn = '') {
  const [{ day, id, isChosen, turns }, setShown] = useState<ShownMeal>({
    day: '',
    isChosen: false,
    turns: 0,
  });
  // The most recent buffet stands in its list twice, first and last.
  const position = isChosen ? ids.lastIndexOf(id) : ids.indexOf(id);
  // Whoever comes back wants to rate what they have just eaten.
  const isNewVisit = useClock(isJustBack) && loadedOn !== '' && !isChosen && id !== ids[start];
  // A pull empties the list. Then the card shows the newest meal, unless the user has chosen one.
  const isOver =
    ids.length > 0 ? position === -1 || day < loadedOn || isNewVisit : id !== undefined && !isChosen;
  if (isOver) {
    const isReplaced = position !== -1 && id !== ids[start];
    setShown({ id: ids[start], day: loadedOn, isChosen: false, turns: turns + Number(isReplaced) });
  }
  useTurnToRating(turns, undefined);

  const show = (next: number) =>
    setShown({ id: ids[next], day: getToday(DATE_FORMATS.YYYYMMDD), isChosen: next !== start, turns });
  return [position, show] as const;
}
