import { type Browser, type BrowserContextOptions, chromium, type Page } from '@playwright/test';
/**
 * How fast the built application is in a browser: `npm run bench`. A phone is several times slower than this machine, so
 * the figures are there to be compared with each other and with earlier ones.
 */
import { spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { gzipSync } from 'node:zlib';

import { signIn } from '../e2e/signIn';
import { openStage } from '../e2e/stage';

const ANSWER_MS = 100;
const STARTS = 7;
const COLUMN = 32;
const PHONE = { hasTouch: true, isMobile: true, viewport: { height: 812, width: 375 } };

const project = path.join(__dirname, '..');
mkdirSync(path.join(project, 'dist'), { recursive: true });
const build = mkdtempSync(path.join(project, 'dist/bench-'));

function expo(...options: string[]): void {
  const { status, stderr } = spawnSync('npx', ['--no-install', 'expo', ...options, '--platform', 'web'], {
    cwd: project,
    encoding: 'utf8',
    env: { ...process.env, EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', EXPO_PUBLIC_ENVIRONMENT: 'local' },
  });
  if (status !== 0) throw new Error(`The browser build failed:\n${stderr}`);
}

/** The application, and beside it a page of the same making that shows one word. */
function buildPages(): void {
  expo('export', '--output-dir', build);
  const entry = path.join(build, 'empty.tsx');
  writeFileSync(
    entry,
    `import { registerRootComponent } from 'expo';
import { Text } from 'react-native';
registerRootComponent(() => <Text>Empty</Text>);`,
  );
  const script = path.join(build, 'empty.js');
  expo('export:embed', '--entry-file', entry, '--bundle-output', script, '--dev', 'false');
  const page = readFileSync(path.join(build, 'index.html'), 'utf8');
  writeFileSync(path.join(build, 'empty.html'), page.replace(/src="[^"]+"/, 'src="/empty.js"'));
}

async function openPhone(browser: Browser, options: BrowserContextOptions): Promise<Page> {
  const page = await (await browser.newContext({ ...PHONE, ...options })).newPage();
  // What runs this script gives functions their names by a helper that pages don't have.
  await page.addInitScript('globalThis.__name = (value) => value');
  return page;
}

const median = (values: number[]) => values.toSorted((one, other) => one - other)[values.length >> 1] ?? 0;

/** Milliseconds from the start of the page to the first frame that shows what the selector names. */
async function timeStarts(
  browser: Browser,
  options: BrowserContextOptions,
  address: string,
  selector: string,
) {
  const times: number[] = [];
  for (let start = 0; start < STARTS; start += 1) {
    const page = await openPhone(browser, options);
    await page.goto(address);
    const seen = await page.waitForFunction((awaited) => {
      return document.querySelector(awaited) && performance.now();
    }, selector);
    times.push(Number(await seen.jsonValue()));
    await page.context().close();
  }
  return median(times);
}

/** Down the page and up again, and along the dishes: the longest time between two frames. */
async function scrollDay(page: Page): Promise<number> {
  await page.evaluate(() => {
    const frames = { last: performance.now(), longest: 0 };
    const measure = (now: number) => {
      frames.longest = Math.max(frames.longest, now - frames.last);
      frames.last = now;
      requestAnimationFrame(measure);
    };
    requestAnimationFrame(measure);
    Object.assign(window, { frames });
  });
  const session = await page.context().newCDPSession(page);
  for (const distance of [
    { xDistance: -6000 },
    { yDistance: -600 },
    { yDistance: 600 },
    { xDistance: 6000 },
  ]) {
    await session.send('Input.synthesizeScrollGesture', { speed: 2400, x: 180, y: 500, ...distance });
  }
  return page.evaluate(() => Number(Reflect.get(Reflect.get(window, 'frames'), 'longest')));
}

/** React tells its developer tools of each drawing, also in a release build. This counts what really ran. */
function countDrawings(): void {
  interface Fibre {
    alternate: Fibre | null;
    child: Fibre | null;
    sibling: Fibre | null;
    flags: number;
    type: unknown;
  }
  const [performedWork, drawings] = [1, { count: 0 }];
  const visit = (fibre: Fibre) => {
    const isComponent =
      typeof fibre.type === 'function' || (typeof fibre.type === 'object' && fibre.type !== null);
    if (isComponent && fibre.flags & performedWork) drawings.count += 1;
    // The same first child as before: nothing below was looked at.
    if (fibre.alternate && fibre.alternate.child === fibre.child) return;
    for (let child = fibre.child; child; child = child.sibling) visit(child);
  };
  Object.assign(window, {
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      inject: () => 1,
      onCommitFiberRoot: (_: number, root: { current: Fibre }) => visit(root.current),
      onCommitFiberUnmount: () => {},
      supportsFiber: true,
    },
    drawings,
  });
}

/** The office with more than 200 dishes a day. Its sides leave enough of the subsidy for all other dishes. */
async function orderOnBigDay(browser: Browser, options: BrowserContextOptions) {
  const page = await openPhone(browser, options);
  await page.addInitScript(countDrawings);
  await page.goto('/');
  const order = page.getByRole('button', { name: /^Order / }).first();
  await order.waitFor();
  const longestFrame = await scrollDay(page);

  await page.getByRole('button', { name: /^Only sides/ }).click();
  await page
    .getByRole('button', { name: /^Order .*Cookie/ })
    .first()
    .waitFor();
  // Once nothing is left to do.
  const readDrawings = () =>
    page.evaluate(
      () =>
        new Promise<number>((resolve) => {
          requestIdleCallback(() => resolve(Number(Reflect.get(Reflect.get(window, 'drawings'), 'count'))));
        }),
    );
  const before = await readDrawings();
  let sendOrder = () => {};
  await page.route(/dashboard\/orders$/, (route) => (sendOrder = () => void route.continue()), { times: 1 });
  await order.click();
  await page.getByRole('button', { name: '1 ordered, cancel the order' }).waitFor();
  const afterTap = await readDrawings();
  sendOrder();
  await page.getByText('1 Item Ordered').waitFor();
  return { byAnswers: (await readDrawings()) - afterTap, byTap: afterTap - before, longestFrame };
}

const kilobytes = (bytes: number) => `${Math.round(bytes / 1024)} KB`;

function listBundles(): string[] {
  const folder = path.join(build, '_expo/static/js/web');
  return readdirSync(folder).map((name) => {
    const code = readFileSync(path.join(folder, name));
    const title = `  ${name.replace(/-\w+\.js$/, '')}`;
    return `${title.padEnd(COLUMN)}${kilobytes(code.length)}, packed ${kilobytes(gzipSync(code).length)}`;
  });
}

async function measure(browser: Browser, { address: baseURL, turn }: Awaited<ReturnType<typeof openStage>>) {
  const signedIn = async (email: string) => {
    const page = await openPhone(browser, { baseURL });
    await signIn(page, email);
    await page.getByRole('tab', { name: 'Calendar' }).waitFor();
    const storageState = await page.context().storageState();
    await page.context().close();
    return { baseURL, storageState };
  };
  const { byAnswers, byTap, longestFrame } = await orderOnBigDay(
    browser,
    await signedIn('bella@northlight.example'),
  );
  const employee = await signedIn('maya@fernhill.example');
  await turn('switches', { delay: ANSWER_MS, path: '/', times: 'always' });
  const empty = await timeStarts(browser, employee, '/empty.html', '#root > *');
  const calendar = await timeStarts(browser, employee, '/', '[aria-label^="Order "]');
  const row = (name: string, value: string) => name.padEnd(COLUMN) + value;
  console.log(
    [
      `When the services answer after ${ANSWER_MS} ms:`,
      row('First usable calendar', `${Math.round(calendar)} ms`),
      row('An empty page', `${Math.round(empty)} ms`),
      row('Longest frame, scrolling', `${Math.round(longestFrame)} ms`),
      row('Components drawn for an order', `${byTap} by the tap, ${byAnswers} by the answers`),
      'Code',
      ...listBundles(),
    ].join('\n'),
  );
}

async function main(): Promise<void> {
  buildPages();
  const stage = await openStage(build);
  const browser = await chromium.launch({
    args: stage.browserArguments,
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
  });
  try {
    await measure(browser, stage);
  } finally {
    await browser.close();
    await stage.close();
  }
}

main()
  .catch((error: unknown) => {
    console.error(error);
    process.exitCode = 1;
  })
  .finally(() => rmSync(build, { force: true, recursive: true }));
