import { execFileSync } from 'node:child_process';
import { existsSync, mkdtempSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';

const PLACES = [
  '/usr/bin/chromium',
  '/usr/bin/chromium-browser',
  '/usr/bin/google-chrome',
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
];

/** Starts the packed browser with the libraries and fonts that come with it: a bare machine has none. */
const START = `#!/bin/sh
here=$(dirname "$0")
LD_LIBRARY_PATH="$here/al2023/lib" FONTCONFIG_FILE="$here/fonts.conf" exec "$here/chromium" "$@"
`;
const FONTS = '<fontconfig><dir prefix="relative">fonts</dir></fontconfig>';

/** Takes two seconds, once after each installation. Whoever stops it finds no half-written browser the next time. */
function unpackChromium(): string {
  const library = require.resolve('@sparticuz/chromium');
  const folder = path.join(library, '../../../unpacked');
  const start = path.join(folder, 'start');
  if (existsSync(start)) return start;
  const unfinished = mkdtempSync(`${folder}-`);
  try {
    // The package unpacks into the system's temporary folder, and its libraries only where it believes to be on AWS.
    execFileSync(process.execPath, ['--eval', 'require(process.argv[1]).executablePath()', library], {
      env: { ...process.env, AWS_LAMBDA_JS_RUNTIME: 'nodejs20.x', TMPDIR: unfinished },
    });
    writeFileSync(path.join(unfinished, 'fonts.conf'), FONTS);
    writeFileSync(path.join(unfinished, 'start'), START, { mode: 0o755 });
    // A system that is too old for this browser says so now, not after the builds.
    execFileSync(path.join(unfinished, 'start'), ['--version']);
    renameSync(unfinished, folder);
  } catch (error) {
    // Another command may have been faster.
    if (!existsSync(start)) throw error;
  } finally {
    rmSync(unfinished, { force: true, recursive: true });
  }
  return start;
}

/**
 * The browser of this machine, or the one that `CHROMIUM` names. Linux on x64 has one among the dependencies. Ask before a
 * build: without one this fails.
 */
export function findChromium(): string {
  const places = process.env.CHROMIUM ? [process.env.CHROMIUM] : PLACES;
  const found = places.find((place) => existsSync(place));
  if (found) return found;
  if (!process.env.CHROMIUM && process.platform === 'linux' && process.arch === 'x64')
    return unpackChromium();
  throw new Error(
    `This needs Chromium, which isn't at ${places.join(', ')}.\n` +
      'Install it (Debian: apt-get install chromium) or name one: CHROMIUM=/path/to/chromium before the command.',
  );
}
