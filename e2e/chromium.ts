import { existsSync } from 'node:fs';

const PLACES = [
  '/usr/bin/chromium',
  '/usr/bin/chromium-browser',
  '/usr/bin/google-chrome',
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
];

/** The browser of this machine, or the one that `CHROMIUM` names. Ask before a build: without one this fails. */
export function findChromium(): string {
  const places = process.env.CHROMIUM ? [process.env.CHROMIUM] : PLACES;
  const found = places.find((place) => existsSync(place));
  if (found) return found;
  throw new Error(
    `This needs Chromium, which isn't at ${places.join(', ')}.\n` +
      'Install it (Debian: apt-get install chromium) or name one: CHROMIUM=/path/to/chromium before the command.',
  );
}
