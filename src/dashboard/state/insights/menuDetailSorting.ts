/*
 * Comparators for the menu detail table and for ordering meal types. Small factories turn a field
 * name into a comparator, a table maps column keys to them, and a lookup picks one or falls back
 * to the caller's default.
 */
import { byNumber, byString, byStringCaseInsensitive } from '@/core/values/comparators';
import { MEAL_TYPE_KIOSK_RATING_SORT_ORDER, MEAL_TYPE_SORT_ORDER } from '../constants/menuConstants';

type Comparator<Row> = (first: Row, second: Row) => number;

export const byStringFactory =
  <Field extends string>(field: Field): Comparator<Record<Field, string>> =>
  (first, second) =>
    byStringCaseInsensitive(first[field], second[field]);

export const byNumberFactory =
  <Field extends string>(field: Field): Comparator<Record<Field, number>> =>
  (first, second) =>
    byNumber(first[field], second[field]);

interface NamedTag {
  name: string;
}

/** Compares by the first tag; dishes without a tag go first. */
export const byTagFactory =
  <Field extends string>(field: Field): Comparator<Record<Field, readonly NamedTag[]>> =>
  (first, second) =>
    byStringCaseInsensitive(first[field][0]?.name ?? '', second[field][0]?.name ?? '');

export interface MenuDetailRow {
  averagePrice: number;
  averageSavorix: number;
  averageWeight: number;
  cpName: string;
  cuisines: readonly NamedTag[];
  dietary: readonly NamedTag[];
  itemName: string;
  orderQuantity: number;
  protein: readonly NamedTag[];
  totalSpend: number;
}

/**
 * Each `||` moves on when the comparison before it gives 0. With equal spend, quantities 2 and 5
 * give -3, so the smaller goes first; with those equal too, the name decides.
 */
export const menuDetailDefaultSort: Comparator<
  Pick<MenuDetailRow, 'itemName' | 'orderQuantity' | 'totalSpend'>
> = (first, second) =>
  byNumber(first.totalSpend, second.totalSpend) ||
  first.orderQuantity - second.orderQuantity ||
  byStringCaseInsensitive(first.itemName, second.itemName);

/**
 * The keys are those of the table's columns, which can differ from the row's fields: `vendor`
 * sorts by `cpName`.
 */
const COLUMNS: Partial<Record<string, Comparator<MenuDetailRow>>> = {
  name: byStringFactory('itemName'),
  vendor: byStringFactory('cpName'),
  cuisines: byTagFactory('cuisines'),
  avgWeight: byNumberFactory('averageWeight'),
  avgPrice: byNumberFactory('averagePrice'),
  dietaries: byTagFactory('dietary'),
  proteins: byTagFactory('protein'),
  savorix: byNumberFactory('averageSavorix'),
  orderQuantity: byNumberFactory('orderQuantity'),
  totalSpend: byNumberFactory('totalSpend'),
};

export const getMenuDetailTableColumnSortHandler = ({
  columnKey,
  defaultSortHandler,
}: {
  columnKey: string;
  defaultSortHandler: Comparator<MenuDetailRow>;
}) => COLUMNS[columnKey] ?? defaultSortHandler;

/**
 * `indexOf` gives -1 for a value that isn't in the order, so unknown values go before rank 0. Two
 * unknown values tie at 0 and are compared as strings.
 */
const byRankIn =
  (order: readonly string[]): Comparator<string> =>
  (first, second) =>
    order.indexOf(first) - order.indexOf(second) || byString(first, second);

export const byMealType = byRankIn(MEAL_TYPE_KIOSK_RATING_SORT_ORDER);
export const byMealTypeForConsumption = byRankIn(MEAL_TYPE_SORT_ORDER);
