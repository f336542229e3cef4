import type { Page, Route } from '@playwright/test';

export const CURRY = 'Coconut Chickpea Curry with Jasmine Rice';
const SAVED_ORDERS = /\/dashboard\/orders(\/\d+)?$/;

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });

/** Orders the curry. Harbor Street also has a buffet, so the app asks first whether the user gives that up. */
export async function orderCurry(page: Page) {
  await button(page, `Order ${CURRY}`).click();
  // Not by a click: on a busy machine, the question may still be moving, and the click would miss its button.
  await button(page, 'Confirm Order').press('Enter');
}

/** Holds the next request to this address until the test lets it go on. */
export async function holdNextRequest(page: Page, address: RegExp) {
  let arrive: (route: Route) => void;
  const arrival = new Promise<Route>((resolve) => (arrive = resolve));
  await page.route(address, (route) => arrive(route), { times: 1 });
  return { arrival };
}

export const holdNextOrder = (page: Page) => holdNextRequest(page, SAVED_ORDERS);
