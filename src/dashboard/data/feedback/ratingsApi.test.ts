import { refusal, serve } from '@/dashboard/state/testing/server';
import {
  deleteUserItemFeedback,
  getRatingsForMeals,
  getRatingsSummary,
  getRecentUnratedMealServices,
  getUserItemFeedbackForItem,
  patchMealExperienceFeedback,
  patchUserItemFeedback,
  postLikeMultipleUserItemFeedback,
  postMealExperienceFeedback,
  postUneatenMeal,
  postUserItemFeedback,
  removeUneatenMeal,
} from './ratingsApi';

const cookies = { sso_session: 'key' };
const nameOf = (request: string) => request.replace(' ', ' /api/v5/dashboard/');

test.each<[string, () => Promise<unknown>, unknown?]>([
  [
    'GET ratings/recent_unrated_meal_services?use_user_schedule=false',
    () => getRecentUnratedMealServices({ cookies }),
  ],
  ['GET ratings/get_ratings_for_meals?meal_ids=7,8', () => getRatingsForMeals({ cookies, mealIds: [7, 8] })],
  ['GET ratings/get_rating_summary?meal_ids=', () => getRatingsSummary({ cookies })],
  [
    'POST meal_experience_feedback',
    () => postMealExperienceFeedback({ cookies, payload: { isPositive: null, meal: 7, reasons: undefined } }),
    { is_positive: null, meal: 7 },
  ],
  [
    'PATCH meal_experience_feedback/60',
    () => patchMealExperienceFeedback({ cookies, mealExperienceId: 60, payload: { comment: '' } }),
    { comment: '' },
  ],
  [
    'POST user_item_feedback',
    () =>
      postUserItemFeedback({
        cookies,
        mealId: 7,
        menuItem: 812,
        payload: { id: null, menuItem: 812, userFeedbackComment: '' },
      }),
    { id: null, menu_item: 812, user_feedback_comment: '' },
  ],
  [
    'PATCH user_item_feedback/30',
    () => patchUserItemFeedback({ cookies, id: 30, payload: { userFeedbackComment: '' } }),
    { user_feedback_comment: null },
  ],
  [
    'GET user_item_feedback?meal=7&menu_item=812',
    () => getUserItemFeedbackForItem({ cookies, mealId: 7, menuItem: 812 }),
  ],
  ['DELETE user_item_feedback/30', () => deleteUserItemFeedback({ cookies, id: 30 })],
  [
    'POST user_item_feedback/like_multiple_items',
    () => postLikeMultipleUserItemFeedback({ cookies, payload: [{ meal: 7, menuItem: 812 }] }),
    [{ meal: 7, menu_item: 812 }],
  ],
  ['POST uneaten_meals', () => postUneatenMeal({ cookies, payload: { meal: 7 } }), { meal: 7 }],
  ['DELETE uneaten_meals/5', () => removeUneatenMeal({ cookies, uneatenMealId: 5 })],
])('%s', async (request, ask, ...[body]) => {
  const named = nameOf(request);
  const sent = serve({ [named]: [] });
  await ask();
  expect(sent).toEqual([{ request: named, body, token: 'Token key' }]);
  serve({ [named]: refusal(500) });
  await expect(ask()).rejects.toMatchObject({
    name: expect.stringContaining('api call failed'),
    stack: '500',
  });
});

test('meals that wait for a rating are described by their keys', async () => {
  const service = { meal_ids: [7], product_type: 'pantrio', time: '2024-05-06T19:00:00Z', timezone: 'UTC' };
  serve({
    [nameOf('GET ratings/recent_unrated_meal_services?use_user_schedule=true')]: {
      'Happy Hour_2024-05-06_1_12': service,
      'Lunch_2024-05-03_1_34': service,
    },
  });
  expect(await getRecentUnratedMealServices({ cookies, useUserSchedule: true })).toMatchObject([
    {
      date: '2024-05-06',
      id: 'Happy Hour_2024-05-06_1_12',
      index: 0,
      locationId: 12,
      mealIds: [7],
      mealType: 'Happy Hour',
      productType: 'pantrio',
    },
    { index: 1, locationId: 34, mealType: 'Lunch' },
  ]);
});

test('the dishes of a rating come with the most ordered first', async () => {
  const items = [{ menu_item: 1, order_count: 0 }, { menu_item: 2, order_count: 2 }, { menu_item: 3 }];
  serve({
    [nameOf('GET ratings/get_ratings_for_meals?meal_ids=7,8')]: [{ meal: 7, items }, { meal: 8 }],
  });
  const [first, second] = await getRatingsForMeals({ cookies, mealIds: [7, 8] });
  expect(first?.items.map(({ menuItem }) => menuItem)).toEqual([2, 1, 3]);
  expect(second?.items).toEqual([]);
});
