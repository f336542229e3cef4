import { makeCompany } from '@/dashboard/state/testing/makers';
import { heldAnswer, refusal } from '@/dashboard/state/testing/server';
import type { V3State } from '@/dashboard/state/v3State';
import {
  HARBOUR,
  inTurn,
  MILL,
  ofOffice,
  openStatistics,
  settle,
  tagRequestsOf,
} from '../testing/statistics';
import {
  setCurrentLocation,
  setSelectedLocation,
  setSelectedRecentType,
  setUpGroupPreferencesPage as setUp,
} from './groupPreferencesOperations';
import * as figures from './groupPreferencesSelectors';
import { selectGroupPreferences } from './groupPreferencesSlice';

const INFO = ofOffice(12, 'location_info');

const cardsThatAre = (status: string) => (state: V3State) =>
  Object.entries(figures).flatMap(([name, select]) => (select(state)?.status === status ? [name] : []));

it('asks once for set-ups that start together, and later only for the information, which it refreshes', async () => {
  const { dispatch, read, takeRequests } = openStatistics({
    [INFO]: inTurn(
      { results: { survey_completion_pct: 50, salad_oz_avg: 2 } },
      { results: { entree_oz_avg: 7 } },
    ),
  });
  const together = Promise.all([dispatch(setUp()), dispatch(setUp())]);
  expect(read(selectGroupPreferences).currentLocationInfo).toEqual(HARBOUR);
  expect(read(cardsThatAre('ready'))).toEqual([]);
  await together;
  expect(takeRequests()).toHaveLength(9);
  expect(read(figures.selectLocationRestrictions).value).toEqual({
    allergen: [{ category: 13, tag: 'Soy', tag_count: 12 }],
    dietary: [{ category: 12, tag: 'Soy', tag_count: 12 }],
  });
  dispatch(setSelectedRecentType('disliked'));
  expect(read(figures.selectLocationDishes).value).toEqual([{ menu_item: { name: 'Worst of 12' } }]);

  await dispatch(setCurrentLocation(HARBOUR));
  expect(read(figures.selectLocationSummary).value?.completionPercent).toBe(50);
  await dispatch(setUp());
  expect(takeRequests()).toEqual([INFO]);
  expect(read(figures.selectLocationSummary).value).toEqual({
    completionPercent: 0,
    consumption: { entree: 7, salad: null, starch: null, vegetable: null },
  });
});

it('loads only what is compared, once, and ends the comparison with a change of office', async () => {
  const { dispatch, read, takeRequests } = openStatistics();
  await dispatch(setUp());
  takeRequests();
  dispatch(setSelectedLocation(MILL));
  await settle();
  dispatch(setSelectedLocation(MILL));
  await settle();
  expect(takeRequests().sort()).toEqual(
    [ofOffice(13, 'dietary_allergen_info'), ...tagRequestsOf(13), ofOffice(13, 'top_vendors')].sort(),
  );
  expect(read(figures.selectLocationComparedPartners)?.value).toEqual([{ id: 13 }]);
  expect(read(figures.selectLocationPartners).value).toEqual([{ id: 12 }]);

  await dispatch(setCurrentLocation(MILL));
  expect(read(figures.selectLocationComparedTags)).toBeNull();
  expect(takeRequests()).toHaveLength(3);
});

it('stays on the chosen office when the information of the previous one comes late', async () => {
  const late = heldAnswer();
  const { dispatch, read } = openStatistics({ [INFO]: late.answer });
  const first = dispatch(setUp());
  await dispatch(setCurrentLocation(MILL));
  late.send({ results: { survey_completion_pct: 12 } });
  await first;
  expect(read(selectGroupPreferences).currentLocationInfo).toEqual({ ...MILL, survey_completion_pct: 13 });
});

it.each([
  [INFO, 'selectLocationSummary'],
  [ofOffice(12, 'top_tags?category=25'), 'selectLocationTags'],
  [ofOffice(12, 'top_menu_items?limit=15&reverse=1'), 'selectLocationDishes'],
  [ofOffice(12, 'dietary_allergen_info'), 'selectLocationRestrictions'],
  [ofOffice(12, 'top_vendors'), 'selectLocationPartners'],
  [ofOffice(13, 'top_tags?category=7'), 'selectLocationComparedTags'],
  [ofOffice(13, 'dietary_allergen_info'), 'selectLocationComparedRestrictions'],
  [ofOffice(13, 'top_vendors'), 'selectLocationComparedPartners'],
])('a refused %s spoils only %s, and is asked again', async (request, spoiled) => {
  const answer = request.endsWith('top_vendors') ? [] : { results: [] };
  const { dispatch, read, toastCount } = openStatistics({ [request]: inTurn(refusal(500), answer) });
  async function visit() {
    dispatch(setSelectedLocation(MILL));
    await dispatch(setUp());
    await settle();
  }
  await visit();
  expect([read(cardsThatAre('failed')), read(cardsThatAre('loading')), toastCount()]).toEqual([
    [spoiled],
    [],
    1,
  ]);
  await visit();
  expect(read(cardsThatAre('ready'))).toHaveLength(Object.keys(figures).length);
});

it('asks for no restrictions when any of the user’s companies restricts its data', async () => {
  const companies = [makeCompany(), makeCompany({ companyId: 4, restrictDashboardData: true })];
  const { dispatch, takeRequests } = openStatistics({}, { companies });
  dispatch(setSelectedLocation(MILL));
  await dispatch(setUp());
  expect(takeRequests().join()).not.toContain('dietary_allergen_info');
});
