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

export const hasOrderChanged = ({
  inProgressOrder,
  originalOrder,
}: {
  inProgressOrder: Order;
  originalOrder: Order | null;
}) => !deep_equals(inProgressOrder, originalOrder);

/** One text for each line, sorted. */
const describeBoxes = (order: Order) =>
  sortPure(
    order.map(({ itemId, namesOnBoxes, quantity }) => [itemId, quantity, ...namesOnBoxes].join()),
    byString,
  );

/** The same boxes with the same names, in whichever order and whatever else the lines carry. */
export const isSameOrder = (first: Order, second: Order) =>
  deep_equals(describeBoxes(first), describeBoxes(second));

interface QuantityChange {
  inProgressOrder: PantrioOrderLine[];
  itemId: number;
  meal: Pick<PantrioMeal, 'isOpenForLastMinOrders'>;
  mealId: number;
  newQuantity: number;
  /** As it is saved. */
  originalOrder: Order;
  userId: number;
  userName: string;
}

/** The saved names that the line lacks, for the boxes that come back up to the saved quantity. */
function getReturningNames(line: PantrioOrderLine, saved: PantrioOrderLine): string[] {
  const names = [...saved.namesOnBoxes];
  for (const name of line.namesOnBoxes) if (names.includes(name)) names.splice(names.indexOf(name), 1);
  return names.slice(0, Math.max(0, saved.quantity - line.quantity));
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
  userId,
  userName,
}: QuantityChange): PantrioOrderLine[] {
  const ofItem = (line: PantrioOrderLine) => line.itemId === itemId;
  const saved = originalOrder.find(ofItem);
  const known = inProgressOrder.find(ofItem);
  if (!known && newQuantity <= 0) return inProgressOrder;

  const line = known ?? { itemId, mealId, userId, ...saved, namesOnBoxes: [], quantity: 0 };
  const names = [...line.namesOnBoxes, ...(saved ? getReturningNames(line, saved) : [])];
  const changed = {
    ...line,
    namesOnBoxes: updateNamesOnBoxesForNewQuantity({
      currentItemOrder: { names, quantity: names.length },
      nameOnBox: meal.isOpenForLastMinOrders ? LMO_BOX_LABEL : userName,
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
  return sortPure(
    removeOrderItemsWithNoQuantity(lines),
    (first, second) => getPlace(first) - getPlace(second),
  );
}

export const getAllPickupCodes = (order: Order): BoxLabel[] =>
  order.flatMap(({ boxDisplayLabels }) => boxDisplayLabels ?? []);

export const byPickupCode = (first: BoxLabel, second: BoxLabel) =>
  byString(first.letterPrefix, second.letterPrefix) || first.eaterNumber - second.eaterNumber;

export const byPickupLabel = (first: BoxLabel, second: BoxLabel) =>
  byString(first.eaterName, second.eaterName) || byPickupCode(first, second);
