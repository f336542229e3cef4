import { showSavorixScore } from '../../common/savorixRule';
import { getSavorixColor } from './savorixScore';

test.each([
  [null, '#686868'],
  [0, '#ff4900'],
  [20, '#ff4900'],
  [20.5, '#fe9000'],
  [60, '#eade73'],
  [80, '#b1ce60'],
  [81, '#26c034'],
])('a score of %s is %s', (score, color) => expect(getSavorixColor(score)).toBe(color));

test.each([
  [74, 13, false],
  [74, 14, true],
  [75, 0, true],
])('a score of %i from %i ratings is shown: %s', (score, ratingsCount, isShown) => {
  expect(showSavorixScore({ ratingsCount, score }, true)).toBe(isShown);
  expect(showSavorixScore({ ratingsCount, score }, false)).toBe(false);
});
