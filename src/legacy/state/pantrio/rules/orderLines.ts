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

/** One text for each line, sorted. */
const describeBoxes = (order: Order) =>
  sortPure(
    order.map(({ itemId, namesOnBoxes, quantity }) => [itemId, quantity, ...namesOnBoxes].join()),
    byString,
  );

/** The same boxes with the same names, in whichever order and whatever else the lines carry. */
export const isSameOrder = (first: Order, second: Order) =>
  deep_equals(describeBoxes(first), describeBoxes(second));

export const hasOrderChanged = ({
  inProgressOrder,
  originalOrder,
}: {
  inProgressOrder: Order;
  originalOrder: Order | null;
}) => !originalOrder || !isSameOrder(inProgressOrder, originalOrder);

/** True for a name that is too short to find a box by. */
export const validateInput = (name: string): boolean => name.trim().length < 2;

export const getNameOnNewBox = (
  { isOpenForLastMinOrders }: Pick<PantrioMeal, 'isOpenForLastMinOrders'>,
  userName: string,
): string => (isOpenForLastMinOrders ? LMO_BOX_LABEL : userName);

/**
 * The dish's page asks to mend a name that is too short, but the drawer and links lead past that. Such a box gets the
 * name of a new one, unless it is already saved with the short one.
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
  /** The order as the user is editing it. */
  inProgressOrder: PantrioOrderLine[];
  /** By dish: the names on the boxes that were taken out. These come back before there are new ones. */
  removedNames: Record<number, string[]>;
}

/**
 * The stored order with the user's changes, as it is sent. A dish that the user hasn't changed here is as another
 * device may have left it meanwhile: ordered, changed or cancelled.
 */
export function mergeStoredOrder(
  stored: Order,
  { inProgressOrder, order, removedNames }: EditedOrder & { order: Order | null },
): PantrioOrderLine[] {
  const linesOf = (itemId: number, lines: Order | null) =>
    (lines ?? []).filter((line) => line.itemId === itemId);
  // Also when the boxes are as many as before: a save without an answer may have arrived in between.
  const isChanged = ({ itemId }: PantrioOrderLine) =>
    itemId in removedNames || !isSameOrder(linesOf(itemId, order), linesOf(itemId, inProgressOrder));
  return [...stored.filter((line) => !isChanged(line)), ...inProgressOrder.filter(isChanged)];
}

interface QuantityChange extends EditedOrder {
  itemId: number;
  meal: Pick<PantrioMeal, 'isOpenForLastMinOrders'>;
  mealId: number;
  newQuantity: number;
  /** As it is saved. */
  originalOrder: Order;
  userId: number;
  userName: string;
}

/**
 * A saved line that gets its quantity back is the saved one again, which is no change. The other lines stay the same
 * objects, so their rows aren't drawn again.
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
