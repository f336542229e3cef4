/** `npm run release -- android` and `npm run release -- ios` build the files for the stores: see docs/releasing.md. */

import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import path from 'node:path';

import { failWith, loadSettings } from '../common';
import { checkSettings } from './releaseSettings';
import { generateNativeProject, javaTool, requireTools, shell } from './tools';

const BUNDLE = 'android/app/build/outputs/bundle/release/app-release.aab';
const ARCHIVE = 'dist/Orvane.xcarchive';

function run(env: NodeJS.ProcessEnv, command: string, options: string[], cwd = '.'): void {
  const { error, status } = spawnSync(command, options, { cwd, env, shell, stdio: 'inherit' });
  if (status !== 0) throw error ?? new Error(`"${path.basename(command)} ${options[0]}" failed.`);
}

/** The fingerprint of the first certificate in keytool's output, which also contains its error messages. */
function readFingerprint(...options: string[]): string {
  const { error, stdout } = spawnSync(javaTool('keytool'), options, { encoding: 'utf8' });
  const fingerprint = /([\dA-F]{2}:){31}[\dA-F]{2}/.exec(stdout)?.[0];
  if (!fingerprint) throw new Error(`The signature can't be read. ${error ?? stdout}`);
  return fingerprint;
}

function buildForAndroid(env: NodeJS.ProcessEnv): void {
  const { ANDROID_KEYSTORE = '', ANDROID_KEY_ALIAS = '' } = env;
  const key = ['-keystore', ANDROID_KEYSTORE, '-alias', ANDROID_KEY_ALIAS];
  const uploadKey = readFingerprint('-list', ...key, '-storepass:env', 'ANDROID_KEYSTORE_PASSWORD');
  generateNativeProject('android', env);
  // A relative path, because Windows would split a full one at a space.
  run(env, shell ? '.\\gradlew.bat' : './gradlew', [':app:bundleRelease'], 'android');
  if (readFingerprint('-printcert', '-jarfile', BUNDLE) !== uploadKey) {
    throw new Error(`${BUNDLE} isn't signed with the key in ANDROID_KEYSTORE: don't upload it.`);
  }
  console.log(`\nUpload ${BUNDLE} to the Play Console.`);
}

function buildForIos(env: NodeJS.ProcessEnv): void {
  generateNativeProject('ios', env);
  run(env, 'pod', ['install', '--project-directory=ios']);
  const scheme = '-workspace ios/Orvane.xcworkspace -scheme Orvane -configuration Release';
  const target = `-destination generic/platform=iOS -archivePath ${ARCHIVE}`;
  const signing = `-allowProvisioningUpdates DEVELOPMENT_TEAM=${env.APPLE_TEAM_ID}`;
  run(env, 'xcodebuild', `archive ${scheme} ${target} ${signing}`.split(' '));
  run(env, 'open', [ARCHIVE]);
  console.log(`\nXcode shows ${ARCHIVE}. "Distribute App" uploads it.`);
}

/** Throws if a setting is missing or still a placeholder. Returns what the release is for, and what it will lack. */
function checkRelease(platform: 'android' | 'ios', environment: string): string {
  if (!['production', 'staging', 'staging2'].includes(environment)) {
    throw new Error(
      `A release can't be for ${environment}. Leave EXPO_PUBLIC_ENVIRONMENT out for production, or set it to staging or staging2.`,
    );
  }
  const { faults, lacks } = checkSettings(platform, environment, process.env);
  if (readFileSync('app.config.ts', 'utf8').includes('example.orvane.app')) {
    faults.push(
      'app.config.ts still has the placeholder example.orvane.app. Replace it: no store lets you do that later.',
    );
  }
  const lines = [`This release is for ${environment}.`, ...lacks.map((lack) => `It will lack ${lack}.`)];
  const summary = lines.join('\n');
  console.log(summary);
  if (faults.length === 0) return summary;
  const list = faults.map((fault) => `- ${fault}\n`).join('');
  throw new Error(`It can't be built yet:\n${list}See .env.example and docs/releasing.md.`);
}

function main(): void {
  const [platform] = process.argv.slice(2);
  if (platform !== 'android' && platform !== 'ios') throw new Error('Name the system: android or ios.');
  loadSettings();
  const environment = process.env.EXPO_PUBLIC_ENVIRONMENT || 'production';
  const summary = checkRelease(platform, environment);
  requireTools(platform);
  const build = platform === 'ios' ? buildForIos : buildForAndroid;
  build({
    ...process.env,
    DEVELOPMENT_SERVER: 'off',
    EXPO_NO_GIT_STATUS: '1',
    EXPO_NO_TELEMETRY: '1',
    // Expo also reads files such as .env.local, which could name another one.
    EXPO_PUBLIC_ENVIRONMENT: environment,
    NODE_ENV: 'production',
  });
  // Printed a second time, because the build's output is long.
  console.log(summary);
}

try {
  main();
} catch (error) {
  failWith(error);
}
