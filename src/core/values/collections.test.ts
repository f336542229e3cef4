import { deep_equals, memoize, mock_service, pick_props, range } from './collections';

it('counts up and down', () => {
  expect(range(3)).toEqual([0, 1, 2]);
  expect(range(3, 0)).toEqual([3, 2, 1]);
  expect(range(1, 8, 3)).toEqual([1, 4, 7]);
  expect(range(0)).toEqual([]);
});

it.each([
  [{ a: 1, b: [{ c: NaN }] }, { b: [{ c: NaN }], a: 1 }, true],
  [[1, 2], [2, 1], false],
  [new Date(5), new Date(5), true],
  [new Date(5), new Date(6), false],
  [{ a: undefined }, { b: undefined }, false],
  [null, {}, false],
])('compares %j with %j by content', (first, second, equal) => {
  expect(deep_equals(first, second)).toBe(equal);
});

it('picks the named properties and says which one is missing', () => {
  const source = { id: 1, name: null, address: { city: 'Oakland', zip: '94607' } };
  expect(pick_props(['id'], source)).toEqual({ id: 1 });
  expect(pick_props({ name: true, address: ['city'] }, source)).toEqual({
    name: null,
    address: { city: 'Oakland' },
  });
  expect(() => pick_props({ price: true }, { id: 1 })).toThrow(
    '`price` does not exist on source object:\n\n{\n  "id": 1\n}',
  );
});

it('computes once for each record', () => {
  const compute = jest.fn((record: { id: number }) => (record.id ? record : undefined));
  const memoized = memoize(compute);
  const record = { id: 0 };
  expect([memoized(record), memoized(record), memoized({ id: 0 })]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
  expect(compute).toHaveBeenCalledTimes(2);
});

it('stands in for a request', async () => {
  const response = await mock_service({ id: 1 }, 1);
  expect(response.ok && (await response.json())).toEqual({ id: 1 });
});
