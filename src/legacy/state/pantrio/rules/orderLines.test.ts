import { sortPure } from '@/core/values/comparators';
import { makePantrioOrderLine } from '../../testing/pantrioMakers';
import type { BoxLabel } from '../pantrioRecords';
import {
  byPickupCode,
  byPickupLabel,
  calculateTotalNumberOfItemsInOrder,
  createOrUpdateMealItemOrder,
  type EditedOrder,
  getAllPickupCodes,
  hasOrderChanged,
  mergeStoredOrder,
} from './orderLines';

const saved = [
  makePantrioOrderLine({ itemId: 1, namesOnBoxes: ['Ann', 'Bo'], quantity: 2 }),
  makePantrioOrderLine({ itemId: 2, namesOnBoxes: ['Di'] }),
];

const change = (
  itemId: number,
  newQuantity: number,
  isOpenForLastMinOrders = false,
  edited: EditedOrder = { inProgressOrder: saved, removedNames: {} },
) =>
  createOrUpdateMealItemOrder({
    ...edited,
    itemId,
    meal: { isOpenForLastMinOrders },
    mealId: 12,
    newQuantity,
    originalOrder: saved,
    userId: 57,
    userName: 'Cy',
  });

test.each([
  ['more boxes get the name of the user', change(1, 4), [['Ann', 'Bo', 'Cy', 'Cy'], ['Di']]],
  ['boxes go from the end', change(1, 1), [['Ann'], ['Di']]],
  ['a line without boxes goes', change(1, 0), [['Di']]],
  ['a last-minute box has no name', change(3, 1, true), [['Ann', 'Bo'], ['Di'], ['Last Minute Order']]],
])('%s', (_title, { inProgressOrder: order }, names) => {
  expect(order.map(({ namesOnBoxes }) => namesOnBoxes)).toEqual(names);
  expect(calculateTotalNumberOfItemsInOrder(order)).toBe(names.flat().length);
});

test('a new line belongs to the user and the meal, and the other lines stay the same objects', () => {
  expect(change(3, 2).inProgressOrder[2]).toEqual({
    itemId: 3,
    mealId: 12,
    namesOnBoxes: ['Cy', 'Cy'],
    quantity: 2,
    userId: 57,
  });
  expect(change(1, 3).inProgressOrder[1]).toBe(saved[1]);
  expect(change(3, 0).inProgressOrder).toBe(saved);
});

test.each([3, 1, 0])('a saved line whose quantity was %i in the meantime is no change', (quantity) => {
  const edited = change(1, quantity);
  expect(hasOrderChanged({ ...edited, originalOrder: saved })).toBe(true);
  expect(change(1, 2, false, edited).inProgressOrder).toEqual(saved);
});

const ofDish = (itemId: number, quantity: number) => makePantrioOrderLine({ itemId, quantity });

test.each([
  [
    'boxes and dishes that were added elsewhere stay',
    change(2, 2),
    [ofDish(1, 5), ofDish(4, 1)],
    '1×5 4×1 2×2',
  ],
  ['a dish that was cancelled elsewhere stays cancelled', change(2, 2), [], '2×2'],
  ['a dish that was changed on both sides is as it is here', change(1, 3), [ofDish(1, 5)], '1×3'],
  // In these two cases, an earlier save has succeeded, but its answer was lost.
  [
    'a new dish that was taken out again goes',
    change(3, 0, false, change(3, 1)),
    [...saved, ofDish(3, 1)],
    '1×2 2×1',
  ],
  [
    'boxes that were taken out again go',
    change(1, 2, false, change(1, 3)),
    [ofDish(1, 3), saved[1]!],
    '2×1 1×2',
  ],
])('%s', (_title, edited, stored, merged) => {
  const lines = mergeStoredOrder(stored, { ...edited, order: saved });
  expect(lines.map(({ itemId, quantity }) => `${itemId}×${quantity}`).join(' ')).toBe(merged);
});

test('a dish with two lines of one box each keeps both', () => {
  const order = [ofDish(1, 1), ofDish(1, 1)];
  const inProgressOrder = [...order, ofDish(2, 1)];
  expect(mergeStoredOrder(order, { inProgressOrder, order, removedNames: {} })).toEqual(inProgressOrder);
});

test('boxes are sorted by their code, or by their name first', () => {
  const label = (eaterName: string, letterPrefix: string, eaterNumber: number) => ({
    eaterName,
    eaterNumber,
    letterPrefix,
    menuItemId: 1,
  });
  const labels = getAllPickupCodes([
    makePantrioOrderLine({ boxDisplayLabels: [label('Bo', 'A', 10), label('Ann', 'B', 1)] }),
    makePantrioOrderLine({ boxDisplayLabels: null }),
    makePantrioOrderLine({ boxDisplayLabels: [label('Bo', 'A', 2)] }),
  ]);
  const toCode = ({ eaterNumber, letterPrefix }: BoxLabel) => `${letterPrefix} ${eaterNumber}`;
  expect(sortPure(labels, byPickupCode).map(toCode)).toEqual(['A 2', 'A 10', 'B 1']);
  expect(sortPure(labels, byPickupLabel).map(toCode)).toEqual(['B 1', 'A 2', 'A 10']);
});
