import type { KnipConfig } from 'knip';

/**
 * Finds files, dependencies and exports that nothing uses. An export that is meant for a later caller carries the tag
 * `@public`.
 */
const config: KnipConfig = {
  entry: [
    'scripts/*.ts',
    // The companies' own figures: their data is ready, but no screen shows them.
    'src/dashboard/state/insights/*.ts',
    // Constants that the older interface's web page shared, and those for managing guests.
    'src/legacy/constants.ts',
    'src/dashboard/state/constants/guestConstants.ts',
    // Named by app.config.ts, and by the tests that need a zone of their own.
    'scripts/phone/*.js',
    'src/core/testing/deviceZoneEnvironment.js',
  ],
  ignoreExportsUsedInFile: true,
  // Jest resolves the environment that a test file names from the project's root.
  ignoreUnresolved: ['./src/core/testing/deviceZoneEnvironment.js'],
};

export default config;
