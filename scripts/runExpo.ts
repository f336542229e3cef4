import { spawnSync } from 'node:child_process';

/** Runs one of Expo's build commands for the browser and the stand-in, whatever `.env` says. */
export function runExpo(checkout: string, ...options: string[]): void {
  const { status, stderr } = spawnSync('npx', ['--no-install', 'expo', ...options, '--platform', 'web'], {
    cwd: checkout,
    encoding: 'utf8',
    env: {
      ...process.env,
      EXPO_NO_DOTENV: '1',
      EXPO_NO_TELEMETRY: '1',
      EXPO_OFFLINE: '1',
      EXPO_PUBLIC_ENVIRONMENT: 'local',
    },
  });
  if (status !== 0) throw new Error(`The browser build failed:\n${stderr}`);
}
