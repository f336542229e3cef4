import {
  type Browser,
  type BrowserContextOptions,
  expect,
  type Locator,
  type Page,
  type Request,
} from '@playwright/test';

import { watchRequests } from '../../e2e/requests';
import { signIn } from '../../e2e/signIn';
import { MORNING, PHONE } from '../../e2e/stage';
import type { ProductMix } from '../../src/dashboard/account/guide/guideTabs';
import type { Picture } from './pictures';
import { PEOPLE } from './roads';
import type { Note } from './topics';

/** In milliseconds. Long, because a busy machine can be slow. */
const PATIENCE = 60_000;

export interface Box {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

export interface Photo {
  png: Buffer;
  width: number;
  height: number;
  /** Each note with the place of its controls. */
  marks: (Note & { box: Box })[];
}

/** Runs in the page. Counts visible spinners and images that haven't loaded. */
function countUnfinished(): number {
  return [...document.querySelectorAll('img, [role=progressbar]')].filter((element) => {
    const { bottom, left, right, top } = element.getBoundingClientRect();
    const isInSight = right > 0 && bottom > 0 && left < innerWidth && top < innerHeight;
    return isInSight && !(element instanceof HTMLImageElement && element.naturalWidth > 0);
  }).length;
}

/** A screenshot once nothing loads any more and two in a row are the same. */
async function shootAtRest(page: Page, openRequests: Set<Request>): Promise<Buffer> {
  let last: Buffer = Buffer.alloc(0);
  await expect(async () => {
    const before = last;
    last = Buffer.alloc(0);
    expect(openRequests.size, 'open requests').toBe(0);
    expect(await page.evaluate(countUnfinished), 'spinners and missing pictures').toBe(0);
    last = await page.screenshot({ animations: 'disabled', style: '* { outline: none !important }' });
    expect(last.equals(before), 'the screen stands still').toBe(true);
  }).toPass({ intervals: [250], timeout: PATIENCE });
  return last;
}

/** The controls' bounding box with some padding. Throws for a control that is off the screen or covered. */
async function measure(controls: Locator[]): Promise<Box> {
  const boxes = await Promise.all(
    controls.map(async (control) => {
      const { isInSight, ...box } = await control.evaluate((element) => {
        const { bottom, left, right, top } = element.getBoundingClientRect();
        const hit = document.elementFromPoint((left + right) / 2, (top + bottom) / 2);
        // Labels let pointer events through, so `hit` is their container.
        return { bottom, isInSight: element.contains(hit) || !!hit?.contains(element), left, right, top };
      });
      if (!isInSight) throw new Error(`${String(control)} is not in sight`);
      // A control 44 high has enough padding of its own, and its neighbours are close.
      const room = box.bottom - box.top >= 44 ? 1 : 6;
      return { bottom: box.bottom + room, left: box.left - 6, right: box.right + 6, top: box.top - room };
    }),
  );
  return {
    left: Math.min(...boxes.map(({ left }) => left)),
    top: Math.min(...boxes.map(({ top }) => top)),
    right: Math.max(...boxes.map(({ right }) => right)),
    bottom: Math.max(...boxes.map(({ bottom }) => bottom)),
  };
}

async function openPhone(browser: Browser, options: BrowserContextOptions): Promise<Page> {
  const page = await browser.newPage({ ...PHONE, ...options });
  page.setDefaultTimeout(PATIENCE);
  await page.clock.install({ time: MORNING });
  return page;
}

/** Signs in the person for this product mix, and returns the browser options that contain the session. */
export async function startSession(
  browser: Browser,
  baseURL: string,
  mix: ProductMix,
): Promise<BrowserContextOptions> {
  await using page = await openPhone(browser, { baseURL });
  await signIn(page, PEOPLE[mix].email);
  await page.getByRole('tab', { name: 'Calendar' }).waitFor();
  return { baseURL, storageState: await page.context().storageState() };
}

/** Follows a picture's steps on a new page, and takes the photograph. */
export async function photograph(
  browser: Browser,
  session: BrowserContextOptions,
  { mix, topic }: Picture,
): Promise<Photo> {
  const viewport = { ...PHONE.viewport, height: topic.screenHeight ?? PHONE.viewport.height };
  await using page = await openPhone(browser, { ...session, deviceScaleFactor: 2, viewport });
  const openRequests = watchRequests(page);

  const screen = await topic.road(page, mix);
  const controlsOf = ({ at }: Note) => at.map((find) => find(screen).filter({ visible: true }).first());
  for (const control of topic.notes.flatMap(controlsOf)) await control.waitFor();
  const png = await shootAtRest(page, openRequests);
  const marks = await Promise.all(
    topic.notes.map(async (note) => ({ ...note, box: await measure(controlsOf(note)) })),
  );
  return { ...viewport, marks, png };
}
