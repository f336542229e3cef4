import { spawnSync } from 'node:child_process';
import { chmodSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

/**
 * Stands for all tools of a build: logs its name, its options and the environment, and acts as a keytool with two keys.
 */
const PRETENDED_TOOL = `#!/bin/sh
echo "$(basename "$0") $*\${EXPO_PUBLIC_ENVIRONMENT:+ for $EXPO_PUBLIC_ENVIRONMENT}" >>"$HOME/log"
if [ "$1" = -list ]; then key=AA; else key=\${BUNDLE_KEY-AA}; fi
printf "$key"; for _ in $(seq 31); do printf ":00"; done`;
const TOOLS = ['adb', 'expo', 'java', 'keytool', 'open', 'pod', 'xcodebuild', 'android/gradlew'];

const SETTINGS = `
ANDROID_KEYSTORE=../release.keystore
ANDROID_KEYSTORE_PASSWORD=secret
ANDROID_KEY_ALIAS=upload
ANDROID_KEY_PASSWORD=secret
APPLE_TEAM_ID=ABCDE12345
EXPO_PUBLIC_API_PRODUCTION=https://api.lunch.test
EXPO_PUBLIC_INTERNAL_PRODUCTION=https://internal.lunch.test
EXPO_PUBLIC_LINK_HOST=app.lunch.test
EXPO_PUBLIC_PRIVACY_URL=https://www.lunch.test/privacy
EXPO_PUBLIC_STAFF_DOMAIN=lunch.test
EXPO_PUBLIC_SUPPORT_ADDRESS=help@lunch.test
EXPO_PUBLIC_TERMS_URL=https://www.lunch.test/terms
EXPO_PUBLIC_WEB_PRODUCTION=https://app.lunch.test`;

let checkout: string;
beforeEach(() => {
  checkout = mkdtempSync(path.join(tmpdir(), 'release-'));
  mkdirSync(path.join(checkout, 'android'));
  writeFileSync(path.join(checkout, '.env'), SETTINGS);
  writeFileSync(path.join(checkout, 'app.config.ts'), "package: 'test.lunch.app'");
  for (const tool of TOOLS) {
    writeFileSync(path.join(checkout, tool), PRETENDED_TOOL);
    chmodSync(path.join(checkout, tool), 0o755);
  }
});
afterEach(() => rmSync(checkout, { recursive: true }));

function release(platform: string, settings: Record<string, string> = {}) {
  const { status, stderr } = spawnSync(
    process.execPath,
    [require.resolve('tsx/cli'), path.resolve('scripts/phone/release.ts'), platform],
    {
      cwd: checkout,
      encoding: 'utf8',
      env: { HOME: checkout, NODE_ENV: 'test', PATH: `${checkout}:${process.env.PATH}`, ...settings },
    },
  );
  return { status, stderr };
}

test.each([
  [
    'android',
    [
      'keytool -list -keystore ../release.keystore -alias upload -storepass:env ANDROID_KEYSTORE_PASSWORD',
      'expo prebuild --clean --no-install --platform android for production',
      'gradlew :app:bundleRelease for production',
      'keytool -printcert -jarfile android/app/build/outputs/bundle/release/app-release.aab',
    ],
  ],
  [
    'ios',
    [
      'expo prebuild --clean --no-install --platform ios for production',
      'pod install --project-directory=ios for production',
      expect.stringMatching(/^xcodebuild archive .* DEVELOPMENT_TEAM=ABCDE12345 for production$/),
      'open dist/Orvane.xcarchive for production',
    ],
  ],
])('a release for %s is generated anew, with the settings in .env', (platform, commands) => {
  expect(release(platform)).toEqual({ status: 0, stderr: '' });
  const log = readFileSync(path.join(checkout, 'log'), 'utf8').trim().split('\n');
  expect(log.slice(-4)).toEqual(commands);
});

test.each([
  [{ EXPO_PUBLIC_ENVIRONMENT: 'local' }, "can't be for local"],
  [{ EXPO_PUBLIC_ENVIRONMENT: 'prod' }, "can't be for prod"],
  [{ ANDROID_KEYSTORE: '' }, 'ANDROID_KEYSTORE is missing'],
  [{ BUNDLE_KEY: 'BB' }, "isn't signed with the key"],
])('a release with %j is refused', (settings, reason) => {
  const { status, stderr } = release('android', settings);
  expect(stderr).toContain(reason);
  expect(status).toBe(1);
});

test('a release under the placeholder of an identifier is refused', () => {
  writeFileSync(path.join(checkout, 'app.config.ts'), "package: 'example.orvane.app'");
  expect(release('android')).toEqual({ status: 1, stderr: expect.stringContaining('example.orvane.app') });
});
