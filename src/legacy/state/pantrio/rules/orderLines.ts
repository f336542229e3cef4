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
  userId: number;
  userName: string;
}

/** The other lines stay the same objects, so their rows aren't drawn again. */
export function createOrUpdateMealItemOrder({
  inProgressOrder,
  itemId,
  meal,
  mealId,
  newQuantity,
  userId,
  userName,
}: QuantityChange): PantrioOrderLine[] {
  const withNewQuantity = (line: PantrioOrderLine) => ({
    ...line,
    namesOnBoxes: updateNamesOnBoxesForNewQuantity({
      currentItemOrder: { names: line.namesOnBoxes, quantity: line.quantity },
      nameOnBox: meal.isOpenForLastMinOrders ? LMO_BOX_LABEL : userName,
      newQuantity,
    }),
    quantity: newQuantity,
  });

  if (inProgressOrder.some((line) => line.itemId === itemId)) {
    return removeOrderItemsWithNoQuantity(
      inProgressOrder.map((line) => (line.itemId === itemId ? withNewQuantity(line) : line)),
    );
  }
  if (newQuantity <= 0) return inProgressOrder;
  return [...inProgressOrder, withNewQuantity({ itemId, mealId, namesOnBoxes: [], quantity: 0, userId })];
}

export const getAllPickupCodes = (order: Order): BoxLabel[] =>
  order.flatMap(({ boxDisplayLabels }) => boxDisplayLabels ?? []);

export const byPickupCode = (first: BoxLabel, second: BoxLabel) =>
  byString(first.letterPrefix, second.letterPrefix) || first.eaterNumber - second.eaterNumber;

export const byPickupLabel = (first: BoxLabel, second: BoxLabel) =>
  byString(first.eaterName, second.eaterName) || byPickupCode(first, second);
