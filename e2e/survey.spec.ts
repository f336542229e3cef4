/*
 * Exercises the profile builder from its first step to the result, along with its failures, slow
 * saves and early exits. The tests reach it in three ways: by the reminder after the sign-in, by
 * loading its address, and by a link opened inside the running app. Each Next leads to the
 * following step, so a test has to see or use something on the new step before it goes on. The
 * backend's switches delay or refuse answers, and are set before the step that they are meant to
 * affect.
 */
import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { rateCard } from './deck';
import { signIn } from './signIn';
import { test } from './test';

const PRIYA = 'priya@fernhill.example';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { exact: true, name });
const tag = (page: Page, name: string) => page.getByRole('checkbox', { exact: true, name });
const heading = (page: Page, name: string) => page.getByRole('heading', { name });

async function followReminder(page: Page) {
  await signIn(page, PRIYA);
  await button(page, 'Complete My Preference Profile').click();
}

test('Priya builds her profile, sees her tastes, and finds her answers again', async ({ page }) => {
  await followReminder(page);
  await expect(tag(page, 'None')).toBeChecked();
  await expectAccessible(page);
  await button(page, 'Next').click();
  await tag(page, 'Peanut').click();
  await button(page, 'Next').click();

  await button(page, 'Entree: one more').click();
  // The same amount is looked for at the end of the test, after the page has been loaded anew.
  await expect(page.getByText('12oz', { exact: true })).toBeVisible();
  await expectAccessible(page);
  await button(page, 'Next').click();

  await rateCard(page, 'Dislike');
  await button(page, 'Undo').click();
  // The only rating has been taken back, so there must be nothing left to finish with.
  await expect(button(page, 'Done')).toBeDisabled();
  for (let likes = 0; likes < 3; likes += 1) await rateCard(page, 'Like');
  // Three likes bring up the fourth card. If the undone dislike still counted, this would be the
  // fifth. The text is looked for in the focused element, so the focus must have moved on with the
  // cards.
  await expect(page.locator(':focus')).toContainText('4 of 10 meals');
  await expectAccessible(page);
  await button(page, 'Done').click();

  await page.getByRole('checkbox').first().click();
  await expectAccessible(page);
  await button(page, 'Done').click();
  await expect(page.getByText('top 5', { exact: true })).toBeVisible();
  await expect(page.getByText('Not enough data')).toBeHidden();
  await expectAccessible(page);
  await button(page, 'Go to your calendar').click();
  await expect(page.getByRole('tab', { name: 'Calendar' })).toBeVisible();

  // This loads the page afresh, so the answers found below come from what was stored and not from
  // the memory of the builder.
  await page.goto('/catering_survey');
  await button(page, 'Next').click();
  await expect(tag(page, 'Peanut')).toBeChecked();
  await button(page, 'Next').click();
  await expect(page.getByText('12oz', { exact: true })).toBeVisible();
});

test("if the tags can't be loaded, hers are not overwritten, and she can try again or leave", async ({
  page,
  turn,
}) => {
  await turn('switches', { path: '/dietary_restrictions', status: 500 });
  await followReminder(page);
  await expect(button(page, 'Refresh')).toBeVisible();
  // Going on without the loaded tags could save an empty choice over hers, so the step stays
  // closed until Refresh succeeds.
  await expect(button(page, 'Next')).toBeDisabled();
  await expectAccessible(page);
  await button(page, 'Refresh').click();
  await expect(tag(page, 'Halal')).toBeVisible();
  await expect(button(page, 'Next')).toBeEnabled();
  await expect(page.getByText('Something went wrong')).toBeHidden();

  await button(page, 'Go to calendar').click();
  await expectAccessible(page);
  await button(page, 'Yes - Exit').click();
  await expect(page.getByRole('tab', { name: 'Calendar' })).toBeVisible();
});

test('in spite of slow answers and quick taps, only one survey is created, with the last values', async ({
  page,
  turn,
}) => {
  // Every save is held back for a second, so the next steps are reached while earlier saves are
  // still waiting.
  await turn('switches', { delay: 1000, path: '/user_survey/', times: 'always' });
  const saves: string[] = [];
  page.on('request', (request) => {
    // Requests that only read have no body, so this keeps the saves alone.
    if (request.url().includes('/user_survey/') && request.postData()) saves.push(request.method());
  });
  await followReminder(page);
  // The second tap must not skip a step: the allergens have to appear next, not the portions.
  await button(page, 'Next').dblclick();
  await expect(heading(page, '2b. Any allergen restrictions?')).toBeVisible();
  await button(page, 'Next').click();
  await button(page, 'Entree: one more').click();
  await button(page, 'Next').click();
  await expect(heading(page, '4. Build Your Flavor Profile')).toBeVisible();
  await button(page, 'Back').click();
  await expect(page.getByText('12oz', { exact: true })).toBeVisible();
  // Next is used on three steps, which makes three saves. The first creates the survey and the
  // others must change that same one, so a second POST would mean a second survey. The list is
  // polled because delayed saves may be sent later than the last click.
  await expect.poll(() => saves).toEqual(['POST', 'PATCH', 'PATCH']);
});

test('the link opens the builder over the calendar, which then hides dishes with the new allergen', async ({
  page,
}) => {
  await signIn(page, 'dana@fernhill.example');
  const tofu = button(page, 'Order Teriyaki Tofu Rice Bowl');
  // The dish must be seen before the change, or its absence at the end would prove nothing.
  await expect(tofu).toBeVisible();
  // pushState changes the address without an event, so popstate is sent by hand. The app then
  // follows the link without a page load, and the calendar stays underneath.
  await page.evaluate(() => {
    history.pushState({}, '', '/catering_survey');
    dispatchEvent(new PopStateEvent('popstate'));
  });
  await button(page, 'Next').click();
  // Her allergy to tree nuts is below the first eight tags, so all tags are shown.
  await tag(page, 'Soy').click();
  await button(page, 'Next').click();
  await expect(button(page, 'Entree: one more')).toBeVisible();
  // She leaves at the portions, so the new allergen must count even though the builder was not
  // finished.
  await button(page, 'Go to calendar').click();
  await button(page, 'Yes - Exit').click();
  // Another dish is awaited first, because the tofu would also be hidden while the list is still
  // empty.
  await expect(button(page, /^Order Red Lentil Dal/)).toBeVisible();
  await expect(tofu).toBeHidden();
});

test('a company that asks the budget gets the sliders, with what was stored', async ({ page }) => {
  await signIn(page, 'tess@northlight.example');
  await expect(page.getByRole('tab', { name: 'Calendar' })).toBeVisible();
  await page.goto('/catering_survey');
  for (const step of ['2a.', '2b.', '3a.']) {
    // Without waiting for each heading, a click could hit the Next button of the step before.
    await expect(heading(page, step)).toBeVisible();
    await button(page, 'Next').click();
  }
  await expect(page.getByText('$15.5', { exact: true })).toBeVisible();
  await expectAccessible(page);
  // The tap lands two pixels from the slider's left edge, which moves its value towards the start
  // of the scale.
  await page.getByRole('slider', { name: 'normally' }).tap({ position: { x: 2, y: 20 } });
  await expect(button(page, 'Next')).toBeDisabled();
});
