import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { button } from './ordering';
import { signIn } from './signIn';
import { test } from './test';

function findSheet(page: Page) {
  const sheet = page.getByRole('dialog', { name: 'User Pickup Codes' });
  return {
    boxes: sheet.getByTestId('pickup-code-card'),
    counts: sheet.getByText(/Users - \d+ Items/),
    search: sheet.getByPlaceholder('Search by Name'),
    sheet,
  };
}

async function openCodes(page: Page) {
  await signIn(page, 'omar@fernhill.example');
  await button(page, 'Pickup codes for Tue, 03/10').click();
}

test('an administrator repeats a refused load, and narrows the boxes to one meal', async ({ page, turn }) => {
  const { boxes, counts, sheet } = findSheet(page);
  await turn('switches', { path: '/pickup_codes', status: 500, times: 1 });
  await openCodes(page);
  await expect(sheet.getByRole('alert')).toHaveText('Something went wrong');
  await expect(counts).toBeHidden();
  await expectAccessible(page);

  await button(page, 'Refresh').click();
  await expect(boxes.first()).toBeVisible();
  await expectAccessible(page);
  // Of more than 70 boxes, only those near the screen are drawn.
  await expect(counts).toHaveText(/ [7-9]\d Items/);
  expect(await boxes.count()).toBeLessThan(40);

  await sheet.getByRole('button', { name: 'Filters' }).click();
  await page.getByRole('checkbox', { name: 'Breakfast' }).click();
  await expectAccessible(page);
  await button(page, 'Apply').click();
  await expect(counts).toHaveText(/ \d Users| 1\d Users/);
});

test('an administrator finds boxes by name, by code and without an owner', async ({ page }) => {
  const { boxes, search, sheet } = findSheet(page);
  await openCodes(page);
  await search.fill('hannah W');
  await expectAccessible(page);
  await button(page, /^Hannah Weiss/).click();
  await expect(sheet.getByRole('heading')).toHaveText('Hannah Weiss');
  await expect(boxes).toHaveText([/^12:00 PM.*Harbor Street 410H01/]);
  await expectAccessible(page);

  await button(page, 'Back').click();
  await search.fill('h01');
  await expect(button(page, /^Hannah Weiss/)).toBeVisible();

  await search.fill('unordered');
  await button(page, 'All Unordered LMO').click();
  await expect(boxes).toHaveText([/N13.*Last Minute Order$/, /N14.*Last Minute Order$/]);

  // The two boxes above were left from breakfast. This one is from lunch.
  await button(page, 'Back').click();
  await search.fill('t14');
  await button(page, 'All Unordered LMO').click();
  await expect(boxes.filter({ hasText: 'T14' })).toBeVisible();

  // Everybody's address contains "@". The last person is three pages down.
  await button(page, 'Back').click();
  await search.fill('@');
  const people = sheet.getByRole('button', { name: /@fernhill/ });
  await expect(async () => {
    await people.last().scrollIntoViewIfNeeded();
    await expect(people.last()).toContainText('Zara', { timeout: 200 });
  }).toPass();
});

test('an administrator of two companies opens a sample menu of the second', async ({ page }) => {
  await signIn(page, 'ada@fernhill.example');
  await button(page, 'View sample menus').click();
  await expect(button(page, 'View Paella Day, Wed, 03/11')).toBeVisible();
  await expectAccessible(page);
  await button(page, 'Company: Fernhill Studio').click();
  await expectAccessible(page);
  await button(page, /^Northlight Labs$/).click();
  await button(page, 'View Curry Supper, Mon, 03/16').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByRole('heading', { name: /03\/16 Dinner/ })).toBeVisible();
});
