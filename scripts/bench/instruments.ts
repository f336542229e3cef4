import type { Locator, Page } from '@playwright/test';

/** Measures inside the page, because messages between Playwright and the browser take time themselves. */

/** The time from the start of the page to the first frame with an element for this CSS selector. */
export async function timeStart(page: Page, address: string, selector: string): Promise<number> {
  await page.goto(address, { waitUntil: 'commit' });
  const seen = await page.waitForFunction(
    (awaited) => document.querySelector(awaited) && performance.now(),
    selector,
  );
  return Number(await seen.jsonValue());
}

/** The time from lifting the finger to the first frame with a new element for this CSS selector. */
export async function timeTap(target: Locator, selector: string): Promise<number> {
  const watch = await target.page().evaluateHandle((awaited) => {
    const before = new Set(document.querySelectorAll(awaited));
    const time = new Promise<number>((resolve) => {
      const look = (tap: Event) => {
        const isShown = [...document.querySelectorAll(awaited)].some((element) => !before.has(element));
        if (!isShown) return void requestAnimationFrame(() => look(tap));
        // A message that is sent from a frame's callback arrives once that frame is painted.
        const { port1, port2 } = new MessageChannel();
        port1.onmessage = () => resolve(performance.now() - tap.timeStamp);
        port2.postMessage(null);
      };
      addEventListener('pointerup', (tap) => requestAnimationFrame(() => look(tap)), {
        capture: true,
        once: true,
      });
    });
    return { time };
  }, selector);
  await target.tap();
  return watch.evaluate(({ time }) => time);
}

/** The longest time between two frames during the action. */
export async function timeLongestFrame(page: Page, action: () => Promise<unknown>): Promise<number> {
  const watch = await page.evaluateHandle(() => {
    const frames = { last: Infinity, longest: 0 };
    const measure = (now: number) => {
      frames.longest = Math.max(frames.longest, now - frames.last);
      frames.last = now;
      requestAnimationFrame(measure);
    };
    requestAnimationFrame(measure);
    return frames;
  });
  await action();
  return watch.evaluate(({ longest }) => longest);
}

/** Drags a finger over the middle of the screen, once for each distance. */
export async function swipe(page: Page, distances: { xDistance?: number; yDistance?: number }[]) {
  const session = await page.context().newCDPSession(page);
  for (const distance of distances) {
    await session.send('Input.synthesizeScrollGesture', { speed: 2400, x: 180, y: 500, ...distance });
  }
}

/** Runs in the page. React reports each commit to the developer tools' hook, also in a release build. */
export function installRenderCounter(): void {
  interface Fiber {
    alternate: Fiber | null;
    child: Fiber | null;
    sibling: Fiber | null;
    flags: number;
    type: unknown;
  }
  const [performedWork, renders] = [1, { count: 0 }];
  const visit = (fiber: Fiber) => {
    const isComponent =
      typeof fiber.type === 'function' || (typeof fiber.type === 'object' && fiber.type !== null);
    if (isComponent && fiber.flags & performedWork) renders.count += 1;
    // If the first child is the same object as before, React has rendered nothing below.
    if (fiber.alternate && fiber.alternate.child === fiber.child) return;
    for (let child = fiber.child; child; child = child.sibling) visit(child);
  };
  Object.assign(window, {
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      inject: () => 1,
      onCommitFiberRoot: (_: number, root: { current: Fiber }) => visit(root.current),
      onCommitFiberUnmount: () => {},
      supportsFiber: true,
    },
    renders,
  });
}

const QUIET_MS = 700;

/** Waits until nothing has been rendered for a while, and returns how many components were rendered so far. */
export async function settle(page: Page): Promise<number> {
  const read = () => page.evaluate(() => Number(Reflect.get(Reflect.get(window, 'renders'), 'count')));
  const count = await read();
  await page.waitForTimeout(QUIET_MS);
  return (await read()) === count ? count : settle(page);
}

/** How many components the action renders, including all that follows from it. */
export async function countRenders(page: Page, action: () => Promise<unknown>): Promise<number> {
  const before = await settle(page);
  await action();
  return (await settle(page)) - before;
}
