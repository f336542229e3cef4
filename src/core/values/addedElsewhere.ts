interface ListToSave<Entry, Key> {
  getKey: (entry: Entry) => Key;
  /** Every entry that this screen has loaded, added, removed or sent, even if the save got no answer. */
  known: readonly Key[];
  /** What this screen wants to save. */
  own: readonly Entry[];
  /** What the backend has stored now. */
  stored: readonly Entry[];
}

/**
 * For a list that the backend saves only as a whole. Entries that another device has added since stay in the list. For
 * all entries that this screen knows, its own choice counts.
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
