import { forgetTouches, isMisdirected, noteChangeUnderFinger, noteScreen, noteSurprise } from './doubleTaps';

const nothing = () => {};

beforeEach(forgetTouches);

test.each<[string, between: () => void, milliseconds: number, distance: number, isDropped: boolean]>([
  ['where something opened', noteChangeUnderFinger, 590, 30, true],
  ['on another screen', () => noteScreen('Orders'), 300, 0, true],
  ['on the same screen with other parameters', () => noteScreen('Calendar'), 300, 0, false],
  ['where nothing has changed', nothing, 100, 0, false],
  ['on the next row of buttons', noteChangeUnderFinger, 100, 38, false],
  ['after a look at what opened', noteChangeUnderFinger, 610, 0, false],
])('a second tap %s', (_, between, milliseconds, distance, isDropped) => {
  const place = { pageX: 100, pageY: 200 };
  noteScreen('Calendar');
  expect(isMisdirected({ ...place, timestamp: 0 })).toBe(false);
  between();
  expect(isMisdirected({ pageX: 100 + distance, pageY: 200, timestamp: milliseconds })).toBe(isDropped);
  // A third tap gets through.
  expect(isMisdirected({ ...place, timestamp: 620 })).toBe(false);
});

test.each([
  ['while it slides in', 100, true],
  ['before it has been seen', 850, true],
  ['after that', 890, false],
])('a single tap where a sheet opens by itself, %s', (_, milliseconds, isDropped) => {
  const now = jest.spyOn(performance, 'now').mockReturnValue(10_000);
  noteSurprise(280);
  now.mockReturnValue(10_000 + milliseconds);
  // After it has slept, an iPhone gives its touches another time than `performance.now()`.
  expect(isMisdirected({ pageX: 100, pageY: 200, timestamp: 0 })).toBe(isDropped);
});
