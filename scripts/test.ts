import { spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';

import { findChromium } from '../e2e/chromium';
import { failWith } from './common';

/**
 * Checks everything before a change is merged, from the types to the app in a real browser. With words after it, such
 * as `npm test -- orders`, runs only the unit and browser tests whose paths contain one of them.
 */

const environment = {
  ...process.env,
  EXPO_PUBLIC_ENVIRONMENT: 'local',
  // The developer's own settings must not reach the tests.
  EXPO_NO_DOTENV: '1',
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
};

type Step = [name: string, command: string];

const browserBuild: Step = ['Browser build', 'expo export --platform web --output-dir dist/web'];
const browserTests = 'playwright test --config e2e/playwright.config.ts';

const allSteps: Step[] = [
  ['Types', 'tsc'],
  ['Siblings', 'tsx scripts/list-siblings.ts'],
  ['Types on a phone', 'tsc -p tsconfig.phone.json'],
  ['Lint', 'oxlint -c oxlint.config.mjs'],
  ['Unused code', 'knip --no-progress'],
  ['Format', 'oxfmt --check'],
  ['Logic and views', 'jest'],
  ['Phones', 'tsx scripts/simulation/simulate.ts'],
  browserBuild,
  ['Browser tests', browserTests],
];

const words = process.argv.slice(2);
// Matches paths in the same way as Jest and Playwright.
const isChosen = (file: string) => words.some((word) => new RegExp(word, 'i').test(file));
const hasBrowserTest = readdirSync('e2e').some(
  (file) => file.endsWith('.spec.ts') && isChosen(`e2e/${file}`),
);
// When no test's path contains them, Jest says so and fails.
const chosenSteps: Step[] = [
  ['Logic and views', `jest ${hasBrowserTest ? '--passWithNoTests ' : ''}${words.join(' ')}`],
];
if (hasBrowserTest) chosenSteps.push(browserBuild, ['Browser tests', `${browserTests} ${words.join(' ')}`]);

try {
  if (words.length === 0 || hasBrowserTest) findChromium();
} catch (error) {
  failWith(error);
  process.exit();
}

for (const [name, command] of words.length > 0 ? chosenSteps : allSteps) {
  console.log(`\n== ${name}: ${command}`);
  const { status } = spawnSync('npx', ['--no-install', ...command.split(' ')], {
    env: environment,
    stdio: 'inherit',
  });
  if (status !== 0) {
    console.error(`\n${name} failed.`);
    process.exit(status ?? 1);
  }
}
