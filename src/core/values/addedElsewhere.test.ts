import { keepAddedElsewhere } from './addedElsewhere';

test.each([
  ['keeps what was added elsewhere', { known: [1], own: [1, 2], stored: [1, 3] }, [1, 2, 3]],
  ['takes out what it has loaded', { known: [1, 2], own: [1], stored: [1, 2] }, [1]],
  ['keeps what was taken out elsewhere', { known: [1, 2], own: [1, 2], stored: [1] }, [1, 2]],
  ['adds nothing twice', { known: [], own: [1], stored: [1] }, [1]],
])('%s', (_title, lists, saved) => {
  expect(keepAddedElsewhere({ ...lists, getKey: (id) => id })).toEqual(saved);
});

test('compares by the key, and its own entry wins', () => {
  const [own, stored] = [
    { id: 1, quantity: 1 },
    { id: 1, quantity: 2 },
  ];
  expect(keepAddedElsewhere({ getKey: ({ id }) => id, known: [], own: [own], stored: [stored] })).toEqual([
    own,
  ]);
});
