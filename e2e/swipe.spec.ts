/*
 * Rates a deck of dishes by swipes, buttons and an undo, picks a plate, and compares the result
 * with what was chosen. Saving each rating takes a second, so the result is opened soon after
 * ratings that may still be on their way.
 */
import { expect } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { dragCard, restingCard, skipToDeck } from './deck';
import { button } from './ordering';
import { signIn } from './signIn';
import { test } from './test';

test('swipes, an undo and a chosen plate all count in the result, even if saving them is slow', async ({
  page,
  turn,
}) => {
  await turn('switches', { delay: 1000, path: '/cateringsurvey/user_item_feedback', times: 'always' });
  await signIn(page, 'priya@fernhill.example');
  await button(page, 'Complete My Preference Profile').click();
  await skipToDeck(page);

  // The Like button is named after the dish on top, so its name tells which card is next.
  const topCard = (name: string) => button(page, new RegExp(`^Like ${name}`));
  await dragCard(page, 150);
  await expect(topCard('Miso Mushroom Ramen')).toBeVisible();
  await dragCard(page, -150);
  await expect(topCard('Charred Halloumi Pita')).toBeVisible();
  await dragCard(page, 150);
  await expect(topCard('Roasted Corn')).toBeVisible();
  await button(page, 'Undo').click();
  await expect(topCard('Charred Halloumi Pita')).toBeVisible();
  await restingCard(page);
  // A double click rates only one dish.
  await button(page, /^Dislike /).dblclick();
  // If both clicks counted, this dish would have been rated too and would no longer be on top.
  await expect(topCard('Roasted Corn')).toBeVisible();
  await button(page, 'Done').click();

  const plate = page.getByRole('checkbox').first();
  await plate.click();
  await expect(plate).toBeChecked();
  // The text is read now, because it identifies the plate among the images of the result after
  // this screen is left.
  const tapped = await plate.innerText();
  await expectAccessible(page);
  await button(page, 'Done').click();

  await expect(page.getByRole('img', { name: /^Spicy: you \d, your location \d/ })).toBeVisible();
  await expect(page.getByRole('img', { name: tapped })).toBeVisible();
  await expect(page.getByRole('img', { name: /^Coconut Chickpea Curry/ })).toBeVisible();
  // The ramen was swiped by -150. The swipe of the halloumi by 150 was undone and replaced by a
  // dislike, so neither may count as a taste.
  await expect(page.getByRole('img', { name: /Ramen|Halloumi/ })).toBeHidden();
  await expectAccessible(page);
});
