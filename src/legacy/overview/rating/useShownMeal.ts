import { useState } from 'react';

/**
 * The position of the meal that a card shows, and a function that shows another one. Until the user chooses one, it is
 * the newest, whose position is `start`.
 */
export function useShownMeal(ids: readonly (number | undefined)[], start: number) {
  const [chosenId, setChosenId] = useState<number>();
  // The most recent buffet is both first and last in its list.
  const position = chosenId === undefined ? -1 : ids.lastIndexOf(chosenId);
  const show = (next: number) => setChosenId(next === start ? undefined : ids[next]);
  return [position === -1 ? start : position, show] as const;
}
