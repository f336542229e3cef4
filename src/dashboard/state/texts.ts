import { ALL_TEXT } from './constants/menuConstants';

export function shortenString(text: string, max: number): string {
  const whole = text.trim();
  // An emoji is two units of a text's length.
  const characters = Array.from(whole);
  return characters.length > max ? `${characters.slice(0, max).join('').trim()}...` : whole;
}

function firstCharacter(text = ''): string {
  return Array.from(text)[0] ?? '';
}

export function getNameInitials(fullName: string | null | undefined): string {
  const parts = (fullName ?? '').trim().split(' ');
  const last = parts.length > 1 ? firstCharacter(parts.at(-1)) : '';
  return (firstCharacter(parts[0]) + last).toUpperCase();
}

/** Stands in place of the name of those who don't want to be named. */
const ANONYMOUS = 'Anonymous User';

/** "Mary Ann Lee" becomes "Mary L.". */
export function getClippedName(fullName: string): string {
  const name = fullName.trim();
  const parts = name.split(' ');
  return parts.length > 1 && name !== ANONYMOUS ? `${parts[0]} ${firstCharacter(parts.at(-1))}.` : name;
}

export type PlainValue = string | number | boolean | null | undefined;

/** As text; whatever is missing, empty or otherwise false is the empty text. */
export function asText(value: PlainValue): string {
  return value ? String(value) : '';
}

export function areEqualAsString(a: PlainValue, b: PlainValue): boolean {
  return asText(a) === asText(b);
}

interface LabelledItem {
  label: string;
}

/** What a closed multi-select shows of its selection; nothing when nothing is selected. */
export function getMultiSelectLabel({
  items,
  selectAllForEmpty = false,
  selectedItems,
  stringLength = 20,
}: {
  items: readonly LabelledItem[];
  selectAllForEmpty?: boolean;
  selectedItems: readonly LabelledItem[];
  stringLength?: number;
}): string | undefined {
  const [first] = selectedItems;
  if (!first) return selectAllForEmpty ? ALL_TEXT : undefined;
  if (selectedItems.length === items.length) return ALL_TEXT;
  const { label } = first;
  return selectedItems.length === 1
    ? shortenString(label, stringLength)
    : `${shortenString(label, stringLength - 3)} +${selectedItems.length - 1}`;
}

/** @public */
export function getLetterFromIndex(index: number): string {
  return String.fromCharCode('a'.charCodeAt(0) + index);
}
