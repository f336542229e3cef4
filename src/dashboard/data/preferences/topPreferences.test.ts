import { getTopPreferences } from './topPreferences';

/** The tags are "A", "B" and so on, with the ids 1, 2 and so on. */
const likes = (...counts: number[]) =>
  counts.map((like_count, index) => ({ id: index + 1, like_count, tag: 'ABCDEFG'.charAt(index) }));

it('keeps the five largest, each with its own label, and equal ones in the order of the backend', () => {
  expect(getTopPreferences(likes(2, 9, 4, 1, 4, 7, 2), [])).toMatchObject({
    labels: ['B', 'F', 'C', 'E', 'A'],
    topValue: 9,
    values: [9, 7, 4, 4, 2],
  });
});

it("draws a location on the user's scale, and a tag that it lacks as 0", () => {
  const location = [
    { id: 3, scaled_pct: 100 },
    { id: 2, scaled_pct: 33.333 },
    { id: 9, scaled_pct: 80 },
  ];
  expect(getTopPreferences(likes(3, 7, 1), location).comparedValues).toEqual([2.33, 0, 7]);
});

it("ranks a location's own rows by their percentage", () => {
  const rows = [
    { id: 1, name: 'Rice', scaled_pct: 40 },
    { id: 2, name: 'Bread', scaled_pct: 80 },
  ];
  expect(getTopPreferences(rows, [{ id: 1, scaled_pct: 50 }])).toEqual({
    comparedValues: [0, 40],
    labels: ['Bread', 'Rice'],
    topValue: 80,
    values: [80, 40],
  });
});
