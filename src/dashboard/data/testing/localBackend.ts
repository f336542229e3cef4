import { spawn, type ChildProcess } from 'node:child_process';

import { config } from '@/core/config';
import { setUpUser } from '@/dashboard/state/userSetup';
import type { V3Dispatch } from '@/dashboard/state/v3State';

/** A separate local backend for the tests of one file, and the user who is signed in there. */

const START_BACKEND = `
  const { startBackend } = require('./backend/backend.ts');
  startBackend({ apiPort: 0, webPort: 0 }).then(({ apiPort, webPort }) => console.log(apiPort + ' ' + webPort));
`;

export const EMAIL = 'maya@fernhill.example';

export function runLocalBackend(): void {
  let backend: ChildProcess;

  beforeAll(async () => {
    backend = spawn(process.execPath, [require.resolve('tsx/cli'), '-e', START_BACKEND]);
    const ports = await new Promise<string>((resolve, reject) => {
      backend.stdout?.once('data', (text: Buffer) => resolve(text.toString().trim()));
      backend.stderr?.once('data', (text: Buffer) => reject(new Error(text.toString())));
    });
    const [api = '', web = ''] = ports.split(' ').map((port) => `http://127.0.0.1:${port}`);
    config.apiUrlBase = api;
    // For a configuration that is loaded again after `jest.resetModules`.
    Object.assign(process.env, {
      EXPO_PUBLIC_API_LOCAL: api,
      EXPO_PUBLIC_ENVIRONMENT: 'local',
      EXPO_PUBLIC_INTERNAL_LOCAL: web,
    });
  });

  afterAll(() => backend.kill());
}

export async function send(path: string, body: object): Promise<unknown> {
  const init = {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
  };
  const response = await fetch(`${config.apiUrlBase}${path}`, init);
  return response.json();
}

/** The bodies of the requests that the local backend got at this path. */
export async function readLog(path: string): Promise<unknown[]> {
  const response = await fetch(`${config.apiUrlBase}/dev/log?path=${path}`);
  return ((await response.json()) as { body: unknown }[]).map(({ body }) => body);
}

export const disturb = (disturbance: object) => send('/dev/switches', { times: 1, ...disturbance });

/** Returns the cookies of a new session. Everything that the user has changed in the local backend is reset. */
export async function startSession(email: string): Promise<Record<string, string>> {
  await send('/dev/reset', { email });
  const attributes = { email, password: 'lunch', remember: true };
  const login = (await send('/login', { data: { type: 'Login', attributes } })) as {
    data: { cookies: { name: string; value: string }[] };
  };
  return Object.fromEntries(login.data.cookies.map(({ name, value }) => [name, value]));
}

export async function signIn(dispatch: V3Dispatch): Promise<void> {
  const cookies = await startSession(EMAIL);
  const redirectToLoginOnMobile = () => Promise.reject(new Error('No user'));
  await dispatch(setUpUser({ isMobile: true, redirectToLoginOnMobile, req: { cookies } }));
}
