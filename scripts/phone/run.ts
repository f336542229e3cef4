/** `npm run android` and `npm run ios`. Further arguments go to `expo run`, such as `npm run ios -- --device`. */

import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { setTimeout as sleep } from 'node:timers/promises';

import { APPLICATION_PORT, API_PORT, isPortTaken, WEB_PORT } from '../../backend/http/ports';
import { startLocalBackend } from '../../backend/localBackend';
import { failWith, loadSettings, welcome } from '../common';
import { createPortForwarding } from './adb';
import { renewNativeProject } from './nativeProject';
import { generateNativeProject, requireTools, shell } from './tools';

function getBuildSettings(isRelease: boolean): NodeJS.ProcessEnv {
  const environment = process.env.EXPO_PUBLIC_ENVIRONMENT || 'local';
  const host = environment === 'local' && process.env.LOCAL_BACKEND_HOST;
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

/** Forwards the ports again and again. This doesn't keep the process alive. */
async function keepForwarding(): Promise<void> {
  const forward = createPortForwarding([API_PORT, WEB_PORT]);
  let lastFailure = '';
  for (;;) {
    const failure = await forward().then(() => '', String);
    if (failure && failure !== lastFailure)
      console.error(`The local backend's ports aren't forwarded yet. ${failure}`);
    lastFailure = failure;
    await sleep(1000, undefined, { ref: false });
  }
}

/** When the development server starts, prints again who can sign in, because the build's output is long. */
async function welcomeAgainAfterBuild(): Promise<void> {
  while (!(await isPortTaken(APPLICATION_PORT))) await sleep(1000, undefined, { ref: false });
  console.log(welcome('The development server runs.'));
}

async function main(): Promise<void> {
  const [platform, ...options] = process.argv.slice(2);
  if (platform !== 'android' && platform !== 'ios') throw new Error('Name the system: android or ios.');
  loadSettings();
  requireTools(platform);
  const env = getBuildSettings(options.some((option) => /release$/i.test(option)));
  const backend = env.EXPO_PUBLIC_ENVIRONMENT === 'local' ? await startLocalBackend() : null;
  try {
    renewNativeProject(platform, env, () => generateNativeProject(platform, env));
    if (backend) {
      console.log(welcome('The local backend runs. The first build takes several minutes.'));
      if (platform === 'android') void keepForwarding();
      void welcomeAgainAfterBuild();
    }
    const expo = spawn('expo', [`run:${platform}`, ...options], { env, shell, stdio: 'inherit' });
    for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const)
      process.once(signal, () => expo.kill(signal));
    const [code]: (number | null)[] = await once(expo, 'exit');
    process.exitCode = code ?? 0;
  } finally {
    await backend?.close();
  }
}

main().catch(failWith);
