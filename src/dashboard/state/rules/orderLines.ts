import type { UserOrder } from '../records';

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
