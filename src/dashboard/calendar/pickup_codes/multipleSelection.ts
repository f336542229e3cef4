import { ALL_TEXT } from '@/dashboard/state/constants/menuConstants';

/** The ticked boxes of a section. It is "All" until the first one is ticked. */
export type Selection<Id> = Id[] | typeof ALL_TEXT;

export const isTicked = <Id>(selection: Selection<Id>, id: Id): boolean =>
  selection !== ALL_TEXT && selection.includes(id);

/** The selection after a press on the box of `id`. */
export function handleMultipleSelection<Id>(selection: Selection<Id>, id: Id): Id[] {
  if (selection === ALL_TEXT) return [id];
  return selection.includes(id) ? selection.filter((other) => other !== id) : [...selection, id];
}

/** Ignores ids that aren't among the options. They were ticked for another company, and can't be unticked here. */
export function toFilter<Id>(selection: Selection<Id>, options: readonly { id: Id }[] = []) {
  const restricts = options.some(({ id }) => isTicked(selection, id));
  return (id: Id): boolean => !restricts || isTicked(selection, id);
}
