import { getClippedName, getMultiSelectLabel, getNameInitials, shortenString } from './texts';

test('names and texts are shortened without a blank at the cut', () => {
  expect(shortenString('Alexandria', 8)).toBe('Alexandr...');
  expect(shortenString('Ann Lee', 4)).toBe('Ann...');
  expect(shortenString('Ann Lee', 7)).toBe('Ann Lee');
  expect(shortenString('Chef An🍜 Li', 8)).toBe('Chef An🍜...');
  expect(shortenString('Ann Lee ', 7)).toBe('Ann Lee');
});

test.each([
  ['Mary Ann Lee', 'Mary L.'],
  ['Cher', 'Cher'],
  // Keyboards add a blank after a suggested word.
  ['Maya Lindqvist ', 'Maya L.'],
  ['Cher ', 'Cher'],
  ['Anonymous User', 'Anonymous User'],
])('colleagues see %j as %j', (name, shown) => {
  expect(getClippedName(name)).toBe(shown);
});

test.each([
  ['mary ann lee', 'ML'],
  ['cher', 'C'],
  ['mary ', 'M'],
  ['mary lee ', 'ML'],
  ['', ''],
  [null, ''],
])('the initials of %j are %j', (name, initials) => {
  expect(getNameInitials(name)).toBe(initials);
});

test.each([
  [[], undefined],
  [['Lunch'], 'Lunch'],
  [['Happy Hour', 'Lunch'], 'Happy... +1'],
  [['Happy Hour', 'Lunch', 'Dinner'], 'All'],
])('the label of a multi-select with %j', (labels, shown) => {
  const toItems = (texts: string[]) => texts.map((label) => ({ label }));
  const items = toItems(['Happy Hour', 'Lunch', 'Dinner']);
  expect(getMultiSelectLabel({ items, selectedItems: toItems(labels), stringLength: 9 })).toBe(shown);
});
