import { LMO_BOX_LABEL } from '@/core/enums';
import { deep_equals } from '@/core/values/collections';
import { byString, sortPure } from '@/core/values/comparators';
import { updateNamesOnBoxesForNewQuantity } from '@/dashboard/state/rules/orderLines';
import type { BoxLabel, OrderTotalItem, PantrioMeal, PantrioOrderLine } from '../pantrioRecords';

type Order = readonly PantrioOrderLine[];

export const calculateTotalNumberOfItemsInOrder = (order: Order) =>
  order.reduce((total, { quantity }) => total + quantity, 0);

export const removeOrderItemsWithNoQuantity = (order: Order) => order.filter(({ quantity }) => quantity > 0);

export const convertOrderToOrderTotalItems = (order: Order): OrderTotalItem[] =>
  order.map(({ itemId, quantity }) => ({ itemId, quantity }));

/** One text for each line, in alphabetical order. */
const describeBoxes = (order: Order) =>
  sortPure(
    order.map(({ itemId, namesOnBoxes, quantity }) => [itemId, quantity, ...namesOnBoxes].join()),
    byString,
  );

/** Whether both orders have the same boxes with the same names. The order of the lines doesn't matter. */
export const isSameOrder = (first: Order, second: Order) =>
  deep_equals(describeBoxes(first), describeBoxes(second));

export const hasOrderChanged = ({
  inProgressOrder,
  originalOrder,
}: {
  inProgressOrder: Order;
  originalOrder: Order | null;
}) => !originalOrder || !isSameOrder(inProgressOrder, originalOrder);

/** Returns true if the name is too short, so that nobody could find the box by it. */
export const validateInput = (name: string): boolean => name.trim().length < 2;

export const getNameOnNewBox = (
  { isOpenForLastMinOrders }: Pick<PantrioMeal, 'isOpenForLastMinOrders'>,
  userName: string,
): string => (isOpenForLastMinOrders ? LMO_BOX_LABEL : userName);

/**
 * The dish's page asks the user to correct names that are too short, but they can leave it through the drawer or a
 * link. Then the box gets the name of a new one, unless the short name is already saved.
 */
export const nameBoxes = (order: Order, originalOrder: Order, nameOnNewBox: string): PantrioOrderLine[] =>
  order.map((line) => {
    const saved = originalOrder.find(({ itemId }) => itemId === line.itemId);
    const namesOnBoxes = line.namesOnBoxes.map((name, box) =>
      validateInput(name) && name !== saved?.namesOnBoxes[box] ? nameOnNewBox : name,
    );
    return { ...line, namesOnBoxes };
  });

export interface EditedOrder {
  /** The order with the user's unsaved changes. */
  inProgressOrder: PantrioOrderLine[];
  /** The names of removed boxes by dish. New boxes get these names first. */
  removedNames: Record<number, string[]>;
}

/**
 * Applies the user's changes to the stored order. Dishes that the user hasn't changed stay as they are stored, because
 * another device may have ordered, changed or cancelled them.
 */
export function mergeStoredOrder(
  stored: Order,
  { inProgressOrder, order, removedNames }: EditedOrder & { order: Order | null },
): PantrioOrderLine[] {
  const linesOf = (itemId: number, lines: Order | null) =>
    (lines ?? []).filter((line) => line.itemId === itemId);
  // Compare more than the quantities, because a save without an answer may have succeeded in between.
  const isChanged = ({ itemId }: PantrioOrderLine) =>
    itemId in removedNames || !isSameOrder(linesOf(itemId, order), linesOf(itemId, inProgressOrder));
  return [...stored.filter((line) => !isChanged(line)), ...inProgressOrder.filter(isChanged)];
}

interface QuantityChange extends EditedOrder {
  itemId: number;
  meal: Pick<PantrioMeal, 'isOpenForLastMinOrders'>;
  mealId: number;
  newQuantity: number;
  /** The saved order. */
  originalOrder: Order;
  userId: number;
  userName: string;
}

/**
 * If a line gets its saved quantity again, the saved line is used, so that there is no change. All other lines stay the
 * same objects, so that their rows aren't rendered again.
 */
export function createOrUpdateMealItemOrder({
  inProgressOrder,
  itemId,
  meal,
  mealId,
  newQuantity,
  originalOrder,
  removedNames,
  userId,
  userName,
}: QuantityChange): EditedOrder {
  const ofItem = (line: PantrioOrderLine) => line.itemId === itemId;
  const saved = originalOrder.find(ofItem);
  const known = inProgressOrder.find(ofItem);
  if (!known && newQuantity <= 0) return { inProgressOrder, removedNames };

  const line = known ?? { itemId, mealId, userId, ...saved, namesOnBoxes: [], quantity: 0 };
  const names = [...line.namesOnBoxes, ...(removedNames[itemId] ?? [])];
  const changed = {
    ...line,
    namesOnBoxes: updateNamesOnBoxesForNewQuantity({
      currentItemOrder: { names, quantity: names.length },
      nameOnBox: getNameOnNewBox(meal, userName),
      newQuantity,
    }),
    quantity: newQuantity,
  };
  const lines = known
    ? inProgressOrder.map((other) => (other === known ? changed : other))
    : [...inProgressOrder, changed];
  const savedIds = originalOrder.map((own) => own.itemId);
  const getPlace = (own: PantrioOrderLine) =>
    savedIds.includes(own.itemId) ? savedIds.indexOf(own.itemId) : savedIds.length;
  return {
    inProgressOrder: sortPure(
      removeOrderItemsWithNoQuantity(lines),
      (first, second) => getPlace(first) - getPlace(second),
    ),
    removedNames: {
      ...removedNames,
      [itemId]: names.slice(newQuantity).filter((name) => !validateInput(name)),
    },
  };
}

export const getAllPickupCodes = (order: Order): BoxLabel[] =>
  order.flatMap(({ boxDisplayLabels }) => boxDisplayLabels ?? []);

export const byPickupCode = (first: BoxLabel, second: BoxLabel) =>
  byString(first.letterPrefix, second.letterPrefix) || first.eaterNumber - second.eaterNumber;

export const byPickupLabel = (first: BoxLabel, second: BoxLabel) =>
  byString(first.eaterName, second.eaterName) || byPickupCode(first, second);
