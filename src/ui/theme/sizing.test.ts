const loadSizing = (OS: string, width: number): typeof import('./sizing') => {
  jest.resetModules();
  jest.doMock('react-native', () => ({
    Dimensions: { get: () => ({ width }) },
    PixelRatio: { roundToNearestPixel: (size: number) => Math.round(size * 3) / 3 },
    Platform: { OS },
  }));
  jest.doMock('./applicationWindow', () => ({ getApplicationWindow: () => ({ width, height: 812 }) }));
  return require('./sizing');
};

it.each([
  ['ios', 375, 16, 16],
  ['android', 375, 16, 15],
  ['ios', 320, 16, 14],
  ['ios', 430, 200, 229],
  ['ios', 800, 15, 20],
  ['android', 375, 0, -1],
])('scales for %s in a window %d wide: %d gives %d', (os, width, size, scaled) => {
  expect(loadSizing(os, width).actuatedNormalize(size)).toBe(scaled);
});

it.each([
  [351, 16],
  [350, 14],
  [250, 12],
])('takes a smaller font in a narrow window: %d gives %d', (width, size) => {
  expect(loadSizing('ios', width).getFontSize()).toBe(size);
});
