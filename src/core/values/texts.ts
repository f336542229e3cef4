import { APP_NAME_URL_INDEX } from '../config';
import { camelKey, splitWords } from './keyCase';

export const getPluralText = (count: number | string | undefined, plural: string, singular: string) =>
  count === 1 ? singular : plural;

const upperFirst = (word: string) => word.charAt(0).toUpperCase() + word.slice(1);

/** "meal_type" becomes "Meal Type". */
export const snakeToTitle = (text: string) => splitWords(camelKey(text)).map(upperFirst).join(' ');

export const capitalize = (text: string) =>
  splitWords(text)
    .map((word) => upperFirst(word.toLowerCase()))
    .join(' ');

export const human_readable = (text: string) => splitWords(text).join(' ');

export const to_snake = (value: unknown) =>
  typeof value === 'string' ? value.toLowerCase().replace(/\s/g, '_') : value;

export const pathname_to_app_name = (path: string): string | undefined => path.split('/')[APP_NAME_URL_INDEX];

/** "a, b and c". */
export const getHumanReadableList = (items: readonly string[]) =>
  items.length < 2 ? items.join('') : `${items.slice(0, -1).join(', ')} and ${items[items.length - 1]}`;
