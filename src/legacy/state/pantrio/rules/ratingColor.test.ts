import { ratingColor } from './ratingColor';

test.each([
  [0, '#ff4900'],
  [19.9, '#ff4900'],
  [20, '#fe9000'],
  [40, '#eade73'],
  [60, '#b1ce60'],
  [80, '#26c034'],
  [-1, undefined],
  [null, undefined],
])('a score of %s has the colour %s', (score, color) => {
  expect(ratingColor(score)).toBe(color);
});
