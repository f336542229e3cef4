/*
 * Lists the scenarios of the browser benchmark, each of which opens a screen, acts as a user would
 * and returns named figures. The names are the keys by which repeated runs are combined, so a
 * scenario has to return the same names each time. Where a scenario counts renders or waits for
 * quiet, it installs the render counter before the page loads, then lets the screen settle, so
 * that work left over from opening it stays out of the figures.
 */
import type { Page } from '@playwright/test';

import { dragCard, skipToDeck } from '../../e2e/deck';
import { signIn } from '../../e2e/signIn';
import type { TurnSwitch } from '../../e2e/stage';
import { switchView } from '../../e2e/viewBy';
import {
  countRenders,
  installRenderCounter,
  settle,
  swipe,
  timeLongestFrame,
  timeStart,
  timeTap,
} from './instruments';

/**
 * One run on a page that hasn't loaded yet. Bella is signed in, and the local backend was just reset. Each returned
 * figure becomes a line of the report. To add a line, add a function to the list below.
 */
type Measurement = (page: Page, turn: TurnSwitch) => Promise<Record<string, number>>;

/**
 * Both selectors match the start of a label. The space at the end keeps out longer words such as
 * "Ordered".
 */
const ORDER_BUTTON = '[aria-label^="Order "]';
const ROW_THUMB = '[aria-label^="Dislike "]';
const SLOW_ANSWER_MS = 100;

/**
 * The counter goes in first, because React looks for its hook while it starts, and `settle` reads
 * the count from the window.
 */
async function openCalendar(page: Page): Promise<void> {
  await page.addInitScript(installRenderCounter);
  await timeStart(page, '/', ORDER_BUTTON);
  await settle(page);
}

export const measurements: Measurement[] = [
  async (page) => ({ 'Start of an empty root view (ms)': await timeStart(page, '/empty.html', '#root > *') }),

  async (page) => ({
    'First usable calendar, answers at once (ms)': await timeStart(page, '/', ORDER_BUTTON),
  }),

  async (page, turn) => {
    // Set before the page opens, so that the requests of the start are already slowed down.
    await turn('switches', { delay: SLOW_ANSWER_MS, path: '/', times: 'always' });
    const time = await timeStart(page, '/', ORDER_BUTTON);
    return { [`First usable calendar, answers after ${SLOW_ANSWER_MS} ms (ms)`]: time };
  },

  async (page) => {
    await openCalendar(page);
    // A side costs so little that all other dishes stay within the subsidy, and their cards have no reason to change.
    await page.getByRole('button', { name: /sides/i }).first().tap();
    // Once a cookie can be ordered, the sides are on show. Before that, the first order button
    // could still belong to another kind of dish.
    await page
      .getByRole('button', { name: /^Order .*Cookie/ })
      .first()
      .waitFor();
    let time = 0;
    // One tap gives both figures: the time ends at the first painted quantity, while the count
    // goes on until the page is quiet.
    const renders = await countRenders(page, async () => {
      time = await timeTap(page.locator(ORDER_BUTTON).first(), '[aria-label*=": 1 ordered"]');
      // Keeps the action open until the total appears, so its renders count even if it comes after
      // a pause longer than the quiet time of `settle`.
      await page.getByText('1 Item Ordered').waitFor();
    });
    return { 'Tap to painted quantity (ms)': time, 'Components drawn for an order': renders };
  },

  async (page) => {
    await openCalendar(page);
    let time = 0;
    const renders = await countRenders(page, async () => {
      // Order buttons that were in the document before the tap don't count, so the cards of the
      // old day can't end the measurement.
      time = await timeTap(page.getByRole('button').filter({ hasText: /WED\s*03\/11/ }), ORDER_BUTTON);
    });
    return { 'Change of day (ms)': time, 'Components drawn for a change of day': renders };
  },

  async (page) => {
    await openCalendar(page);
    // The first partner's dishes aren't at the top of the unfiltered list, so the list must change.
    const pill = page.getByRole('toolbar', { name: 'Partners and cuisines' }).getByRole('button').nth(1);
    return { 'Quick-filter tap to the new list (ms)': await timeTap(pill, ORDER_BUTTON) };
  },

  async (page) => {
    await openCalendar(page);
    const footer = page.getByRole('button', { name: /^Like your menu choices/ });
    const time = await timeTap(footer, ROW_THUMB);
    // Counting starts by waiting for quiet, so the renders that opened the list aren't part of
    // this figure.
    const renders = await countRenders(page, () => page.locator(ROW_THUMB).first().tap());
    return { 'Ratings footer to first row (ms)': time, 'Components drawn for a thumb in that list': renders };
  },

  async (page) => {
    await openCalendar(page);
    // Goes right and back, then down and up in between, so the distances add up to zero. At a
    // speed of 2400 the 13,200 pixels take about 5.5 seconds.
    const distances = [{ xDistance: -6000 }, { yDistance: -600 }, { yDistance: 600 }, { xDistance: 6000 }];
    return {
      'Longest frame while scrolling (ms)': await timeLongestFrame(page, () => swipe(page, distances)),
    };
  },

  async (page) => {
    await openCalendar(page);
    await switchView(page, 'Weekly View');
    await page
      .getByRole('button', { name: /^Rate Now/ })
      .first()
      .waitFor();
    // Without this pause, the frames that draw the new view could be the longest ones measured.
    await settle(page);
    const distances = [{ yDistance: -6000 }, { yDistance: 3000 }];
    return {
      'Longest frame while scrolling the week (ms)': await timeLongestFrame(page, () =>
        swipe(page, distances),
      ),
    };
  },

  async (page) => {
    await openCalendar(page);
    const link = page.getByRole('button', { name: /^View Full Menu/ }).first();
    // Looks only inside the meal details, so a card drawn elsewhere doesn't stop the clock.
    const time = await timeTap(link, `[data-testid="meal-details"] ${ORDER_BUTTON}`);
    await settle(page);
    const frame = await timeLongestFrame(page, () => swipe(page, [{ yDistance: -4000 }]));
    return {
      '"View Full Menu" to the first cards (ms)': time,
      'Longest frame while scrolling that page (ms)': frame,
    };
  },

  async (page) => {
    await page.addInitScript(installRenderCounter);
    await page.goto('/catering_survey');
    await skipToDeck(page);
    // The short drag runs first, while the deck is untouched, and counts what a moving card
    // renders. The longer one below has to end in a swipe, since it waits for Undo to become
    // enabled.
    const renders = await countRenders(page, () => dragCard(page, 20));
    const time = await timeLongestFrame(page, async () => {
      await dragCard(page, 160);
      await page.getByRole('button', { name: 'Undo', disabled: false }).waitFor();
      // Settling inside the action also includes the frames that follow the swipe.
      await settle(page);
    });
    return { 'Components drawn for a drag of a card': renders, 'Longest frame of a swipe (ms)': time };
  },

  async (page) => {
    // Finn has the older interface, at the same office.
    await page.addInitScript(installRenderCounter);
    // Local storage belongs to an origin, so a page from there must be open before it can be
    // cleared. This one does so without starting the app, which could still use Bella's session.
    await page.goto('/empty.html');
    await page.evaluate(() => localStorage.clear());
    await signIn(page, 'finn@northlight.example');
    // ORDER_BUTTON wouldn't match here, because these labels begin with "Place Order".
    await page.locator('[aria-label^="Place Order"]').first().waitFor();
    await settle(page);
    const distances = [{ yDistance: -6000 }, { yDistance: 3000 }];
    return {
      'Longest frame while scrolling the older calendar (ms)': await timeLongestFrame(page, () =>
        swipe(page, distances),
      ),
    };
  },
];
