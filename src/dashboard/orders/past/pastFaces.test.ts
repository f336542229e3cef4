import { calendarPage } from '@/dashboard/common/dishPage';
import { fetchRatingsForMeals } from '@/dashboard/data/quick_rate/ratingsLoading';
import { GET_RATINGS, startCalendar } from '@/dashboard/data/testing/calendar';
import { endQuickRate } from '@/dashboard/ratings/quick_rate/quickRateHandOver';
import { makeMenu, patchFace, POST_FACE } from '@/dashboard/ratings/testing/quickRate';
import { openQuickRateModalOn, ratePastMeal } from './pastFaces';

test('a past meal’s face reaches the calendar’s day, and so does its change in the drawer', async () => {
  const { answers, calendar, load, store } = startCalendar({
    answers: { [GET_RATINGS]: [makeMenu(7)], [POST_FACE]: { id: 60, is_positive: true, meal: 7 } },
  });
  await load();
  await store.dispatch(ratePastMeal(7, 'happy'));
  expect(calendar().mealRatings.data).toMatchObject([{ id: 60, isPositive: true }]);

  answers[GET_RATINGS] = [makeMenu(7, { id: 60, isPositive: false })];
  store.dispatch(openQuickRateModalOn(makeMenu(7)));
  await store.dispatch(fetchRatingsForMeals({ mealIds: [7] }));
  store.dispatch(endQuickRate({ isReminderDue: false, page: calendarPage }));
  expect(calendar().mealRatings.data).toMatchObject([{ id: 60, isPositive: false }]);
});

test('a second quick face changes the rating, even if the list has moved on to another month', async () => {
  const face = { id: 60, is_positive: true, meal: 7 };
  const { sent, store } = startCalendar({ answers: { [POST_FACE]: face, [patchFace(60)]: face } });
  const saving = store.dispatch(ratePastMeal(7, 'happy'));
  await store.dispatch(ratePastMeal(7, 'sad'));
  await saving;
  expect(sent.map(({ request }) => request)).toEqual([POST_FACE, patchFace(60)]);
});
