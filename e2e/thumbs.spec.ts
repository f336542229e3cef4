import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { untilLoaded } from './clock';
import { button } from './ordering';
import { signIn } from './signIn';
import { test } from './test';

const MAYA = 'maya@fernhill.example';
const FEEDBACK = '/user_item_feedback';

const thumb = (within: Pick<Page, 'getByRole'>, name: RegExp) => within.getByRole('button', { name }).first();
const drawer = (page: Page) => page.getByRole('dialog', { name: 'Meal Review' });
const commentBox = (page: Page) => page.getByPlaceholder('Tell us more about this item');
const errorToasts = (page: Page) => page.getByRole('alert').filter({ hasText: 'Something went wrong' });
const thanks = (page: Page) => page.getByText('Thanks! Your feedback shapes our menus');

async function openDay(page: Page, day: RegExp) {
  await page.getByRole('button').filter({ hasText: day }).click();
  // A thumb leads to the other dishes once their ratings are known.
  await untilLoaded(page);
}

test('a refused thumb is undone, on the card and in the drawer', async ({ page, turn }) => {
  const refuseNextThumb = () => turn('switches', { method: 'POST', path: FEEDBACK, status: 500 });
  await signIn(page, MAYA);
  await openDay(page, /MON\s*03\/09/);
  await refuseNextThumb();
  await thumb(page, /^Like /).click();
  await expect(errorToasts(page)).toHaveCount(1);
  await expect(thumb(page, /^Like /)).toHaveAttribute('aria-pressed', 'false');
  await expect(drawer(page)).toBeHidden();
  await expectAccessible(page);
  await errorToasts(page).locator('..').getByRole('button').click();
  await expect(errorToasts(page)).toHaveCount(0);

  await thumb(page, /^Like /).click();
  await expect(drawer(page).getByText('Glad you liked the')).toBeVisible();
  const unrated = drawer(page)
    .getByRole('button', { name: /^Dislike / })
    .last();
  await refuseNextThumb();
  await unrated.click();
  await expect(errorToasts(page)).toHaveCount(1);
  await expect(unrated).toHaveAttribute('aria-pressed', 'false');
});

test('a comment typed just before closing is saved, even if the backend is slow', async ({ page, turn }) => {
  await signIn(page, MAYA);
  await openDay(page, /MON\s*03\/09/);
  await thumb(page, /^Dislike /).click();
  await expect(drawer(page).getByText("Sorry to hear you didn't like the")).toBeVisible();
  await turn('switches', { delay: 1500, method: 'PATCH', path: FEEDBACK });
  await commentBox(page).fill('Cold in the middle');
  await expectAccessible(page);
  await page.keyboard.press('Escape');
  await page
    .getByRole('dialog', { name: /Help us curate/ })
    .getByRole('button', { name: 'Done' })
    .click();
  await expect(drawer(page)).toBeHidden();

  await thumb(page, /^Edit your comment/).click();
  await expect(commentBox(page)).toHaveValue('Cold in the middle');
  await expectAccessible(page);
  await commentBox(page).fill('Cold, and late');
  const saved = page.waitForResponse((response) => response.request().method() === 'PATCH');
  await page.keyboard.press('Escape');
  await saved;

  await page.reload();
  await openDay(page, /MON\s*03\/09/);
  await thumb(page, /^Edit your comment/).click();
  await expect(commentBox(page)).toHaveValue('Cold, and late');
});

test('the footer thanks for a Yes or a No', async ({ page }) => {
  const rated = button(page, 'You rated this menu. View or edit your ratings');
  await signIn(page, 'dana@fernhill.example');
  await expect(page.getByText('Like your 5 menu choices?')).toBeVisible();
  await expectAccessible(page);
  await button(page, 'Yes').first().click();
  await expect(thanks(page)).toBeVisible();
  await page.clock.fastForward(3000);
  await expect(rated).toHaveCount(1);

  await button(page, /^No$/).click();
  await expect(drawer(page).getByText("We're sorry to hear that.")).toBeVisible();
  await thumb(drawer(page), /^Dislike /).click();
  await button(page, 'Done').click();
  await expect(thanks(page)).toBeVisible();
  await page.clock.fastForward(3000);
  await expect(rated).toHaveCount(2);
  await expect(thanks(page)).toBeHidden();
});

test('the footer draws only those of hundreds of dishes that are near the screen', async ({ page }) => {
  await signIn(page, 'bella@northlight.example');
  await button(page, 'Like your menu choices? Tell us how we did!').click();
  await thumb(drawer(page), /^Like (?!All)/).click();
  await expect(thumb(drawer(page), /^Like (?!All)/)).toHaveAttribute('aria-pressed', 'true');
  expect(
    await drawer(page)
      .getByRole('button', { name: /^Like (?!All)/ })
      .count(),
  ).toBeLessThan(50);
});
