import { calendarPage } from '@/dashboard/common/dishPage';
import { fetchRatingsForCalendarPage } from '@/dashboard/data/calendar/calendarLoading';
import { DATE, GET_RATINGS } from '@/dashboard/data/testing/calendar';
import { makeDish } from '@/dashboard/state/testing/dishes';
import { serve } from '@/dashboard/state/testing/server';
import { makePages, makeService } from '../testing/pages';
import { selectHideReasons, selectQuickRateRequest, selectShouldOpenQuickRate } from './cardRatingRules';

const [UNRATED, WITH_FACE, NOT_TRIED, ALSO_UNRATED] = [7, 8, 9, 10];
const mealIds = [UNRATED, WITH_FACE, NOT_TRIED, ALSO_UNRATED];
const userItemFeedback = { id: 60, isPositive: false };
const dislikedIn = (mealId: number) => makeDish({ mealId, productType: 'refectra', userItemFeedback });

async function loadBuffets() {
  const stored: Record<number, object> = { [NOT_TRIED]: { uneaten_meal_id: 3 }, [WITH_FACE]: { id: 5 } };
  serve({ [GET_RATINGS]: mealIds.map((meal) => ({ id: null, is_pantrio: false, meal, ...stored[meal] })) });
  const store = makePages({
    service: { ...makeService({ mealIds }), items: { refectra: mealIds.map(dislikedIn) } },
  });
  await store.dispatch(fetchRatingsForCalendarPage({ date: DATE, mealIds: [7] }));
  return store.getState();
}

test.each([
  [UNRATED, { hidesReasons: false, leadsOn: true }],
  [WITH_FACE, { hidesReasons: false, leadsOn: false }],
  [NOT_TRIED, { hidesReasons: true, leadsOn: false }],
])("what a dislike in buffet %d asks for depends on that buffet's own rating", async (mealId, expected) => {
  const state = await loadBuffets();
  expect({
    hidesReasons: selectHideReasons(state, calendarPage, dislikedIn(mealId), false),
    leadsOn: selectShouldOpenQuickRate(state, calendarPage, dislikedIn(mealId)),
  }).toEqual(expected);
});

test("the modal opens on the dish's buffet, followed by those that are still unrated", async () => {
  expect(
    selectQuickRateRequest(await loadBuffets(), calendarPage, dislikedIn(ALSO_UNRATED), false),
  ).toMatchObject({
    mealService: { mealIds: [ALSO_UNRATED, UNRATED] },
    view: 'RF_CP_VIEW',
  });
});

test('no reasons are asked for a Pantrio dish that was not ordered', () => {
  expect(selectHideReasons(makePages().getState(), calendarPage, makeDish({ userItemFeedback }), false)).toBe(
    true,
  );
});
