import type { Page } from '@playwright/test';

const DRAG_STEPS = 12;

/** Goes from the profile builder's first step to the swipe deck, without changing any answers. */
export async function skipToDeck(page: Page): Promise<void> {
  const heading = page.getByRole('heading', { name: /^\d[ab]?\. / });
  for (let text = await heading.innerText(); !text.startsWith('4.'); text = await heading.innerText()) {
    await page.getByRole('button', { name: 'Next', exact: true }).click();
    await heading.filter({ hasNotText: text }).waitFor();
  }
  // A new step ignores the first touches. A trial click waits until that is over.
  await page.getByRole('button', { name: /^Like / }).click({ trial: true });
}

/** Waits until the top card stops moving, because the deck takes no touch before that. */
export async function restingCard(page: Page): Promise<void> {
  await page.waitForFunction(() => {
    const thumb = document.querySelector('[aria-label^="Like "]:not([aria-disabled="true"])');
    const card = thumb?.closest('[style*="translateX"]');
    return card && getComputedStyle(card).transform === 'matrix(1, 0, 0, 1, 0, 0)';
  });
}

/** Taps a thumb of the top card, and waits until the next one has taken its place. */
export async function rateCard(page: Page, thumb: 'Dislike' | 'Like'): Promise<void> {
  await restingCard(page);
  const button = page.getByRole('button', { name: new RegExp(`^${thumb} `) });
  const name = (await button.getAttribute('aria-label')) ?? '';
  await button.click();
  await page.getByRole('button', { exact: true, name }).waitFor({ state: 'hidden' });
}

/** Drags a finger sideways over the top card, and lifts it. */
export async function dragCard(page: Page, distance: number): Promise<void> {
  await restingCard(page);
  const session = await page.context().newCDPSession(page);
  const at = (step: number) => [{ x: 190 + (distance * step) / DRAG_STEPS, y: 280 }];
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(0) });
  for (let step = 1; step <= DRAG_STEPS; step += 1) {
    await session.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(step) });
  }
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}
