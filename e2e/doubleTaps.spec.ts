import { expect, type Page } from '@playwright/test';

import { doubleTap } from './doubleTap';
import { button } from './ordering';
import { signIn } from './signIn';
import { test } from './test';

/** Requests that change something. */
function noteChanges(page: Page): string[] {
  const changes: string[] = [];
  page.on('request', (request) => {
    if (!['GET', 'OPTIONS'].includes(request.method()))
      changes.push(`${request.method()} ${request.url()} ${request.postData()}`);
  });
  return changes;
}

for (const pause of [150, 300, 550])
  test(`a day in the date picker, ${pause}`, async ({ page }) => {
    await signIn(page, 'maya@fernhill.example');
    await button(page, 'Pick a date').click();
    await page.waitForTimeout(1500);
    const changes = noteChanges(page);
    await doubleTap(
      page,
      button(page, /^Thursday, April 2/),
      button(page, 'Order Lemon Ricotta Pancakes'),
      pause,
    );
    await page.waitForTimeout(1500);
    await page.screenshot({ path: `/tmp/touch/day${pause}.png` });
    console.log(changes);
    expect(changes).toEqual([]);
  });

for (const pause of [150, 300, 550])
  test(`a face under past, ${pause}`, async ({ page }) => {
    await signIn(page, 'maya@fernhill.example');
    await page.getByRole('tab', { name: /^Orders/ }).click();
    await page.getByRole('tab', { name: /^Past$/ }).click();
    await page.waitForTimeout(1500);
    const changes = noteChanges(page);
    const face = page.getByTestId('past-meal').getByLabel('Sad face');
    console.log(await face.evaluateAll((all) => all.map((el) => JSON.stringify(el.getBoundingClientRect()))));
    await doubleTap(page, face.nth(1), page.getByRole('dialog', { name: 'Meal Review' }), pause);
    await page.waitForTimeout(2500);
    await page.screenshot({ path: `/tmp/touch/face${pause}.png` });
    console.log(changes);
  });
