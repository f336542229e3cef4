import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';

const SETTING = /^(EXPO_PUBLIC_|GOOGLE_SERVICES_FILE|SENTRY_(AUTH_TOKEN|ORG|PROJECT)$|DEVELOPMENT_SERVER$)/;
/** The folders with the icons and with the plug-ins. */
const FOLDERS = ['src/assets/icons', 'scripts/phone'];

/** A hash of everything that a native project is generated from. */
function fingerprint(settings: NodeJS.ProcessEnv): string {
  const hash = createHash('sha256');
  const names = Object.keys(settings).filter((name) => SETTING.test(name));
  for (const name of names.toSorted()) hash.update(`${name}=${settings[name]}\n`);
  const files = [
    'app.config.ts',
    'package-lock.json',
    'react-native.config.js',
    'src/core/build.json',
    ...FOLDERS.flatMap((folder) => readdirSync(folder).map((name) => path.join(folder, name))),
    settings.GOOGLE_SERVICES_FILE,
    settings.GOOGLE_SERVICES_FILE_IOS,
  ];
  for (const file of files) if (file && existsSync(file)) hash.update(readFileSync(file));
  return hash.digest('hex');
}

/**
 * Generates the native project again if its settings have changed, because Expo builds an existing one as it is.
 * `generate` throws if it fails.
 */
export function renewNativeProject(folder: string, settings: NodeJS.ProcessEnv, generate: () => void): void {
  const stamp = path.join(folder, '.generated-from');
  const wanted = fingerprint(settings);
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === wanted) return;
  generate();
  writeFileSync(stamp, wanted);
}
