import { useState } from 'react';

/**
 * The position of the meal that a card of recent meals shows, and what steps to another one. It is the newest, at `start`,
 * until the user steps.
 */
export function useShownMeal(ids: readonly (number | undefined)[], start: number) {
  const [chosenId, setChosenId] = useState<number>();
  // The most recent buffet stands in its list twice, first and last.
  const position = chosenId === undefined ? -1 : ids.lastIndexOf(chosenId);
  const show = (next: number) => setChosenId(next === start ? undefined : ids[next]);
  return [position === -1 ? start : position, show] as const;
}
