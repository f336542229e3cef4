import { calendarPage } from '@/dashboard/common/dishPage';
import { fetchRatingsForMeals } from '@/dashboard/data/quick_rate/ratingsLoading';
import { GET_RATINGS, startCalendar } from '@/dashboard/data/testing/calendar';
import { endQuickRate } from '@/dashboard/ratings/quick_rate/quickRateHandOver';
import { makeMenu, POST_FACE } from '@/dashboard/ratings/testing/quickRate';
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
