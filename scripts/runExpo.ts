import { spawnSync } from 'node:child_process';

/** Runs one of Expo's build commands for the local backend, whatever `.env` says. */
export function runExpo(checkout: string, platform: 'android' | 'ios' | 'web', ...options: string[]): void {
  const { status, stderr } = spawnSync('npx', ['--no-install', 'expo', ...options, '--platform', platform], {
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
  if (status !== 0) throw new Error(`The build for ${platform} failed:\n${stderr}`);
}
