import { parseLineDescription } from './invoiceTexts';

test.each([
  ['(Lunch) Grilled Chicken Bowl, 2', { itemName: 'Grilled Chicken Bowl', mealType: 'Lunch', quantity: '2' }],
  ['(Dinner) Soup (large), 02', { itemName: 'Soup (large)', mealType: 'Dinner', quantity: '02' }],
  ['Order (Breakfast) Bagel, 3 extra', { itemName: 'Bagel', mealType: 'Breakfast', quantity: '3' }],
  ['(Lunch) Salad, dressing on the side, 1', null],
  ['(Lunch) Taco Trio, 3 pieces, 1', null],
  ['(Lunch) Salad, mixed (large) bowl, 1', null],
  ['Delivery fee', null],
])('%s', (description, parts) => {
  expect(parseLineDescription(description)).toEqual(parts);
});
