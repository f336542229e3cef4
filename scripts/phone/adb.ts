import { execFile } from 'node:child_process';
import { existsSync } from 'node:fs';
import { homedir } from 'node:os';
import path from 'node:path';
import { promisify } from 'node:util';

const SDK_PLACES = [
  process.env.ANDROID_HOME,
  process.env.ANDROID_SDK_ROOT,
  path.join(homedir(), 'Library/Android/sdk'),
  path.join(homedir(), 'Android/Sdk'),
];

/** Android Studio doesn't put its tools on the PATH. */
export const ADB =
  SDK_PLACES.map(
    (sdk) => sdk && path.join(sdk, 'platform-tools', process.platform === 'win32' ? 'adb.exe' : 'adb'),
  ).find((file) => file && existsSync(file)) ?? 'adb';

const adb = async (...options: string[]) =>
  (await promisify(execFile)(ADB, options, { timeout: 10_000 })).stdout;

/**
 * On Android, `localhost` is the phone itself, so the ports must be forwarded. The returned function does that for each
 * device that is new since the last call: an emulator starts only during the build, and a phone that was unplugged has
 * lost its forwarding.
 */
export function createPortForwarding(ports: number[]): () => Promise<void> {
  let forwarded: string[] = [];
  return async () => {
    const devices = (await adb('devices'))
      .split('\n')
      .flatMap((line) => /^(.+)\tdevice\s*$/.exec(line)?.[1] ?? []);
    forwarded = forwarded.filter((device) => devices.includes(device));
    for (const device of devices.filter((known) => !forwarded.includes(known))) {
      for (const port of ports) await adb('-s', device, 'reverse', `tcp:${port}`, `tcp:${port}`);
      forwarded.push(device);
      console.log(`${device} now reaches the local backend.`);
    }
  };
}
