/** `npm run android` and `npm run ios`. Further arguments go to `expo run`, such as `npm run ios -- --device`. */

import { spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { setTimeout as sleep } from 'node:timers/promises';

import { APPLICATION_PORT, API_PORT, isPortTaken, WEB_PORT } from '../../backend/http/ports';
import { startStandIn } from '../../backend/standIn';
import { failWith, loadSettings, welcome } from '../common';
import { ADB, createPortForwarding } from './adb';
import { renewNativeProject } from './nativeProject';

type Tool = [command: string, option: string, advice: string];

const TOOLS: Record<'android' | 'ios', Tool[]> = {
  android: [
    [ADB, 'version', 'It comes with Android Studio: install that, or name its SDK in ANDROID_HOME.'],
    [
      process.env.JAVA_HOME ? `${process.env.JAVA_HOME}/bin/java` : 'java',
      '-version',
      'Install JDK 17, or name one in JAVA_HOME.',
    ],
  ],
  ios: [['xcodebuild', '-version', 'It comes with Xcode, on a Mac: install that and open it once.']],
};
const EXPO: Tool = ['expo', '--version', 'Run "npm ci" first.'];

// On Windows npm's commands are batch files.
const shell = process.platform === 'win32';

function requireTool([command, option, advice]: Tool): void {
  if (spawnSync(command, [option], { shell: shell && command === 'expo' }).status !== 0) {
    throw new Error(`The build needs "${command}", which is missing or doesn't run. ${advice}`);
  }
}

function getBuildSettings(isRelease: boolean): NodeJS.ProcessEnv {
  const environment = process.env.EXPO_PUBLIC_ENVIRONMENT || 'local';
  const host = environment === 'local' && process.env.STAND_IN_HOST;
  return {
    ...process.env,
    ...(host && {
      EXPO_PUBLIC_API_LOCAL: `http://${host}:${API_PORT}`,
      EXPO_PUBLIC_INTERNAL_LOCAL: `http://${host}:${WEB_PORT}`,
    }),
    DEVELOPMENT_SERVER: isRelease ? 'off' : 'on',
    EXPO_NO_GIT_STATUS: '1',
    EXPO_NO_TELEMETRY: '1',
    EXPO_PUBLIC_ENVIRONMENT: environment,
  };
}

/** Repeats without keeping the process alive. */
async function keepForwarding(): Promise<void> {
  const forward = createPortForwarding([API_PORT, WEB_PORT]);
  let lastFailure = '';
  for (;;) {
    const failure = await forward().then(() => '', String);
    if (failure && failure !== lastFailure)
      console.error(`The stand-in's ports aren't forwarded yet. ${failure}`);
    lastFailure = failure;
    await sleep(1000, undefined, { ref: false });
  }
}

/** Prints who can sign in once more after the build's long output, when the development server starts. */
async function welcomeAgainAfterBuild(): Promise<void> {
  while (!(await isPortTaken(APPLICATION_PORT))) await sleep(1000, undefined, { ref: false });
  console.log(welcome('The development server runs.'));
}

async function main(): Promise<void> {
  const [platform, ...options] = process.argv.slice(2);
  if (platform !== 'android' && platform !== 'ios') throw new Error('Name the system: android or ios.');
  loadSettings();
  [...TOOLS[platform], EXPO].forEach(requireTool);
  const env = getBuildSettings(options.some((option) => /release$/i.test(option)));
  const standIn = env.EXPO_PUBLIC_ENVIRONMENT === 'local' ? await startStandIn() : null;
  try {
    renewNativeProject(platform, env, () => {
      const prebuild = ['prebuild', '--clean', '--no-install', '--platform', platform];
      const { status } = spawnSync('expo', prebuild, { env, shell, stdio: 'inherit' });
      if (status !== 0) throw new Error(`The ${platform} project could not be generated.`);
    });
    if (standIn) {
      console.log(welcome('The stand-in runs. The first build takes several minutes.'));
      if (platform === 'android') void keepForwarding();
      void welcomeAgainAfterBuild();
    }
    const expo = spawn('expo', [`run:${platform}`, ...options], { env, shell, stdio: 'inherit' });
    for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const)
      process.once(signal, () => expo.kill(signal));
    const [code]: (number | null)[] = await once(expo, 'exit');
    process.exitCode = code ?? 0;
  } finally {
    await standIn?.close();
  }
}

main().catch(failWith);
