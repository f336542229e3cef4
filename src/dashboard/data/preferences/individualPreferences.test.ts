import { NO_LOCATION } from '@/dashboard/state/constants/menuConstants';
import { heldAnswer, refusal } from '@/dashboard/state/testing/server';
import type { V3State } from '@/dashboard/state/v3State';
import {
  HARBOUR,
  inTurn,
  MILL,
  ofOffice,
  ofUser,
  openStatistics,
  recent,
  settle,
  SURVEYS,
  tagRequestsOf,
  USER_PARTNERS,
} from '../testing/statistics';
import {
  setSelectedLocation,
  setSelectedRecentType,
  setUpIndividualPreferencesPage as setUp,
} from './individualPreferencesOperations';
import * as figures from './individualPreferencesSelectors';
import { selectIndividualPreferences } from './individualPreferencesSlice';

const cardsThatAre = (status: string) => (state: V3State) =>
  Object.entries(figures)
    .flatMap(([name, select]) => (select(state)?.status === status ? [name] : []))
    .sort();

it('calls nothing empty before it has answered, and shows the user’s charts before the offices’', async () => {
  const taste = heldAnswer();
  const { dispatch, read, takeRequests } = openStatistics({
    [ofOffice(12, 'top_tags?category=7')]: taste.answer,
  });
  expect(read(cardsThatAre('ready'))).toEqual([]);

  await dispatch(setSelectedLocation(MILL));
  const ended = dispatch(setUp());
  await settle();
  expect(read(cardsThatAre('loading'))).toEqual(['selectUserComparedTags']);
  expect(read(figures.selectUserTags).value).toEqual({
    taste: [{ id: 7 }],
    cuisine: [{ id: 6 }],
    protein: [{ id: 4 }],
    starch: [{ id: 25 }],
  });
  expect(read(figures.selectUserConsumption).value).toEqual({
    entree: 6,
    salad: 0,
    starch: null,
    vegetable: null,
  });
  expect(read(figures.selectUserDishes).value).toHaveLength(1);
  dispatch(setSelectedRecentType('disliked'));
  expect(read(figures.selectUserDishes)).toEqual({ status: 'ready', value: [] });

  takeRequests();
  taste.send({ results: [] });
  await ended;
  expect(takeRequests()).toEqual([...tagRequestsOf(12).slice(1), ...tagRequestsOf(13)]);
  expect(read(figures.selectUserComparedTags)?.value?.starch).toEqual([{ id: 13, scaled_pct: 25 }]);
});

it.each([
  [ofUser('user_tag_preferences?category=4&min=1'), ['selectUserComparedTags', 'selectUserTags']],
  [ofOffice(13, 'top_tags?category=25'), ['selectUserComparedTags']],
  [ofOffice(12, 'top_tags?category=7'), []],
  [ofOffice(13, 'top_vendors'), ['selectUserComparedPartners']],
  [recent(false), ['selectUserDishes']],
  [USER_PARTNERS, ['selectUserPartners']],
  [SURVEYS, ['selectUserConsumption']],
])('a refused %s spoils only %j, until the next set-up', async (request, spoiled) => {
  const answer = request.includes('tag') ? { results: [] } : [];
  const { dispatch, read, toastCount } = openStatistics({ [request]: inTurn(refusal(500), answer) });
  await Promise.all([dispatch(setUp()), dispatch(setSelectedLocation(MILL))]);
  expect([read(cardsThatAre('failed')), read(cardsThatAre('loading')), toastCount()]).toEqual([
    spoiled,
    [],
    1,
  ]);

  const ended = dispatch(setUp());
  expect(read(cardsThatAre('failed'))).toEqual([]);
  await ended;
  expect(read(cardsThatAre('ready'))).toHaveLength(Object.keys(figures).length);
});

it('reports all failed offices in one toast', async () => {
  const { dispatch, read, toastCount } = openStatistics({
    [ofOffice(12, 'top_tags?category=7')]: refusal(500),
    [ofOffice(13, 'top_tags?category=6')]: refusal(500),
  });
  await dispatch(setUp());
  expect([read(selectIndividualPreferences).failedLocationIds, toastCount()]).toEqual([[12, 13], 1]);
});

it('ends on the partners of the last choice, and asks nothing for "None"', async () => {
  const late = heldAnswer();
  const { dispatch, read, takeRequests } = openStatistics({ [ofOffice(13, 'top_vendors')]: late.answer });
  const first = dispatch(setSelectedLocation(MILL));
  await dispatch(setSelectedLocation(HARBOUR));
  late.send([{ id: 13 }]);
  await first;
  expect(read(figures.selectUserComparedPartners)?.value).toEqual([{ id: 12 }]);

  takeRequests();
  await dispatch(setSelectedLocation(NO_LOCATION));
  expect([read(figures.selectUserComparedPartners), takeRequests()]).toEqual([null, []]);
});

it('drops late answers and failures after a newer set-up', async () => {
  const [survey, dishes, tags] = [heldAnswer(), heldAnswer(), heldAnswer()];
  const { dispatch, read, toastCount } = openStatistics({
    [SURVEYS]: inTurn(survey.answer, []),
    [recent(true)]: inTurn(dishes.answer, []),
    [ofOffice(12, 'top_tags?category=25')]: inTurn(tags.answer, { results: [] }),
  });
  const older = dispatch(setUp());
  await settle();
  await dispatch(setUp());
  const before = read(selectIndividualPreferences);
  survey.send([{ entree_oz: 99 }]);
  dishes.send(refusal(500));
  tags.send({ results: [{ id: 99 }] });
  await older;
  expect(read(selectIndividualPreferences)).toBe(before);
  expect(toastCount()).toBe(0);
});

it('has no partners without a company, and asks for none', async () => {
  const { dispatch, read, takeRequests } = openStatistics({}, { companies: [] });
  await dispatch(setUp());
  expect(read(figures.selectUserPartners)).toEqual({ status: 'ready', value: [] });
  expect(takeRequests().join()).not.toContain('top_vendors');
});
