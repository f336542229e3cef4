interface ListToSave<Entry, Key> {
  getKey: (entry: Entry) => Key;
  /** Whatever this screen has loaded, marked, taken out or sent. A save without an answer may have arrived. */
  known: readonly Key[];
  /** What this screen wants to save. */
  own: readonly Entry[];
  /** As the service holds it now. */
  stored: readonly Entry[];
}

/**
 * For a list that the services take only as a whole: what another device has added since stays. Of everything that this
 * screen knows, its own choice holds.
 */
export function keepAddedElsewhere<Entry, Key>({
  getKey,
  known,
  own,
  stored,
}: ListToSave<Entry, Key>): Entry[] {
  const decided = new Set([...known, ...own.map(getKey)]);
  return [...own, ...stored.filter((entry) => !decided.has(getKey(entry)))];
}
