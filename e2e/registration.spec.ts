/*
 * Walks through the ways in which a newcomer gets an account: by a mailed invitation with a
 * password, through the company's own sign-in page, and with Google plus a company code. The last
 * test covers an address that already has an account and a damaged link. The helpers find their
 * targets by the labels and names that a user meets, and share no state but the page. Where a
 * click causes a response or a popup, they start to wait for it before the click, because an event
 * that comes earlier would be missed.
 */
import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { rateCard, skipToDeck } from './deck';
import { test } from './test';

/**
 * The invitation form and the step after the Google sign-in both use this label, so one text finds
 * both fields.
 */
const CODE = 'Company code (provided by your company admin)';

/**
 * Without the exact match, a short name such as "Next" would also find any button whose name
 * merely contains it.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
// Screens below the current one stay in the page, so their fields must be left out.
const field = (page: Page, name: string) => page.getByLabel(name, { exact: true }).filter({ visible: true });

// A closing dialog keeps the focus until it has gone, so nothing can be typed before.
const dialogIsGone = (page: Page) => expect(page.getByTestId('overlay-backdrop')).toHaveCount(0);

/**
 * Returns without waiting for an answer, because the callers expect different ones: a sent mail
 * for a new address, a notice for a known one.
 */
async function askForInvitation(page: Page, email: string, code: string): Promise<void> {
  await field(page, 'Company Email').fill(email);
  await field(page, CODE).fill(code);
  await button(page, 'Send the invite').click();
}

/** Asks for an invitation and follows the link of the mail. */
async function openInvitation(page: Page, email: string, code: string): Promise<void> {
  await page.goto('/invite');
  const answer = page.waitForResponse('**/invite_user_survey');
  await askForInvitation(page, email, code);
  // The answer to the request contains the link, so the test can follow it without a mailbox.
  const { data } = (await (await answer).json()) as { data: { link: string } };
  await expect(page.getByText('An email has been sent')).toBeVisible();
  await expectAccessible(page);
  await page.goto(data.link);
  // The click below would wait for this by itself. It is awaited here so that the accessibility
  // check sees the form in its ready state.
  await expect(button(page, 'Complete registration')).toBeEnabled();
  await expectAccessible(page);
  await button(page, 'Complete registration').click();
}

async function chooseOffice(page: Page, name: string): Promise<void> {
  await button(page, 'Office Location').click();
  await page.getByRole('menuitem', { name }).click();
  await dialogIsGone(page);
}

async function chooseAtGoogle(page: Page, name: string): Promise<void> {
  const chooser = page.waitForEvent('popup');
  await button(page, 'Sign in with Google').click();
  await (await chooser).getByText(name).click();
}

async function closeIntroduction(page: Page): Promise<void> {
  await page.getByRole('dialog', { name: 'Introduction' }).getByRole('button', { name: 'Close' }).click();
}

test('from the invitation to the taste profile', async ({ page }) => {
  await openInvitation(page, 'zoë.march@fernhill.example', 'FERN-2040');
  // The address has a letter outside ASCII, so this also shows that it gets through the request
  // and the link unchanged.
  await expect(page.getByText('zoë.march@fernhill.example')).toBeVisible();
  await field(page, 'Full Name').fill('Zoë March');
  await chooseOffice(page, 'Harbor Street 410');
  await field(page, 'Password').fill('curry&rice1');
  await field(page, 'Confirm Password').fill('curry&rice1');
  await expectAccessible(page);
  await button(page, 'Next').click();

  await skipToDeck(page);
  for (let likes = 0; likes < 3; likes += 1) await rateCard(page, 'Like');
  await button(page, 'Done').click();
  await page.getByRole('checkbox').first().click();
  await button(page, 'Done').click();
  await expect(page.getByText('top 5', { exact: true })).toBeVisible();
  // This check also passes while the text is not there yet, so the one before it must first prove
  // that the result is shown.
  await expect(page.getByText('Not enough data')).toBeHidden();
  await button(page, 'Go to your calendar').click();
  await closeIntroduction(page);
  await expect(page.getByRole('heading', { name: 'Meal Calendar' })).toBeVisible();
});

test('a company with its own sign-in page needs no password', async ({ page }) => {
  await openInvitation(page, 'lee@northlight.example', 'NORTH-7');
  await field(page, 'Full Name').fill('Lee Okada');
  await button(page, 'Office Location').click();
  await page.getByRole('menuitem').last().click();
  // The helper counts visible fields only, so zero means that the user sees no password field, not
  // that the page contains none.
  await expect(field(page, 'Password')).toHaveCount(0);
  await button(page, 'Next').click();
  await page.frameLocator('iframe').getByText('Lee Okada').click();
  await expect(page.getByRole('heading', { name: '2a.' })).toBeVisible();
});

test('with Google and a company code; the restricted view has no profile builder', async ({ page }) => {
  await page.goto('/invite');
  await chooseAtGoogle(page, 'Not Registered');
  await expect(page.getByText('Please provide your company code')).toBeVisible();
  await field(page, CODE).fill('MOSS-8');
  await expectAccessible(page);
  await button(page, 'Continue').click();
  await expect(page.getByText('This company code is not valid.')).toBeVisible();
  const refusal = page.getByRole('dialog', { name: 'Company code' });
  // Playwright clicks the middle of an element unless told otherwise. The position moves the click
  // close to the corner, away from the middle, where a dialog's box usually lies.
  await refusal.getByTestId('overlay-backdrop').click({ position: { x: 10, y: 10 } });
  await dialogIsGone(page);
  // The refused code has to stay, so that the user can correct it: "MOSS-8" lacks just the last
  // digit of the accepted "MOSS-88".
  await expect(field(page, CODE)).toHaveValue('MOSS-8');
  await field(page, CODE).fill('MOSS-88');
  await button(page, 'Continue').click();

  await expect(field(page, 'Full Name')).toHaveValue('Not Registered');
  await chooseOffice(page, 'Orchard Terrace');
  await button(page, 'Next').click();
  await closeIntroduction(page);
  await expect(page.getByRole('heading', { name: 'Meal Calendar' })).toBeVisible();
  // Only the names of the entries are compared, so a leftover entry fails the test whatever its
  // value is.
  expect(await page.evaluate(() => Object.keys(localStorage))).not.toContain('navigateToSurvey');
});

test('a known address is led to the forgotten password, a damaged link to the sign-in', async ({ page }) => {
  await page.goto('/invite');
  // The first test gets its invitation with the same code, so the different answer here comes from
  // the address.
  await askForInvitation(page, 'maya@fernhill.example', 'FERN-2040');
  await expect(page.getByText('An account already exists')).toBeVisible();
  await expectAccessible(page);
  await page.getByRole('link', { name: 'reset your password' }).click();
  await expect(button(page, 'Reset password')).toBeVisible();

  await page.goto('/catering_survey#/new?u=bWF5*YUBm&id=fernhill');
  await expect(page.getByText('Sign into Your Account')).toBeVisible();
});
