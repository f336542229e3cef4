/*
 * Checks that a changed schedule reaches the calendar, and that a new primary office leaves hours
 * and absences alone. The first test edits in two stages: a drawer's Save takes over its values,
 * and the page's own Save then sends the whole to the backend. The second test only reads the
 * schedule, after the office has been chosen in the prompt that follows the sign-in.
 */
import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { button } from './ordering';
import { signIn } from './signIn';
import { test } from './test';

const field = (page: Page, name: string) => page.getByLabel(name, { exact: true });

async function openSchedule(page: Page) {
  await page.getByRole('tab', { name: 'Account' }).click();
  await button(page, /^My Schedule$/).click();
}

/**
 * The page has a Save button of its own, so this one is looked up inside the dialog. Waiting for
 * the dialog to close keeps the next step from acting too early.
 */
async function saveDrawer(page: Page) {
  await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('dialog')).toBeHidden();
}

test('Maya adds a Friday morning and an absence, is refused once, and her calendar follows', async ({
  page,
  turn,
}) => {
  // A locator searches anew at each use, so this one serves both before and after the change.
  const offSchedule = page.getByText('You are not scheduled to be in office on this day');
  await signIn(page, 'maya@fernhill.example');
  await button(page, /^Friday 03\/13/).click();
  await expect(offSchedule).toBeVisible();
  await expect(button(page, /^Friday 03\/13/)).toHaveAccessibleName(/not an office day/);

  await openSchedule(page);
  await button(page, 'F, Friday').click();
  await button(page, 'Hours on Friday').click();
  // Only the end is entered. The button later reads "12:00 AM - 02:00 PM", so a day without a
  // start begins at midnight.
  await field(page, 'Time Off').fill('14:00');
  await saveDrawer(page);
  await button(page, 'Select Out Of Office Days').click();
  await field(page, 'Start Date').fill('2026-03-11');
  await expectAccessible(page);
  await saveDrawer(page);

  // The refusal is limited to one request, so the second click on Save gets through.
  await turn('switches', { method: 'PUT', path: '/user_schedule', status: 503, times: 1 });
  await button(page, 'Save').click();
  await expect(page.getByText('Something went wrong')).toBeVisible();
  // A refused save must keep the edits, because the second attempt below enters nothing again.
  await expect(button(page, 'Hours on Friday: 12:00 AM - 02:00 PM')).toBeVisible();
  await expectAccessible(page);
  await button(page, 'Save').click();
  await button(page, 'Go to calendar').click();

  await expect(offSchedule).toBeHidden();
  await expect(page.getByRole('heading', { name: 'Lunch' })).toBeVisible();
  await expect(button(page, /^Friday 03\/13/)).not.toHaveAccessibleName(/not an office day/);
  await button(page, /^Wednesday 03\/11/).click();
  await expect(page.getByText('There is no food service on this day for your schedule')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Lunch' })).toBeHidden();
});

test('Hana, who left her primary office, chooses another and keeps her hours and absences', async ({
  page,
}) => {
  await signIn(page, 'hana@fernhill.example');
  await expect(page.getByText('Set Your Primary Location')).toBeVisible();
  await page.keyboard.press('Escape');
  await expectAccessible(page);
  await button(page, 'Primary location').click();
  await button(page, /^Harbor Street 410$/).click();
  await button(page, /^Select Location$/).click();
  await button(page, 'Done').click();

  await openSchedule(page);
  // The new office must also appear in the days of the schedule, not only as the primary location.
  await expect(button(page, 'Location on Tuesday: Harbor Street 410')).toBeVisible();
  await expect(button(page, 'Hours on Tuesday: 09:00 AM - 05:30 PM')).toBeVisible();
  await expect(button(page, 'Remove 03/23/2026 - 03/27/2026')).toBeVisible();
});
