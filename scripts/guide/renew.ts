/**
 * Photographs the application for its user guide: `npm run guide`. With words after it, such as
 * `npm run guide -- pantrio Past_Meal`, only the pictures whose names contain them all.
 */

import { chromium } from '@playwright/test';
import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import { GUIDE_FOLDER } from '../../backend/pictures/userGuide';
import { findChromium } from '../../e2e/chromium';
import { MORNING, openStage } from '../../e2e/stage';
import { type ProductMix, URL_PRODUCT_TYPES } from '../../src/dashboard/account/guide/guideTabs';
import { failWith } from '../common';
import { runExpo } from '../runExpo';
import { photograph, startSession } from './photograph';
import { listPictures, type Picture } from './pictures';
import { drawSheet } from './sheet';

const CHECKOUT = path.join(__dirname, '../..');
const BUILD = path.join(CHECKOUT, 'dist/guide');

/**
 * Resets the local backend before each picture, because some steps rate a meal. If a picture fails, its old file stays.
 */
async function renew(mix: ProductMix, wanted: Picture[]): Promise<void> {
  const pictures = wanted.filter((picture) => picture.mix === mix);
  if (pictures.length === 0) return;
  const stage = await openStage(BUILD);
  try {
    await using browser = await chromium.launch({
      args: stage.browserArguments,
      executablePath: findChromium(),
    });
    await stage.turn('reset', { now: MORNING });
    const session = await startSession(browser, stage.address, mix);
    for (const picture of pictures) {
      try {
        await stage.turn('reset', { now: MORNING });
        const photo = await photograph(browser, session, picture);
        const sheet = await drawSheet(browser, picture.topic, photo);
        const file = path.join(GUIDE_FOLDER, picture.name);
        mkdirSync(path.dirname(file), { recursive: true });
        writeFileSync(file, sheet);
        console.log(`${picture.name}, ${Math.round(sheet.length / 1024)} KB`);
      } catch (error) {
        failWith(`${picture.name} FAILED: ${String(error)}`);
      }
    }
  } finally {
    await stage.close();
  }
}

async function main(): Promise<void> {
  findChromium();
  const words = process.argv.slice(2).map((word) => word.toLowerCase());
  const wanted = listPictures().filter(({ name }) =>
    words.every((word) => name.toLowerCase().includes(word)),
  );
  if (wanted.length === 0) throw new Error(`No picture's name contains ${words.join(' and ')}.`);
  console.log('Building the application for the browser…');
  runExpo(CHECKOUT, 'web', 'export', '--output-dir', BUILD);
  await Promise.all(Object.values(URL_PRODUCT_TYPES).map((mix) => renew(mix, wanted)));
}

main().catch(failWith);
