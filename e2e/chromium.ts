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

/** Starts the browser with the libraries and fonts from its package, because a bare machine has none. */
const START = `#!/bin/sh
here=$(dirname "$0")
LD_LIBRARY_PATH="$here/al2023/lib" FONTCONFIG_FILE="$here/fonts.conf" exec "$here/chromium" "$@"
`;
const FONTS = '<fontconfig><dir prefix="relative">fonts</dir></fontconfig>';

/**
 * Takes two seconds after each installation. The browser is unpacked into another folder first, so that a stopped run
 * leaves no incomplete one.
 */
function unpackChromium(): string {
  const library = require.resolve('@sparticuz/chromium');
  const folder = path.join(library, '../../../unpacked');
  const start = path.join(folder, 'start');
  if (existsSync(start)) return start;
  const unfinished = mkdtempSync(`${folder}-`);
  try {
    // The package always uses the system's temporary folder, and unpacks its libraries only if it seems to run on AWS.
    execFileSync(process.execPath, ['--eval', 'require(process.argv[1]).executablePath()', library], {
      env: { ...process.env, AWS_LAMBDA_JS_RUNTIME: 'nodejs20.x', TMPDIR: unfinished },
    });
    writeFileSync(path.join(unfinished, 'fonts.conf'), FONTS);
    writeFileSync(path.join(unfinished, 'start'), START, { mode: 0o755 });
    // Starts the browser once, so that a system that is too old for it fails now and not after the builds.
    execFileSync(path.join(unfinished, 'start'), ['--version']);
    renameSync(unfinished, folder);
  } catch (error) {
    // Another command may have unpacked it in the meantime.
    if (!existsSync(start)) throw error;
  } finally {
    rmSync(unfinished, { force: true, recursive: true });
  }
  return start;
}

/**
 * The browser that `CHROMIUM` names, or one that is installed, or the one from the dependencies on Linux with an x64
 * processor. Throws if there is none, so call this before a long build.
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
