/**
 * The steps from the start of the app to a screen. Each road returns the part of the page that contains the controls.
 */

import type { Locator, Page } from '@playwright/test';

import type { ProductMix } from '../../src/dashboard/account/guide/guideTabs';

export type Road = (page: Page, mix: ProductMix) => Promise<Locator>;

/** For each product mix, a regular user and the lunch at their first office. */
export const PEOPLE: Record<ProductMix, { email: string; lunch: string }> = {
  refectra: { email: 'rosa@copperfield.example', lunch: 'locationId=449&time=12:30:00' },
  pantrio: { email: 'theo@fernhill.example', lunch: 'locationId=418&time=12:30:00' },
  combira: { email: 'maya@fernhill.example', lunch: 'locationId=412&time=12:00:00' },
};

const tap = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole('button', { name }).first().tap();

/** Opens the calendar and taps these buttons. */
export const calendar =
  (...buttons: (string | RegExp)[]): Road =>
  async (page) => {
    await page.goto('/');
    await page.getByRole('button', { name: 'View Full Menu' }).first().waitFor();
    for (const name of buttons) await tap(page, name);
    return page.locator('body');
  };

/** Like `calendar`, but returns the drawer that the last of these buttons opens. */
export const drawer =
  (...buttons: (string | RegExp)[]): Road =>
  async (page, mix) => {
    await calendar(...buttons)(page, mix);
    return page.getByRole('dialog').last();
  };

export const lunchOn =
  (date: string): Road =>
  async (page, mix) => {
    await page.goto(`/v3-dashboard/meal-details?date=${date}&mealType=Lunch&${PEOPLE[mix].lunch}`);
    return page.getByTestId('meal-details');
  };

export const schedule: Road = async (page, mix) => {
  await calendar(/^View menus by/, 'Edit schedule')(page, mix);
  await page.getByRole('dialog').waitFor({ state: 'hidden' });
  return page.locator('body');
};

/** Adds Friday to the schedule, so that there is something to save. */
export const endOfSchedule: Road = async (page, mix) => {
  const screen = await schedule(page, mix);
  await tap(page, 'F, Friday');
  await page
    .getByRole('button', { name: /^Hours on Friday/ })
    .evaluate((button) => button.scrollIntoView({ block: 'center' }));
  return screen;
};

/** The drawer that asks about the last meal, after a first answer. */
export const mealReview: Road = async (page) => {
  await page.addInitScript("localStorage.removeItem('quickRateModalLastSeen')");
  await page.goto('/');
  const review = page.getByRole('dialog').last();
  // A mouse click, because the touch guard drops taps while the drawer slides in.
  await review.getByRole('button', { name: 'Happy face' }).first().click();
  return review;
};
