/*
 * Runs a store through loading, refreshing and ordering for one meal service and checks the state
 * that results. Each test opens the page with startMealDetails, whose argument sets answers by
 * request key. Later steps change page.answers, and the next request with that key gets the new
 * answer. heldAnswer supplies an answer that arrives only once send is called, so a test can put
 * other actions between a request and its answer. The outcome is then read from page.details() and
 * from the app errors.
 */
import { selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import { makeOrder } from '@/dashboard/state/testing/dishes';
import { wireProfile } from '@/dashboard/state/testing/makers';
import { heldAnswer, refusal } from '@/dashboard/state/testing/server';
import { fetchUserData } from '@/dashboard/state/user/userSlice';
import { answersToArrive, GET_ORDERS, GET_PROFILE, POST_ORDER } from '../testing/calendar';
import { GET_SERVICE, GET_SERVICE_TOTAL, LUNCH, startMealDetails, twoMenus } from '../testing/mealDetails';
import { wireDish, wireLocationEntry, wireMeal, wireService } from '../testing/wire';
import {
  loadMealDetails,
  loadTeamRatingsAndComments,
  refreshMealDetailsMealServiceDetails,
} from './mealDetailsLoading';
import { loadOrderTotalBreakdown, placeOrder } from './mealDetailsOrdering';
import { onMealDetailsItemOrderComplete, setActiveProductType, updateOrderLocally } from './mealDetailsSlice';

// Jest replaces the module for all tests here, so the refusals they provoke don't run the real
// reporting code.
jest.mock('@/platform/errorReporting');

/**
 * Keeps the date and location of LUNCH, so the two services differ only in meal type and time.
 * Code that compared less than the whole route would mix them up.
 */
const DINNER = { ...LUNCH, mealType: 'Dinner', time: '18:00:00' };
/**
 * The keys hold the encoded query, in which "12%3A00" stands for 12:00. A replace that finds
 * nothing returns the string unchanged, so if the key's format changes, DINNER would silently
 * share the answers of LUNCH.
 */
const GET_DINNER = GET_SERVICE.replace('12%3A00', '18%3A00').replace('Lunch', 'Dinner');
const GET_DINNER_TOTAL = GET_SERVICE_TOTAL.replace('12%3A00', '18%3A00').replace('Lunch', 'Dinner');

type Page = Awaited<ReturnType<typeof startMealDetails>>;

/**
 * Takes the two steps of an order: the line is first added to userOrders locally, then sent. The
 * thunk's promise is returned without waiting, so a test can either await the save or act while it
 * is pending.
 */
function order({ details, store }: Page, itemOrder = makeOrder(1, { id: undefined })) {
  const item = { id: itemOrder.item, mealId: itemOrder.meal };
  store.dispatch(updateOrderLocally({ item, orders: [...details().userOrders, itemOrder] }));
  const mealService = details().mealsServiceDetails;
  // Narrows the nullable service for placeOrder, and stops a test whose page never loaded with a
  // clear message.
  if (!mealService) throw new Error('The page is loaded.');
  return store.dispatch(placeOrder({ itemOrder, mealService, orderQuantityAction: 'increased' }));
}

test('the page opens on the menus from which the user has ordered', async () => {
  const meals = [wireMeal(), wireMeal({ id: 8, product_type: 'refectra' })];
  const page = await startMealDetails({
    [GET_SERVICE]: [wireLocationEntry(wireService({ meals }))],
    [GET_ORDERS]: [makeOrder(1)],
  });
  // Both lists of orders start out as the loaded lines. Later, userOrders takes the local changes,
  // while originalUserOrders keeps to what has been saved.
  expect(page.details()).toMatchObject({
    activeProductType: 'pantrio',
    isLoading: false,
    mealRatings: { data: [{ meal: 7 }, { meal: 8 }], isLoading: false },
    mealsServiceDetails: { mealIds: [7, 8], userSubsidyInformation: { remainingOrderableAmount: 3000 } },
    originalUserOrders: [{ id: 90 }],
    userOrders: [{ id: 90 }],
  });
});

// Each row holds a title, the route, the answers to change, the expected number of redirects and
// the expected errors. The first two rows send the user back with a notice. The last two don't
// redirect and raise a blocking error instead.
test.each([
  ['an unknown location', { ...LUNCH, locationId: 99 }, {}, 1, [{ notice: expect.stringMatching(/office/) }]],
  [
    'no such service',
    LUNCH,
    { [GET_SERVICE]: [], [GET_SERVICE_TOTAL]: refusal(404) },
    1,
    [{ notice: expect.stringMatching(/moved or cancelled/) }],
  ],
  [
    'a service without meals',
    LUNCH,
    { [GET_SERVICE]: [wireLocationEntry(wireService({ meals: [] }))] },
    0,
    [{ isBlocker: true, message: 'Failed to format meal service', showDefaultMessage: true }],
  ],
  ['a refusal', LUNCH, { [GET_ORDERS]: refusal(500) }, 0, [{ isBlocker: true, showDefaultMessage: true }]],
])('%s leads back or shows an error', async (_, route, answers, timesBack, errors) => {
  // The page is first loaded successfully, so the null service expected below proves that a failed
  // load clears the earlier one.
  const page = await startMealDetails();
  Object.assign(page.answers, answers);
  const redirectToCalendar = jest.fn();
  await page.store.dispatch(loadMealDetails({ ...route, redirectToCalendar }));
  expect(redirectToCalendar).toHaveBeenCalledTimes(timesBack);
  // After a failed load isLoading is null, not the false of a loaded page.
  expect(page.details()).toMatchObject({ isLoading: null, mealsServiceDetails: null });
  // Matching an array also compares its length, so a second error would fail the test.
  expect(selectAppErrors(page.store.getState())).toMatchObject(errors);
});

// Each of these answers would do visible harm if it were applied: the first would replace the
// menus, the second would redirect, and the third would raise an error.
test.each([
  ['its menus', [wireLocationEntry(wireService({ meal_type: 'Dinner' }))]],
  ['nothing', []],
  ['a refusal', refusal(500)],
])('%s for a meal service that the user has left changes nothing', async (_, lateAnswer) => {
  const { answer, send } = heldAnswer();
  const page = await startMealDetails({ [GET_DINNER]: answer, [GET_DINNER_TOTAL]: {} });
  const redirectToCalendar = jest.fn();
  // Not awaited, because its service answer is held. The load of LUNCH that follows makes this one
  // outdated.
  const left = page.store.dispatch(loadMealDetails({ ...DINNER, redirectToCalendar }));
  await page.store.dispatch(loadMealDetails(LUNCH));
  // Lets requests that outlive the load finish first. Otherwise their answers could change the
  // state after the snapshot and fail the comparison for another reason.
  await answersToArrive();
  const before = page.details();
  send(lateAnswer);
  await left;
  // Compares the reference, so even writing equal values into a new state object would fail.
  expect(page.details()).toBe(before);
  expect(redirectToCalendar).not.toHaveBeenCalled();
  expect(selectAppErrors(page.store.getState())).toEqual([]);
});

test('an order that is saved while the page loads again shows there', async () => {
  const { answer, send } = heldAnswer();
  const page = await startMealDetails({ [POST_ORDER]: answer });
  const saving = order(page);
  const lines = heldAnswer();
  const answers = [lines.answer, [makeOrder(1)]];
  // An answer may be a function, which runs for each request. The first read of the orders gets
  // the held answer, the second the list with the saved line.
  page.answers[GET_ORDERS] = () => answers.shift();
  const loading = page.store.dispatch(loadMealDetails(LUNCH));
  send(makeOrder(1));
  await saving;
  lines.send([]);
  await loading;
  expect(page.details().originalUserOrders).toMatchObject([{ id: 90 }]);
  expect(page.details().orderToast).toEqual({});
});

describe('a refresh', () => {
  const refresh = (page: Page, route = LUNCH) =>
    page.store.dispatch(refreshMealDetailsMealServiceDetails({ ...route, donNotUpdateUserRating: true }));

  test('shows the new scores and leaves the orders as they are by then', async () => {
    const { answer, send } = heldAnswer();
    const page = await startMealDetails({ [GET_ORDERS]: [makeOrder(1)], [GET_SERVICE]: twoMenus() });
    page.answers[GET_SERVICE] = answer;
    const refreshing = refresh(page);
    // The saved line has quantity 1, and the user raises it to 3 while the refresh is under way.
    // The refresh must keep the 3 and only move originalQuantity from 0 to the saved 1.
    const unsaved = makeOrder(3, { originalQuantity: 0 });
    page.store.dispatch(updateOrderLocally({ item: { id: 812, mealId: 7 }, orders: [unsaved] }));
    send([wireLocationEntry(wireService({ meal_service_savorix: 88, meals: [wireMeal()] }))]);
    await refreshing;
    const { mealsServiceDetails, userOrders } = page.details();
    expect(mealsServiceDetails?.mealServiceSavorix).toBe(88);
    expect(mealsServiceDetails?.items.pantrio?.[0]?.isOrderedWhenFetched).toBe(true);
    // The reloaded last-minute stock already includes the saved box.
    expect(userOrders).toEqual([{ ...unsaved, originalQuantity: 1 }]);
  });

  test.each([
    ['leaves the page on the chosen product', ['pantrio', 'refectra'], 'refectra'],
    ['turns it to what is left when that is cancelled', ['pantrio'], 'pantrio'],
  ])('%s', async (_, products, shown) => {
    // Ids follow the position: "pantrio" gets meal 7 and "refectra" meal 8. With only "pantrio"
    // served, meal 8 is gone, and the chosen product has no menu left.
    const menusOf = (served: string[]) => {
      const meals = served.map((product_type, index) => wireMeal({ id: 7 + index, product_type }));
      return [wireLocationEntry(wireService({ meals }))];
    };
    const page = await startMealDetails({ [GET_SERVICE]: menusOf(['pantrio', 'refectra']) });
    page.store.dispatch(setActiveProductType('refectra'));
    page.answers[GET_SERVICE] = menusOf(products);
    await refresh(page);
    expect(page.details().activeProductType).toBe(shown);
  });

  test('keeps a dish that has sold out in a list of available ones', async () => {
    const page = await startMealDetails();
    // The profile is fetched again so that the filter is on before the refresh. The first load has
    // already recorded the dish as available.
    page.answers[GET_PROFILE] = wireProfile({ dash_filter_available_items_only: true });
    await page.store.dispatch(fetchUserData());
    const items = [wireDish({ item_availability: 'sold_out' })];
    page.answers[GET_SERVICE] = [wireLocationEntry(wireService({ meals: [wireMeal({ items })] }))];
    await refresh(page);
    // The refresh updates itemAvailability but carries over isAvailableWhenFetched from the first
    // load. A list filtered by the latter therefore doesn't drop the dish while the user is
    // looking at it.
    expect(page.details().mealsServiceDetails?.items.pantrio).toMatchObject([
      { isAvailableWhenFetched: true, itemAvailability: 'sold_out' },
    ]);
  });

  // Each row names the route to refresh, the request to change and its answer. The last row gets a
  // valid answer, which is dropped because the page shows LUNCH. Unlike a failed load, a failed
  // refresh raises no error, since the page still has its menus.
  test.each([
    ['answers no service', LUNCH, GET_SERVICE, []],
    ['is refused', LUNCH, GET_SERVICE, refusal(500)],
    [
      'was meant for another service',
      DINNER,
      GET_DINNER,
      [wireLocationEntry(wireService({ meal_type: 'Dinner' }))],
    ],
  ])('that %s changes nothing', async (_, route, request, answer) => {
    const page = await startMealDetails();
    const { mealsServiceDetails } = page.details();
    page.answers[request] = answer;
    await refresh(page, route);
    expect(page.details().mealsServiceDetails).toBe(mealsServiceDetails);
    expect(selectAppErrors(page.store.getState())).toEqual([]);
  });
});

test('an order is confirmed, shown in the toast and paid from the subsidy', async () => {
  const page = await startMealDetails({ [POST_ORDER]: makeOrder(1) });
  const { meta } = await order(page);
  // Changed only after the order, so the page has opened with 3000 left. With 1200 spent on this
  // service, 3000 - 1200 = 1800 remain.
  page.answers[GET_SERVICE_TOTAL] = { remaining_orderable_amount: 1800, total_this_service: 1200 };
  await page.store.dispatch(loadOrderTotalBreakdown());
  // The completion names the order by its request id, which is how the state tells it from a later
  // one.
  page.store.dispatch(onMealDetailsItemOrderComplete(meta.requestId));
  const { mealsServiceDetails: mealService, userOrders } = page.details();
  expect(mealService?.userSubsidyInformation.remainingOrderableAmount).toBe(1800);
  // originalQuantity remains 0 because the service was loaded before this box was ordered. Compare
  // the refresh above, which sets it to the saved quantity.
  expect(userOrders).toEqual([{ ...makeOrder(1), oldQuantity: 0, originalQuantity: 0 }]);
  expect(page.details()).toMatchObject({
    isPlacingOrderLoading: null,
    orderingItem: null,
    orderToast: { action: 'increased', mealService, oldQuantity: 0, quantity: 1 },
    originalUserOrders: userOrders,
  });
});

// The first order is saved, but its completion is dispatched only when a second order for the same
// dish is pending. The dish id 812 is equal for both, so only the request id can show that the
// mark belongs to the second.
test('the end of one order leaves the mark of the next one, which is still being saved', async () => {
  const { answer, send } = heldAnswer();
  const page = await startMealDetails({ [POST_ORDER]: makeOrder(1) });
  const { meta } = await order(page);
  await page.store.dispatch(loadMealDetails(LUNCH));
  page.answers[POST_ORDER] = answer;
  const saving = order(page);
  page.store.dispatch(onMealDetailsItemOrderComplete(meta.requestId));
  expect(page.details()).toMatchObject({ isPlacingOrderLoading: 812, orderingItem: { id: 812 } });
  send(makeOrder(1));
  page.store.dispatch(onMealDetailsItemOrderComplete((await saving).meta.requestId));
  expect(page.details()).toMatchObject({ isPlacingOrderLoading: null, orderingItem: null });
});

// The test dispatches no completion here, so the refusal itself has to clear the mark. The toast
// and the saved lines must keep their references, and the backend's message reaches the user as a
// blocking error.
test('a refused order leaves the saved lines alone', async () => {
  const page = await startMealDetails({ [POST_ORDER]: refusal(400, { message: 'No card' }) });
  const { orderToast, originalUserOrders } = page.details();
  await order(page);
  expect(page.details().isPlacingOrderLoading).toBeNull();
  expect(page.details().orderToast).toBe(orderToast);
  expect(page.details().originalUserOrders).toBe(originalUserOrders);
  expect(selectAppErrors(page.store.getState())).toMatchObject([{ isBlocker: true, message: 'No card' }]);
});

test('a late total of a meal service that the user has left does not change the next one', async () => {
  const { answer, send } = heldAnswer();
  const page = await startMealDetails();
  // Set after the page has opened, so only the separate reload of the total waits. It is still
  // pending when the user moves on to DINNER.
  page.answers[GET_SERVICE_TOTAL] = answer;
  const reload = page.store.dispatch(loadOrderTotalBreakdown());
  page.answers[GET_DINNER] = [wireLocationEntry(wireService({ meal_type: 'Dinner' }))];
  page.answers[GET_DINNER_TOTAL] = { remaining_orderable_amount: 2000 };
  await page.store.dispatch(loadMealDetails(DINNER));
  send({ remaining_orderable_amount: 1 });
  await reload;
  // The late 1 must not replace the 2000 of DINNER, and the dropped answer must not leave the
  // loading flag set.
  expect(page.details()).toMatchObject({
    isOrderTotalLoading: false,
    mealsServiceDetails: { subsidyAvailable: { remainingOrderableAmount: 2000 } },
  });
});

test("colleagues' ratings stay when a reload fails", async () => {
  // The key lists the ids of both menus on the page in their order, so it must change along with
  // the default meals.
  const url = 'GET /api/v5/dashboard/ratings/get_team_comments_and_ratings?meal_ids=7,8';
  const page = await startMealDetails({ [url]: [{ username: 'Bo', updated_at: '2024-05-06T12:00:00Z' }] });
  await page.store.dispatch(loadTeamRatingsAndComments());
  page.answers[url] = refusal(500);
  await page.store.dispatch(loadTeamRatingsAndComments());
  expect(page.details().teamRatingsAndComments).toMatchObject({
    data: [{ username: 'Bo' }],
    error: expect.stringContaining('500'),
    isLoading: false,
  });
});
