import { test as base } from '@playwright/test';

import { findChromium } from './chromium';
import { tieClock } from './clock';
import { MORNING, openStage, type TurnSwitch } from './stage';

type Stage = Awaited<ReturnType<typeof openStage>>;

/** Each worker has its own local backend, and each test begins there on the same morning, with nothing ordered yet. */
export const test = base.extend<{ turn: TurnSwitch }, { stage: Stage }>({
  stage: [
    // oxlint-disable-next-line no-empty-pattern -- the runner reads from the pattern what a fixture needs
    async ({}, provide) => {
      const stage = await openStage();
      await provide(stage);
      await stage.close();
    },
    { scope: 'worker' },
  ],
  launchOptions: [
    ({ stage }, provide) => provide({ args: stage.browserArguments, executablePath: findChromium() }),
    { scope: 'worker' },
  ],
  baseURL: ({ stage }, provide) => provide(stage.address),
  turn: ({ stage }, provide) => provide(stage.turn),
  page: async ({ page, turn }, provide) => {
    await turn('reset', { now: MORNING });
    await tieClock(page);
    await page.clock.install({ time: MORNING });
    await provide(page);
  },
});
