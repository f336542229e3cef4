import { spawnSync } from 'node:child_process';

import { ADB } from './adb';

type Platform = 'android' | 'ios';
type Tool = [command: string, option: string, advice: string];

/** Java's tools are all in the same folder. */
export const javaTool = (name: string) =>
  process.env.JAVA_HOME ? `${process.env.JAVA_HOME}/bin/${name}` : name;

const TOOLS: Record<Platform, Tool[]> = {
  android: [
    [ADB, 'version', 'It comes with Android Studio: install that, or name its SDK in ANDROID_HOME.'],
    [javaTool('java'), '-version', 'Install JDK 17, or name one in JAVA_HOME.'],
  ],
  ios: [['xcodebuild', '-version', 'It comes with Xcode, on a Mac: install that and open it once.']],
};
const EXPO: Tool = ['expo', '--version', 'Run "npm ci" first.'];

// On Windows npm's commands are batch files.
export const shell = process.platform === 'win32';

export function requireTools(platform: Platform): void {
  for (const [command, option, advice] of [...TOOLS[platform], EXPO]) {
    if (spawnSync(command, [option], { shell: shell && command === 'expo' }).status !== 0) {
      throw new Error(`The build needs "${command}", which is missing or doesn't run. ${advice}`);
    }
  }
}

/** Deletes the native project that is there and generates a new one. */
export function generateNativeProject(platform: Platform, env: NodeJS.ProcessEnv): void {
  const prebuild = ['prebuild', '--clean', '--no-install', '--platform', platform];
  const { status } = spawnSync('expo', prebuild, { env, shell, stdio: 'inherit' });
  if (status !== 0) throw new Error(`The ${platform} project could not be generated.`);
}
