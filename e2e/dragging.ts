import { expect, type Locator } from '@playwright/test';

/** Holds the mouse on the middle of an element, moves it this far and lets go. */
export async function dragMouse(element: Locator, { x = 0, y = 0 }): Promise<void> {
  await element.hover();
  const { mouse } = element.page();
  const box = (await element.boundingBox())!;
  const from = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  await mouse.move(from.x, from.y);
  await mouse.down();
  await mouse.move(from.x + x, from.y + y, { steps: 4 });
  await mouse.up();
}

/** Pulls the element's page down. Only a page that is scrolled to its top refreshes. */
export async function pullToRefresh(element: Locator): Promise<void> {
  // An overlay that closes gives the focus back, and the browser scrolls there.
  await expect(element.page().getByTestId('overlay-backdrop')).toHaveCount(0);
  await element.evaluate((start) => {
    for (let parent = start.parentElement; parent; parent = parent.parentElement) parent.scrollTop = 0;
  });
  await dragMouse(element, { y: 200 });
}
