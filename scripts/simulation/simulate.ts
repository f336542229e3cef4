/**
 * Runs the release bundles of both phones in Node, opens every screen and saves pictures in `dist/simulation`: `npm run
 * simulate`. Words after that choose screens whose names contain all of them, as in `npm run simulate -- meal details`.
 * With a system's name, as in `npm run simulate -- ios calendar`, only that phone runs. The exit code is 1 if there are
 * faults.
 */

import { chromium } from '@playwright/test';
import { writeFileSync } from 'node:fs';
import path from 'node:path';
import { pathToFileURL } from 'node:url';

import { findChromium } from '../../e2e/chromium';
import { MORNING, openServices, PHONE } from '../../e2e/stage';
import { failWith } from '../common';
import { startApplication } from './application';
import { buildBundle } from './bundle';
import { findFaults } from './checks';
import { Clock } from './clock';
import { draw } from './draw';
import { type Phone, PHONES } from './phones';
import { stack } from './scene';
import { VISITS } from './screens';
import { User } from './user';

type Services = Awaited<ReturnType<typeof openServices>>;

const CHECKOUT = path.join(__dirname, '../..');
const OUTPUT = path.join(CHECKOUT, 'dist/simulation');

/** Opens all screens on one phone. Each fault is reported only once, with the first screen that has it. */
async function tryPhone(phone: Phone, words: string[], services: Services): Promise<void> {
  const folder = path.join(OUTPUT, phone.os);
  const bundle = buildBundle(CHECKOUT, phone.os, folder);
  await services.turn('reset', { now: MORNING });
  await using browser = await chromium.launch({
    args: services.browserArguments,
    executablePath: findChromium(),
  });
  const page = await browser.newPage({ viewport: phone });
  const isWanted = (name: string) => words.every((word) => name.toLowerCase().includes(word));
  const faults = new Map<string, string>();
  let count = 0;
  let shown = 0;

  for (const { email, home, screens, usesV2 } of VISITS) {
    const names = screens.map(([route, , , tap]) =>
      [phone.os, String(++count).padStart(2, '0'), route, tap].filter(Boolean).join(' '),
    );
    const end = names.findLastIndex(isWanted) + 1;
    if (end === 0) continue;
    // Keeps today's rating reminder closed.
    const storage = new Map([['quickRateModalLastSeen', JSON.stringify(MORNING.slice(0, 10))]]);
    if (usesV2) await services.turn('switches', { path: 'uses_mobile_dashboard_3', json: false });
    const { places } = services;
    const application = await startApplication({
      phone,
      bundle,
      storage,
      places,
      clock: new Clock(MORNING),
    });
    const user = new User(application);
    for (const [index, [route, sign, params, tap]] of screens.slice(0, end).entries()) {
      const name = names[index]!;
      const found: unknown[] = [];
      try {
        if (index > 0) {
          if (home) await user.open(home);
          await user.open(route, params);
        } else if (email) await user.signIn(email);
        if (tap) await user.tap(tap);
        await user.see(sign);
      } catch (error) {
        found.push(error);
      }
      if (isWanted(name)) {
        shown += 1;
        found.push(...findFaults(application));
        const file = path.join(folder, 'screen.html');
        writeFileSync(file, draw(stack(application.views), application.fonts));
        await page.goto(pathToFileURL(file).href);
        await page.screenshot({ path: path.join(OUTPUT, `${name}.png`) });
      }
      for (const fault of [...found, ...application.errors.splice(0)].map(String))
        if (!faults.has(fault)) faults.set(fault, name);
    }
  }

  for (const [fault, name] of faults) failWith(`${name}: ${fault}`);
  if (shown === 0) failWith(`No screen has a name with all these words: ${words.join(' ')}`);
  console.log(
    `${phone.os}: ${shown} screens with ${faults.size} faults. The pictures are in ${path.relative('.', OUTPUT)}.`,
  );
}

async function main(words: string[]): Promise<void> {
  findChromium();
  process.env.TZ = PHONE.timezoneId;
  const wanted = words.includes('ios') ? 'ios' : 'android';
  const phones = PHONES.filter(({ os }) => words.length === 0 || os === wanted);
  await Promise.all(
    phones.map(async (phone) => {
      const services = await openServices();
      await tryPhone(phone, words, services).finally(services.close);
    }),
  );
}

main(process.argv.slice(2).map((word) => word.toLowerCase())).catch(failWith);
