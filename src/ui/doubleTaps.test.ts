import { isSecondHalf, noteChangeUnderFinger, noteScreen } from './doubleTaps';

const nothing = () => {};

test.each<[string, between: () => void, milliseconds: number, distance: number, isDropped: boolean]>([
  ['where something opened', noteChangeUnderFinger, 590, 30, true],
  ['on another screen', () => noteScreen('Orders'), 300, 0, true],
  ['on the same screen with other parameters', () => noteScreen('Calendar'), 300, 0, false],
  ['where nothing has changed', nothing, 100, 0, false],
  ['somewhere else', noteChangeUnderFinger, 100, 60, false],
  ['after a look at what opened', noteChangeUnderFinger, 610, 0, false],
])('a second tap %s', (_, between, milliseconds, distance, isDropped) => {
  const place = { pageX: 100, pageY: 200 };
  noteScreen('Calendar');
  // Long after the last case.
  const start = (starts += 10_000);
  expect(isSecondHalf({ ...place, timestamp: start })).toBe(false);
  between();
  expect(isSecondHalf({ pageX: 100 + distance, pageY: 200, timestamp: start + milliseconds })).toBe(
    isDropped,
  );
  // Whoever goes on tapping gets through.
  expect(isSecondHalf({ ...place, timestamp: start + 620 })).toBe(false);
});

let starts = 0;
