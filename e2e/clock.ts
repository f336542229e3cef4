import { expect, type Page, type Request } from '@playwright/test';
import { setTimeout as wait } from 'node:timers/promises';

import { watchRequests } from './requests';

const openRequests = new WeakMap<Page, Set<Request>>();

/** Runs in the page. The time there, the faked one as well, is read from what this replaces. */
function keepPace(lead: number): void {
  // oxlint-disable-next-line typescript/unbound-method -- called on the object that is asked
  const { now } = Performance.prototype;
  let [left, read, time] = [lead, 0, 0];
  Performance.prototype.now = function () {
    const real = now.call(this);
    const passed = Math.min(real - read, left);
    [left, read, time] = [left - passed, real, time + passed];
    return time;
  };
  const { untilTestAnswers } = globalThis as unknown as { untilTestAnswers: () => Promise<void> };
  const followTest = async () => {
    for (;;) {
      await untilTestAnswers();
      left = lead;
    }
  };
  void followTest();
}

/**
 * Lets the page's time run ahead of the test by a tenth of a second at most. On a busy machine a notice would pass
 * before the test looks, and the second half of a double tap come too late.
 */
export async function tieClock(page: Page): Promise<void> {
  openRequests.set(page, watchRequests(page));
  await page.exposeFunction('untilTestAnswers', () => wait(50));
  await page.addInitScript(keepPace, 100);
}

/** Waits until this stays true. The page answers before each look, and a busy one answers late. */
export async function untilLasting(page: Page, isTrue: () => boolean | Promise<boolean>): Promise<void> {
  let times = 0;
  const look = async () => {
    await page.evaluate(() => undefined);
    times = (await isTrue()) ? times + 1 : 0;
    return times;
  };
  await expect.poll(look, { intervals: [100] }).toBe(5);
}

/** Waits until the page has got everything that it has asked for, and asks for nothing more. */
export const untilLoaded = (page: Page) => untilLasting(page, () => openRequests.get(page)?.size === 0);

/** Stops the time of a page that has loaded. The test then moves it itself, until `page.clock.resume()`. */
export async function stopClock(page: Page): Promise<void> {
  await untilLoaded(page);
  // It can only be stopped at a later moment, which may have passed before the command. But then it stands.
  await expect(async () => page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000))).toPass();
}
