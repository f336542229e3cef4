import { selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import { makeStore } from '@/dashboard/state/testing/store';
import {
  addItemFeedback,
  addMealExperienceFeedback,
  setUserVendorFavorite,
  updateMealExperienceFeedback,
} from './meal_details/mealDetailsFeedback';
import { loadMealDetails } from './meal_details/mealDetailsLoading';
import { loadOrderTotalBreakdown, placeOrder } from './meal_details/mealDetailsOrdering';
import { selectMealDetails } from './meal_details/mealDetailsSelectors';
import { fetchRatingsForMeals, fetchRecentUnratedMealServices } from './quick_rate/ratingsLoading';
import {
  addItemFeedback as rateItem,
  addMealExperienceFeedback as rateMeal,
} from './quick_rate/ratingsSaving';
import { closeQuickRateModal, selectRatings } from './quick_rate/ratingsSlice';
import { answersToArrive } from './testing/calendar';
import { disturb, EMAIL, send, signIn, runLocalBackend } from './testing/localBackend';

/** One meal service and its ratings over HTTP, against a separate local backend. */

// A refused session signs out, which would restart the application.
jest.mock('@/core/session/logout', () => ({ logout: jest.fn(async () => undefined) }));

runLocalBackend();
beforeEach(() => send('/dev/reset', { now: '2026-03-10T08:00:00-07:00' }));

async function start() {
  const store = makeStore();
  await signIn(store.dispatch);
  const details = () => selectMealDetails(store.getState());
  const load = async (date: string) => {
    await store.dispatch(loadMealDetails({ date, locationId: 412, mealType: 'Lunch', time: '12:00:00' }));
    while (details().mealRatings.isLoading) await answersToArrive();
    const { mealsServiceDetails: service } = details();
    if (!service) throw new Error(`No lunch on ${date}`);
    return service;
  };
  return { details, load, store };
}

test('what was ordered is there when the page loads again, and paid from the same subsidy', async () => {
  const { details, load, store } = await start();
  const mealService = await load('2026-03-10');
  const dish = (mealService.items.pantrio ?? [])[0]!;
  const itemOrder = { item: dish.id, meal: dish.mealId, names: ['Maya', 'Bo'], quantity: 2 };
  await store.dispatch(placeOrder({ itemOrder, mealService, orderQuantityAction: 'increased' }));
  await store.dispatch(loadOrderTotalBreakdown());
  const look = () => {
    const { mealsServiceDetails, orderTotal, originalUserOrders } = details();
    const { item, names, quantity } = originalUserOrders[0]!;
    return { item, names, orderTotal, quantity, subsidy: mealsServiceDetails?.userSubsidyInformation };
  };
  const ordered = look();
  const { remainingOrderableAmount = 0 } = mealService.userSubsidyInformation;
  expect(ordered).toMatchObject({
    quantity: 2,
    subsidy: { remainingOrderableAmount: (remainingOrderableAmount ?? 0) - 2 * dish.price.effective },
  });
  await load('2026-03-10');
  expect(look()).toEqual(ordered);
});

test('faces, thumbs and hearts are there when the page loads again; refused ones never were', async () => {
  const { details, load, store } = await start();
  const { meals } = await load('2026-03-09');
  const { id: meal, items, vendor } = meals[0]!;
  const menuItem = items.pantrio?.[0]?.id ?? 0;
  const payload = { id: null, isPositive: true, itemOrdered: true, menuItem, scheduledMeal: meal };
  await store.dispatch(addMealExperienceFeedback({ isPositive: null, meal, reasons: [10] }));
  await store.dispatch(addItemFeedback({ mealId: meal, menuItem, payload }));
  const { id: vendorId, vendorFavoriteId: heart } = vendor;
  await store.dispatch(setUserVendorFavorite({ vendorFavoriteId: heart, vendorId }));

  const look = () => {
    const { mealRatings, mealsServiceDetails: service } = details();
    const { id, isPositive, items: rated, reasons } = mealRatings.data[0]!;
    const { vendorFavoriteId } = service?.meals[0]!.vendor ?? {};
    const thumb = service?.items.pantrio?.[0]?.userItemFeedback?.id;
    return { id, isPositive, reasons, vendorFavoriteId, thumbs: [thumb, rated[0]?.id] };
  };
  const saved = look();
  expect(saved).toMatchObject({ id: expect.any(Number), isPositive: null, reasons: [10] });
  expect(saved.thumbs).toEqual([expect.any(Number), saved.thumbs[0]]);

  const change = { isPositive: true, meal, mealExperienceId: saved.id ?? 0 };
  await disturb({ path: '/meal_experience_feedback', delay: 200, html: '<h1>Oops</h1>', status: 500 });
  await store.dispatch(updateMealExperienceFeedback(change));
  expect(look()).toEqual(saved);
  await load('2026-03-09');
  expect(look()).toEqual(saved);
  await send('/dev/expire', { email: EMAIL });
  await store.dispatch(updateMealExperienceFeedback(change));
  expect(look()).toEqual(saved);
  expect(selectAppErrors(store.getState())).toEqual([]);
});

test('a meal service that is rated in the modal no longer waits for it', async () => {
  const { store } = await start();
  const ratings = () => selectRatings(store.getState());
  await store.dispatch(fetchRecentUnratedMealServices({}));
  const { id, mealIds } = ratings().quickRateModalState.mealService;
  await store.dispatch(fetchRatingsForMeals({ mealIds }));
  for (const { items, meal } of ratings().mealRatings.data) {
    await store.dispatch(rateMeal({ isPositive: true, meal }));
    for (const { menuItem } of items.filter(({ itemOrdered }) => itemOrdered)) {
      const payload = { isPositive: true, itemOrdered: true, menuItem, scheduledMeal: meal };
      await store.dispatch(rateItem({ mealId: meal, menuItem, payload }));
    }
  }
  store.dispatch(closeQuickRateModal());
  await store.dispatch(fetchRecentUnratedMealServices({}));
  expect(ratings().unratedMealServices.data.map((service) => service.id)).not.toContain(id);
});
