/**
 * How fast the built application is on a phone with slow answers, and in a browser with a slowed processor: `npm run
 * bench`, or `npm run bench -- phone` for the phone alone. Times differ between machines, so `npm run bench -- ../older`
 * measures other installed checkouts in the same run, each in a column.
 */

import { type Browser, type BrowserContextOptions, chromium, type Page } from '@playwright/test';
import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import path from 'node:path';

import { findChromium } from '../../e2e/chromium';
import { signIn } from '../../e2e/signIn';
import { MORNING, openStage, PHONE } from '../../e2e/stage';
import { buildPages, weighBundles } from './build';
import { type Figures, PERSON, summarize } from './figures';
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
  // tsx wraps functions in its `__name` helper, also those that are sent to the page.
  await page.addInitScript('globalThis.__name = (value) => value');
  await page.addInitScript(moveDate, Date.parse(MORNING) - Date.now());
  return page;
}

async function measurePages(
  browser: Browser,
  { address: baseURL, turn }: Awaited<ReturnType<typeof openStage>>,
): Promise<Figures> {
  await turn('reset', { now: MORNING });
  const first = await openPhone(browser, { baseURL });
  await signIn(first, PERSON);
  await first.getByRole('tab', { name: 'Calendar' }).waitFor();
  const storageState = await first.context().storageState();
  await first.context().close();

  const figures: Figures = {};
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
    Object.assign(figures, summarize(runs));
  }
  return figures;
}

async function measureBrowser(checkout: string, build: string): Promise<Figures> {
  buildPages(checkout, build);
  const stage = await openStage(build);
  const browser = await chromium.launch({
    args: stage.browserArguments,
    executablePath: findChromium(),
  });
  const figures = await measurePages(browser, stage).finally(() =>
    Promise.all([browser.close(), stage.close()]),
  );
  return { ...figures, ...weighBundles(build) };
}

async function measureCheckout(checkout: string, places: (typeof measurePhone)[]): Promise<Figures> {
  mkdirSync(path.join(checkout, 'dist'), { recursive: true });
  const build = mkdtempSync(path.join(checkout, 'dist/bench-'));
  const figures: Figures = {};
  try {
    for (const measure of places) Object.assign(figures, await measure(checkout, build));
    return figures;
  } finally {
    rmSync(build, { force: true, recursive: true });
  }
}

async function main(words: string[]): Promise<void> {
  if (!words.includes('phone')) findChromium();
  process.env.TZ = PHONE.timezoneId;
  const places = words.includes('phone') ? [measurePhone] : [measurePhone, measureBrowser];
  const others = words.filter((word) => word !== 'phone').map((name) => path.resolve(name));
  const checkouts = [path.join(__dirname, '../..'), ...others];
  const table: Record<string, Figures> = {};
  for (const checkout of checkouts) {
    for (const [name, value] of Object.entries(await measureCheckout(checkout, places))) {
      table[name] = { ...table[name], [path.basename(checkout)]: Math.round(value) };
    }
  }
  console.log(`Medians, as ${PERSON}. The browser has a processor slowed ${SLOWDOWN} times:`);
  console.table(table);
}

main(process.argv.slice(2)).catch((error: unknown) => {
  console.error(error);
  process.exitCode = 1;
});
