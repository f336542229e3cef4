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
