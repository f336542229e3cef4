import isDeepEqual from 'fast-deep-equal';

/** `range(12)` counts from 0 to 11, `range(3, 0)` from 3 down to 1. */
export function range(end: number): number[];
export function range(start: number, end: number, step?: number): number[];
export function range(first: number, second?: number, step?: number): number[] {
  const [start, end] = second === undefined ? [0, first] : [first, second];
  const distance = step || (start < end ? 1 : -1);
  const length = Math.max(0, Math.ceil((end - start) / distance));
  return Array.from({ length }, (_, index) => start + index * distance);
}

/** One field of a record and its value, as `[key, value]`. */
export type EntryOf<Fields> = { [Key in keyof Fields]: [key: Key, value: Fields[Key]] }[keyof Fields];

export const isNotEmpty = (list?: readonly unknown[]): boolean => (list?.length ?? 0) > 0;

/** Compares by content, so that an update which changes nothing can be skipped. */
export const deep_equals = (first: unknown, second: unknown): boolean => isDeepEqual(first, second);

/** Caches the result for each record, for as long as the record exists. */
export function memoize<Argument extends object, Result>(
  compute: (argument: Argument) => Result,
): (argument: Argument) => Result {
  const results = new WeakMap<Argument, { result: Result }>();
  return (argument) => {
    const known = results.get(argument) ?? { result: compute(argument) };
    results.set(argument, known);
    return known.result;
  };
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

/** Picks what the shape names: a list names keys, a record names keys that the source must have, at any depth. */
export function pick_props(shape: unknown, source: unknown): Record<string, unknown> {
  const values = isRecord(source) ? source : {};
  if (Array.isArray(shape)) return Object.fromEntries(shape.map((key) => [key, values[String(key)]]));
  const picked = Object.entries(isRecord(shape) ? shape : {}).map(([key, inner]) => {
    if (isRecord(inner)) return [key, pick_props(inner, values[key])];
    if (values[key] !== undefined) return [key, values[key]];
    throw new Error(`\`${key}\` does not exist on source object:\n\n${JSON.stringify(source, null, 2)}`);
  });
  return Object.fromEntries(picked);
}

/** A successful response with `data`, after a delay. */
export async function mock_service<Data>(
  data: Data,
  delay?: number,
): Promise<{ ok: true; json: () => Promise<Data> }> {
  await new Promise((resolve) => setTimeout(resolve, delay || Math.random() * 1000));
  return { ok: true, json: () => Promise.resolve(data) };
}

export type Group<Entry> = [first: Entry, ...others: Entry[]];

/** In the order of each group's first entry. */
export function groupBy<Entry, Key>(
  entries: readonly Entry[],
  getKey: (entry: Entry) => Key,
): Map<Key, Group<Entry>> {
  const groups = new Map<Key, Group<Entry>>();
  for (const entry of entries) {
    const group = groups.get(getKey(entry));
    if (group) group.push(entry);
    else groups.set(getKey(entry), [entry]);
  }
  return groups;
}
