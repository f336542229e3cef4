import { addOpacityToColor } from './theme';

it.each([
  [0, '#1A1A1A00'],
  [0.02, '#1A1A1A05'],
  [0.3, '#1A1A1A4d'],
  [0.6, '#1A1A1A99'],
  [1, '#1A1A1Aff'],
])('adds an opacity of %d as two digits', (alpha, color) => {
  expect(addOpacityToColor('#1A1A1A', alpha)).toBe(color);
});
