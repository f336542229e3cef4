import { mkdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { pathToFileURL } from 'node:url';
import { Script } from 'node:vm';

import { runExpo } from '../runExpo';
import type { Phone } from './phones';

export interface Bundle {
  /** The bundle's address. React Native looks for pictures and fonts beside it. */
  address: string;
  script: Script;
}

/** Makes a checkout's release bundle for a phone, as Gradle and Xcode do before they compile it. */
export function buildBundle(checkout: string, os: Phone['os'], folder: string): Bundle {
  const file = path.join(folder, 'index.bundle');
  mkdirSync(folder, { recursive: true });
  const output = ['--bundle-output', file, '--assets-dest', folder];
  runExpo(
    checkout,
    os,
    'export:embed',
    '--entry-file',
    'index.ts',
    '--dev',
    'false',
    '--minify',
    'false',
    ...output,
  );
  return {
    address: pathToFileURL(file).href,
    script: new Script(readFileSync(file, 'utf8'), { filename: `${os}.bundle` }),
  };
}
