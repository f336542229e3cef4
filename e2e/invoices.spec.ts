/*
 * Follows money and meals through the invoices: an employee's charge must equal the sum of its
 * lines, and an administrator gets from an office's invoice to the meal behind it. Both tests open
 * the same tab through `openInvoices`. The first compares amounts read from the page, the second
 * checks the query that the page sends.
 */
import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { button } from './ordering';
import { signIn } from './signIn';
import { test } from './test';

async function openInvoices(page: Page, email: string) {
  await signIn(page, email);
  await page.getByRole('tab', { name: /^Orders/ }).click();
  await page.getByRole('tab', { name: 'Invoices' }).click();
}

/**
 * Drops everything but the digits, so "$1,234.50" becomes 123450. This holds for amounts written
 * with two decimals. Whole cents add up exactly, while fractions of dollars could be off by a
 * rounding error.
 */
const toCents = (money: string) => Number(money.replace(/\D/g, ''));

test("the lines of a charge add up to its amount, also with a comma in a dish's name", async ({ page }) => {
  await openInvoices(page, 'maya@fernhill.example');
  const charge = button(page, /03\/03\/26/);
  const amount = toCents(await charge.getByText(/^\$/).innerText());
  await expect(button(page, /Office Invoices/)).toBeHidden();
  await expectAccessible(page);

  await charge.click();
  const invoice = page.getByRole('dialog', { name: 'Invoice Details' });
  await expect(invoice.getByText('(Lunch) Pork & Chive Gyoza, Seared, 2')).toBeVisible();
  const lines = (await invoice.getByText(/^\$/).allInnerTexts()).map(toCents);
  // The count comes first: a comma in a dish's name must not split a line in two, and `reduce`
  // without a start value would throw on an empty list.
  expect(lines).toHaveLength(2);
  expect(lines.reduce((sum, cents) => sum + cents)).toBe(amount);
  await expectAccessible(page);
});

test("an administrator finds who ordered for an office's meal, and goes on to that meal", async ({
  page,
}) => {
  await openInvoices(page, 'omar@fernhill.example');
  await button(page, /Office Invoices/).click();
  await button(page, 'Select Location').click();
  await button(page, 'Harbor Street 410').click();
  await expect(page.getByText('SUBSIDY', { exact: true })).toBeVisible();
  await expectAccessible(page);

  // In UTC, this dinner is on the next day.
  await button(page, /^03\/10 Dinner Basil & Barrel/).click();
  const meal = page.getByRole('dialog', { name: 'Orders Details' });
  await expect(meal.getByText('Omar Haddad')).toBeVisible();
  await expectAccessible(page);

  // Listening starts before the click that sends the request. The pattern also makes sure that the
  // meal type is asked for.
  const asked = page.waitForRequest(/meal_service_details.*meal_type=Dinner/);
  await button(page, 'View Order').click();
  // Reading the query through `searchParams` decodes it, so the time can be compared as plain
  // text. The date must be the day at the office, March 10, and not the 11th that UTC would give.
  const query = Object.fromEntries(new URL((await asked).url()).searchParams);
  expect(query).toMatchObject({ date: '2026-03-10', location_id: '412', meal_time: '18:30:00' });
  await expect(meal).toBeHidden();
});
