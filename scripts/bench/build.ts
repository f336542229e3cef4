/*
 * Exports a checkout's web app into a folder, adds a second page that draws almost nothing, and
 * weighs the exported scripts. The weighing reads what the export wrote, so it needs a folder that
 * buildPages has already filled.
 */
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { gzipSync } from 'node:zlib';

import { runExpo } from '../runExpo';

/** Builds a checkout for the browser. Also adds `empty.html`, whose root view shows only one word. */
export function buildPages(checkout: string, build: string): void {
  runExpo(checkout, 'web', 'export', '--output-dir', build);
  const entry = path.join(build, 'empty.tsx');
  writeFileSync(
    entry,
    `import { registerRootComponent } from 'expo';
import { Text } from 'react-native';
registerRootComponent(() => <Text>Empty</Text>);`,
  );
  const script = path.join(build, 'empty.js');
  runExpo(
    checkout,
    'web',
    'export:embed',
    '--entry-file',
    entry,
    '--bundle-output',
    script,
    '--dev',
    'false',
  );
  // With the app's own script tags cut out, the copy keeps the exported HTML but starts only
  // empty.js.
  const page = readFileSync(path.join(build, 'index.html'), 'utf8').replace(/<script src=.*?<\/script>/g, '');
  writeFileSync(
    path.join(build, 'empty.html'),
    page.replace('</body>', '<script src="/empty.js" defer></script></body>'),
  );
}

/** The size of each bundle after gzip. */
export function weighBundles(build: string): Record<string, number> {
  // Cutting the hash turns `index-3fa9.js` into `index`, so builds of different checkouts report
  // under one name.
  const folder = path.join(build, '_expo/static/js/web');
  return Object.fromEntries(
    readdirSync(folder).map((name) => [
      `Code of ${name.replace(/-\w+\.js$/, '')}, packed (KB)`,
      gzipSync(readFileSync(path.join(folder, name))).length / 1024,
    ]),
  );
}
