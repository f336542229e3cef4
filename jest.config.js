// The same as in the builds: see metro.config.js. Set before the preset loads, because that reads it.
process.env.EXPO_PUBLIC_USE_RN_FETCH = '1';

const preset = require('jest-expo/jest-preset');

// Packages shipped as ES modules or pictures that the preset does not already transform.
const esm = [
  'react-native-web',
  '@preeternal/react-native-cookie-manager',
  'react-redux',
  '@reduxjs/toolkit',
  'immer',
  'reselect',
  'redux',
  'redux-thunk',
  'mixpanel-react-native',
  '@lobehub/fluent-emoji-3d',
  'phosphor-react-native',
  'uuid',
];
// The tests run the views as the builds do: through the React Compiler.
const [, babelOptions] = preset.transform['\\.[jt]sx?$'];
const transformFor = (platform) => {
  const caller = { ...babelOptions.caller, platform };
  return {
    'node_modules.*\\.[jt]sx?$': ['babel-jest', { ...babelOptions, caller }],
    '\\.[jt]sx?$': [
      'babel-jest',
      {
        ...babelOptions,
        caller: { ...caller, supportsReactCompiler: true },
        // Jest runs no `import()`.
        plugins: ['@babel/plugin-transform-dynamic-import'],
      },
    ],
  };
};

const alias = { '^@/(.*)$': '<rootDir>/src/$1' };
const shared = {
  clearMocks: true,
  // Tests with fake timers begin on this morning. Otherwise some would fail at midnight or at the end of a month.
  fakeTimers: { now: Date.parse('2026-03-10T08:00:00-07:00') },
  moduleNameMapper: alias,
  testPathIgnorePatterns: ['/node_modules/', '/e2e/', '/dist/', '/scratch/'],
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) =>
    pattern.replace('(?!', `(?!${esm.join('|')}|`),
  ),
};
const globals = '<rootDir>/scripts/jest-globals.js';
const clock = '<rootDir>/scripts/jest-clock.js';
const views = (platform) => ({
  ...shared,
  setupFilesAfterEnv: [globals, '<rootDir>/jest.setup.js', clock],
  transform: transformFor(platform),
});

module.exports = {
  // The first run on a new machine compiles the animation library and whole screens inside the tests.
  testTimeout: 60_000,
  // Restarts workers before they use too much memory. Jest kills a worker that takes more than 500 ms to end, and
  // freeing a gigabyte takes longer.
  workerIdleMemoryLimit: '300MB',
  projects: [
    {
      ...shared,
      displayName: 'logic',
      setupFilesAfterEnv: [globals, clock],
      testMatch: ['**/*.test.ts'],
      testEnvironment: 'node',
      // These tests run in plain Node, with the browser's files of `src/platform`.
      moduleFileExtensions: ['web.ts', 'web.tsx', 'ts', 'tsx', 'web.js', 'js', 'json'],
      moduleNameMapper: {
        ...alias,
        '^react-native$': 'react-native-web',
        '^@react-native-async-storage/async-storage$':
          '@react-native-async-storage/async-storage/jest/async-storage-mock',
      },
      globals: { __DEV__: true },
      transform: { '\\.[jt]sx?$': ['babel-jest', { presets: ['babel-preset-expo'] }] },
    },
    {
      ...views('ios'),
      displayName: 'screens',
      preset: 'jest-expo',
      testMatch: ['**/*.test.tsx', '!**/*.phone.test.tsx'],
    },
    // The whole application, as each system runs it.
    ...['ios', 'android'].map((platform) => ({
      ...views(platform),
      displayName: platform,
      preset: `jest-expo/${platform}`,
      testMatch: ['**/*.phone.test.tsx'],
    })),
  ],
};
