/*
 * Rates a delivered buffet from the single dish up to the whole meal, with a refused save at both
 * levels. Each refusal is set up right before the click that it should meet, and the user then
 * sends again without starting over. At the end, the test leaves the meal and returns, to see that
 * the ratings have been kept.
 */
import { expect } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { shownButton } from './legacyDrawer';
import { signIn } from './signIn';
import { test } from './test';

test('a delivered buffet is rated dish by dish and as a whole, with a refused save', async ({
  page,
  turn,
}) => {
  await signIn(page, 'remy@copperfield.example');
  await expect(page.getByRole('heading', { name: 'Tue, 3/10' })).toBeVisible();
  await expectAccessible(page);
  await shownButton(page, /Upcoming Meals/).click();
  await page.getByRole('menuitem', { name: 'March 2026' }).click();
  await shownButton(page, /Delivered/)
    .last()
    .click();

  // The thumb is refused first, and then sent again together with the comment.
  await turn('switches', { path: '/user_item_feedback', method: 'POST', status: 500 });
  await shownButton(page, /^Dislike /)
    .first()
    .click();
  const commentSheet = page.getByRole('dialog', { name: 'Want to tell us more?' });
  await commentSheet.getByRole('textbox').fill('Too salty');
  await commentSheet.getByRole('button', { name: 'Submit' }).click();
  // The sheet says thanks for two seconds, and then closes by itself.
  await expect(commentSheet).toBeHidden();
  await expect(page.getByText('Team Feedback')).toBeVisible();
  await expectAccessible(page);

  // The space that is left above the keyboard on a small phone.
  await page.setViewportSize({ width: 320, height: 330 });
  await shownButton(page, 'Sad').click();
  const form = page.getByRole('dialog', { name: 'How was your Orvane Experience for this meal?' });
  const submit = form.getByRole('button', { name: 'Submit' });
  // The whole button has to be visible in this small window, since a user with an open keyboard
  // couldn't send the form otherwise.
  await expect(submit).toBeInViewport({ ratio: 1 });
  await form.getByRole('checkbox', { name: 'Other (comment required)' }).click();
  // With "Other", the comment is required, so the form can't be sent until the text is there.
  await expect(submit).toBeDisabled();
  await form.getByPlaceholder('Add comment (Required)').fill('We ran out of plates');
  await turn('switches', { path: '/meal_experience_feedback', method: 'POST', status: 500 });
  await submit.click();
  await expect(form.getByText('Something went wrong try again later')).toBeVisible();
  await expectAccessible(page);
  // Sends the form a second time without filling it in again. The reason and the comment must
  // therefore outlast the refusal.
  await submit.click();
  await expect(form).toBeHidden();
  await expect(page.getByText('We ran out of plates')).toBeVisible();

  // Checks what the backend has saved.
  await shownButton(page, 'Previous meal').click();
  // The comment has to vanish on the other meal first. Otherwise, finding it after the return
  // could just mean that the page had never changed.
  await expect(page.getByText('We ran out of plates')).toBeHidden();
  await shownButton(page, 'Next meal').click();
  await expect(page.getByText('We ran out of plates')).toBeVisible();
  await expect(shownButton(page, 'Sad')).toHaveAttribute('aria-pressed', 'true');
  // The thumb was refused at first, so it is pressed here only if it was saved later, along with
  // the comment.
  await expect(shownButton(page, /^Dislike /).first()).toHaveAttribute('aria-pressed', 'true');
});
