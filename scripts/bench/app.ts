/**
 * How fast the built application is in a browser with a slowed processor: `npm run bench`. Times differ between
 * machines, so `npm run bench -- ../older` measures other installed checkouts in the same run, each in a column.
 */

import { type Browser, type BrowserContextOptions, chromium, type Page } from '@playwright/test';
import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import path from 'node:path';

import { signIn } from '../../e2e/signIn';
import { MORNING, openStage, PHONE } from '../../e2e/stage';
import { buildPages, weighBundles } from './build';
import { measurements } from './measurements';

const RUNS = 5;
const SLOWDOWN = 4;
/** Her office has more than 200 dishes a day. */
const PERSON = 'bella@northlight.example';

type Figures = Record<string, number>;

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

const median = (values: number[]) => values.toSorted((one, other) => one - other)[values.length >> 1] ?? NaN;

async function measure(browser: Browser, { address: baseURL, turn }: Awaited<ReturnType<typeof openStage>>) {
  await turn('reset', { now: MORNING });
  const first = await openPhone(browser, { baseURL });
  await signIn(first, PERSON);
  await first.getByRole('tab', { name: 'Calendar' }).waitFor();
  const storageState = await first.context().storageState();
  await first.context().close();

  const runs: Record<string, number[]> = {};
  for (const measurement of measurements) {
    for (let run = 0; run < RUNS; run += 1) {
      await turn('reset', { now: MORNING });
      const page = await openPhone(browser, { baseURL, storageState });
      const session = await page.context().newCDPSession(page);
      await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
      for (const [name, value] of Object.entries(await measurement(page, turn)))
        (runs[name] ??= []).push(value);
      await page.context().close();
    }
  }
  return Object.fromEntries(Object.entries(runs).map(([name, values]) => [name, median(values)]));
}

async function measureCheckout(checkout: string): Promise<Figures> {
  mkdirSync(path.join(checkout, 'dist'), { recursive: true });
  const build = mkdtempSync(path.join(checkout, 'dist/bench-'));
  try {
    buildPages(checkout, build);
    const stage = await openStage(build);
    const browser = await chromium.launch({
      args: stage.browserArguments,
      executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    });
    const figures = await measure(browser, stage).finally(() =>
      Promise.all([browser.close(), stage.close()]),
    );
    return { ...figures, ...weighBundles(build) };
  } finally {
    rmSync(build, { force: true, recursive: true });
  }
}

async function main(): Promise<void> {
  const checkouts = [
    path.join(__dirname, '../..'),
    ...process.argv.slice(2).map((name) => path.resolve(name)),
  ];
  const table: Record<string, Figures> = {};
  for (const checkout of checkouts) {
    for (const [name, value] of Object.entries(await measureCheckout(checkout))) {
      table[name] = { ...table[name], [path.basename(checkout)]: Math.round(value) };
    }
  }
  console.log(`Medians of ${RUNS}, as ${PERSON}, with the processor slowed ${SLOWDOWN} times:`);
  console.table(table);
}

main().catch((error: unknown) => {
  console.error(error);
  process.exitCode = 1;
});
