import type { UserOrder } from '../records';
import { getOrderQuantity } from './availability';

interface QuantityChange {
  currentItemOrder: UserOrder;
  nameOnBox: string;
  newQuantity: number;
}

/** Every unit has its own box. New boxes get the given name; boxes are removed from the end. */
export function updateNamesOnBoxesForNewQuantity({
  currentItemOrder: { names, quantity },
  nameOnBox,
  newQuantity,
}: Omit<QuantityChange, 'currentItemOrder'> & {
  currentItemOrder: Pick<UserOrder, 'names' | 'quantity'>;
}): string[] {
  if (newQuantity < quantity) return names.slice(0, newQuantity);
  return [...names, ...Array<string>(newQuantity - quantity).fill(nameOnBox)];
}

export function updateMealItemOrderQuantity(change: QuantityChange): UserOrder {
  return {
    ...change.currentItemOrder,
    names: updateNamesOnBoxesForNewQuantity(change),
    quantity: change.newQuantity,
  };
}

/** Whether a dish was ordered since, also in place of another one. */
export const hasOrderedSince = (before: readonly UserOrder[], now: readonly UserOrder[]): boolean =>
  now.some(
    ({ item: id, meal: mealId, quantity }) =>
      quantity > getOrderQuantity({ item: { id, mealId }, userOrders: before }),
  );
