/**
 * Converts keys between the wire's snake case and camel case. The way back doesn't always give the same key:
 * `dash3_view_menu_by` becomes `dash3ViewMenuBy`, which becomes `dash_3_view_menu_by`. Records keyed by data (dates,
 * meal types) must not be converted.
 */

// An ordinal ("2nd") stays one word; the last capital of a run starts the next word ("HTMLText": "HTML", "Text").
const WORD =
  /\d*(?:1st|2nd|3rd|(?![123])\dth)(?=\b|[\p{Lu}_])|\d+|\p{Lu}+(?=\p{Lu}\p{Ll})|\p{Lu}?\p{Ll}+|\p{Lu}+|\p{Lo}+/gu;

export function splitWords(text: string): string[] {
  return text.match(WORD) ?? [];
}

function cached(convert: (key: string) => string) {
  const known = new Map<string, string>();
  return (key: string) => {
    let converted = known.get(key);
    if (converted === undefined) {
      converted = convert(key);
      // Bounded, because keys that are data (ids, dates) would fill the memory over a long day.
      if (known.size < 2000) known.set(key, converted);
    }
    return converted;
  };
}

export const camelKey = cached((key) =>
  splitWords(key)
    .map((word, index) => {
      const lower = word.toLowerCase();
      return index === 0 ? lower : lower.charAt(0).toUpperCase() + lower.slice(1);
    })
    .join(''),
);

const snakeKey = cached((key) =>
  splitWords(key)
    .map((word) => word.toLowerCase())
    .join('_'),
);

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

function isPlainRecord(value: object): value is Record<string, unknown> {
  const prototype: unknown = Object.getPrototypeOf(value);
  // Not compared with `Object.prototype`: parsed answers can come from another realm.
  return prototype === null || Object.getPrototypeOf(prototype) === null;
}

/**
 * Plain and fast, because a day's menus have thousands of values, and the engine hasn't optimised this code by then.
 */
function convertKeys(value: unknown, convert: (key: string) => string): unknown {
  if (!isObject(value)) return value;
  if (Array.isArray(value)) {
    return value.some(isObject) ? value.map((entry) => convertKeys(entry, convert)) : value;
  }
  if (!isPlainRecord(value)) return value;
  const converted: Record<string, unknown> = {};
  for (const key in value) {
    const field = value[key];
    converted[convert(key)] = isObject(field) ? convertKeys(field, convert) : field;
  }
  return converted;
}

/** The caller chooses the type. Nothing checks that the data matches it. */
export function snakeToCamel<T = unknown>(value: unknown): T {
  return convertKeys(value, camelKey) as T;
}

export function camel_to_snake(value: unknown): unknown {
  return convertKeys(value, snakeKey);
}
