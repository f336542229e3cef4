import { expect, type Page } from '@playwright/test';

import { expectAccessible } from './accessibility';
import { signIn } from './signIn';
import { test } from './test';

async function openDeliveredLunch(page: Page) {
  await signIn(page, 'maya@fernhill.example');
  await page.getByRole('tab', { name: 'Calendar' }).waitFor();
  await page.goto('/v3-dashboard/meal-details?date=2026-03-09&time=12:00:00&locationId=412&mealType=Lunch');
  return page.getByTestId('meal-details');
}

test('a first face opens the quick-rate drawer once its slow save has answered, and can be changed afterwards', async ({
  page,
}) => {
  const details = await openDeliveredLunch(page);
  const drawer = page.getByRole('dialog');
  const face = (name: string) => details.getByRole('button', { name }).last();
  await details
    .getByRole('toolbar', { name: 'Partners' })
    .getByRole('button', { name: /^Saffron/ })
    .click();
  await expect(details.getByRole('heading', { name: 'Saffron & Smoke' })).toBeInViewport();
  await expectAccessible(page);

  const methods: string[] = [];
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  await page.route('**/meal_experience_feedback{,/*}', async (route) => {
    methods.push(route.request().method());
    await released;
    await route.continue();
  });
  await face('Happy face').dblclick();
  await expect.poll(() => methods).toEqual(['POST']);
  await expect(face('Happy face')).toHaveAttribute('aria-pressed', 'true');
  await expect(drawer).toHaveCount(0);
  await expect(
    details.getByRole('button', { expanded: true, name: 'Dishes of Saffron & Smoke' }),
  ).toBeVisible();

  release();
  await expect(drawer.getByRole('button', { name: 'Happy face', pressed: true })).toHaveCount(1);
  await page.keyboard.press('Escape');
  await expect(drawer).toHaveCount(0);

  await face('Sad face').click();
  await drawer.getByRole('button', { name: 'Food temp' }).click();
  await expect.poll(() => methods).toEqual(['POST', 'PATCH', 'PATCH']);
  await expectAccessible(page);
});

test("the gauge leads to the colleagues' reviews, which narrow by kind, partner and name", async ({
  page,
}) => {
  const details = await openDeliveredLunch(page);
  await details.getByRole('button', { name: /Savorix/ }).click();
  const viewAll = details.getByRole('button', { name: 'View All Reviews' });
  await expect(viewAll).toBeInViewport();
  await viewAll.click();

  const drawer = page.getByRole('dialog');
  await drawer.getByRole('tab', { name: 'Menu Items' }).click();
  await drawer.getByRole('button', { name: 'Culinary Partner' }).click();
  await drawer.getByRole('checkbox', { name: 'Saffron & Smoke' }).click();
  await drawer.getByRole('button', { name: 'Done' }).click();
  const thumbs = drawer.getByRole('img', { name: /liked$/i });
  await expect(thumbs).toHaveCount(2);
  await drawer.getByLabel('Search by Employee').fill('kofi');
  await expect(thumbs).toHaveCount(1);
  await expectAccessible(page);
});
