/**
 * Measures the release build on a phone with slow answers, and in a browser with a slowed-down processor: `npm run
 * bench`, or `npm run bench -- phone` for the phone alone. Times differ between machines. So `npm run bench --
 * ../older` also measures other installed checkouts in the same run, each in a column of its own.
 */

import { type Browser, type BrowserContextOptions, chromium, type Page } from '@playwright/test';
import { rmSync } from 'node:fs';
import path from 'node:path';

import { findChromium } from '../../e2e/chromium';
import { signIn } from '../../e2e/signIn';
import { MORNING, openStage, PHONE } from '../../e2e/stage';
import { failWith } from '../common';
import { buildPages, weighBundles } from './build';
import { type Figures, PERSON, type Report, summarize } from './figures';
import { measurements } from './measurements';
import { measurePhone } from './phone';

const RUNS = 5;
const SLOWDOWN = 4;

/** Runs in the page. Playwright's own clock would also replace the timers and frames that are being measured. */
function moveDate(offset: number): void {
  const now = Date.now.bind(Date);
  Date.now = () => now() + offset;
  globalThis.Date = new Proxy(Date, {
    construct: (target, values) => Reflect.construct(target, values.length > 0 ? values : [Date.now()]),
  });
}

async function openPhone(browser: Browser, options: BrowserContextOptions): Promise<Page> {
  const page = await (await browser.newContext({ ...PHONE, ...options })).newPage();
  // tsx adds calls of its helper `__name` to functions, also to those that run in the page.
  await page.addInitScript('globalThis.__name = (value) => value');
  await page.addInitScript(moveDate, Date.parse(MORNING) - Date.now());
  return page;
}

async function measurePages(
  browser: Browser,
  { address: baseURL, turn }: Awaited<ReturnType<typeof openStage>>,
  report: Report,
): Promise<void> {
  await turn('reset', { now: MORNING });
  const first = await openPhone(browser, { baseURL });
  await signIn(first, PERSON);
  await first.getByRole('tab', { name: 'Calendar' }).waitFor();
  const storageState = await first.context().storageState();
  await first.context().close();

  for (const measurement of measurements) {
    const runs: Figures[] = [];
    for (let run = 0; run < RUNS; run += 1) {
      await turn('reset', { now: MORNING });
      const page = await openPhone(browser, { baseURL, storageState });
      const session = await page.context().newCDPSession(page);
      await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
      runs.push(await measurement(page, turn));
      await page.context().close();
    }
    report(summarize(runs));
  }
}

async function measureBrowser(checkout: string, build: string, report: Report): Promise<void> {
  buildPages(checkout, build);
  const stage = await openStage(build);
  const browser = await chromium.launch({
    args: stage.browserArguments,
    executablePath: findChromium(),
  });
  await measurePages(browser, stage, report).finally(() => Promise.all([browser.close(), stage.close()]));
  report(weighBundles(build));
}

async function measureCheckout(
  checkout: string,
  places: (typeof measurePhone)[],
  report: Report,
): Promise<void> {
  const build = path.join(checkout, 'dist/bench');
  const clear = () => rmSync(build, { force: true, recursive: true });
  // Remove the build of a run that was stopped.
  clear();
  try {
    for (const measure of places) await measure(checkout, build, report);
  } finally {
    clear();
  }
}

async function main(words: string[]): Promise<void> {
  if (!words.includes('phone')) findChromium();
  process.env.TZ = PHONE.timezoneId;
  const places = words.includes('phone') ? [measurePhone] : [measurePhone, measureBrowser];
  const checkouts = ['.', ...words.filter((word) => word !== 'phone')];
  const table: Record<string, Figures> = {};
  console.log(`Medians, as ${PERSON}. The browser has a processor slowed ${SLOWDOWN} times:`);
  for (const checkout of checkouts) {
    console.log(`\n${checkout}`);
    await measureCheckout(path.resolve(checkout), places, (figures) => {
      for (const [name, value] of Object.entries(figures)) {
        table[name] = { ...table[name], [checkout]: Math.round(value) };
        console.log(`  ${name}: ${Math.round(value)}`);
      }
    });
  }
  console.table(table);
}

main(process.argv.slice(2)).catch(failWith);
