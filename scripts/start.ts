/*
 * Starts the local backend, then Expo's development server as a child process, and prints the
 * address once the first bundles are built. Settings and free ports come before both. Until the
 * build is done, the server's output is only collected, to be shown if something fails. Signals, a
 * failed build and the end of the server all lead to `end`, which stops server and backend and
 * sets the exit code.
 */
import { spawn } from 'node:child_process';
import type { ChildProcess } from 'node:child_process';
import path from 'node:path';

import { APPLICATION_PORT, requireFreePorts } from '../backend/http/ports';
import { startLocalBackend } from '../backend/localBackend';
import { failWith, loadSettings, welcome } from './common';

const APPLICATION = `http://localhost:${APPLICATION_PORT}`;
const PATIENCE = 180_000;

function startApplication(): ChildProcess {
  const expo = path.join(path.dirname(require.resolve('expo/package.json')), 'bin', 'cli');
  // Runs with the same Node as this script. The piped output lets `main` hold it back.
  return spawn(process.execPath, [expo, 'start', '--localhost', '--port', String(APPLICATION_PORT)], {
    env: { ...process.env, BROWSER: 'none', EXPO_PUBLIC_ENVIRONMENT: 'local', EXPO_NO_TELEMETRY: '1' },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
}

/** Metro bundles a script on its first request. */
async function bundle(address: string): Promise<string> {
  const built = await fetch(new URL(address, APPLICATION));
  const script = await built.text();
  if (!built.ok) throw new Error(`The application cannot be built:\n${script.slice(0, 2000)}`);
  return script;
}

/** Bundles the code for the first sign-in before the address is printed, so that the page opens fast. */
async function buildApplication(): Promise<void> {
  // Checked only between attempts, so a bundle that is still being built isn't cut off.
  const deadline = Date.now() + PATIENCE;
  while (Date.now() < deadline) {
    // While the server doesn't accept connections yet, the empty page has no script, and the loop
    // tries again.
    const page = await fetch(APPLICATION)
      .then((response) => response.text())
      .catch(() => '');
    const address = /<script src="([^"]+)"/.exec(page)?.[1];
    if (address) {
      // The address comes from an HTML attribute, where an ampersand is written as an entity.
      const script = await bundle(address.replaceAll('&amp;', '&'));
      // The dashboard is a separate bundle, whose address is in this script.
      const dashboard = /"([^"]+\/V3App\.bundle[^"]+)"/.exec(script)?.[1];
      if (dashboard) await bundle(dashboard);
      return;
    }
    await new Promise((resolve) => setTimeout(resolve, 500));
  }
  throw new Error(`The application's development server did not answer within ${PATIENCE / 60_000} minutes.`);
}

async function main(): Promise<void> {
  loadSettings();
  await requireFreePorts({ [APPLICATION_PORT]: "the application's development server" });
  const backend = await startLocalBackend();

  console.log('The local backend runs. Building the application. The first time takes about a minute ...');
  const application = startApplication();
  const startLog: string[] = [];
  let isReady = false;
  for (const stream of [application.stdout, application.stderr]) {
    stream?.on('data', (chunk: Buffer) => {
      if (isReady) process.stdout.write(chunk);
      else startLog.push(chunk.toString());
    });
  }

  // `finally` makes the process exit even if the backend fails to close.
  const end = (code: number) => {
    application.kill();
    void backend.close().finally(() => process.exit(code));
  };
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.once(signal, () => end(0));
  application.once('exit', (code) => {
    if (!isReady) console.error(startLog.join(''));
    console.error("The application's development server has ended.");
    // The code is null if a signal ended the server, which counts as 1.
    end(code ?? 1);
  });

  try {
    await buildApplication();
  } catch (error) {
    console.error(startLog.join(''));
    console.error(error instanceof Error ? error.message : error);
    end(1);
    return;
  }
  isReady = true;
  console.log(welcome(`Orvane is ready: ${APPLICATION}`));
}

main().catch(failWith);
