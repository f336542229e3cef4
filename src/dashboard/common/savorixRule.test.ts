import { showSavorixScore } from './savorixRule';

test.each([
  [74, 13, false],
  [74, 14, true],
  [75, 0, true],
])('a score of %i from %i ratings is shown: %s', (score, ratingsCount, isShown) => {
  expect(showSavorixScore({ ratingsCount, score }, true)).toBe(isShown);
  expect(showSavorixScore({ ratingsCount, score }, false)).toBe(false);
});
