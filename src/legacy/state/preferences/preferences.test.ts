import { heldAnswer, noNetwork, refusal, serve } from '@/dashboard/state/testing/server';
import { NO_LOCATION } from '../../constants';
import { set_location, set_product_context } from '../app/header';
import type { LegacyLocation } from '../app/user';
import type { LegacyState } from '../store';
import { CANAL, HARBOR, makeLegacyStore } from '../testing/makeLegacyStore';
import {
  COMPANY_REQUEST,
  makePartner,
  officeRequest,
  preferenceAnswers,
  userTagsRequest,
} from '../testing/preferenceAnswers';
import { get_company_details } from './companyApi';
import * as group from './groupPreferencesOperations';
import { RESET_GROUP_PREFERENCES_STATE } from './groupPreferencesSlice';
import * as individual from './individualPreferencesOperations';
import { RESET_INDIVIDUAL_PREFERENCES_STATE } from './individualPreferencesSlice';
import type { Page } from './preferencesPage';
import {
  selectComparedPartners,
  selectComparedTags,
  selectLocationInfo,
  selectPage,
  selectPartners,
  selectTags,
} from './preferencesSelectors';

const PAGES = {
  groupPreferences: {
    setUp: group.setUpGroupPreferencesPage,
    compare: group.setSelectedLocation,
    reset: RESET_GROUP_PREFERENCES_STATE,
  },
  individualPreferences: {
    setUp: individual.setUpIndividualPreferencesPage,
    compare: individual.setSelectedLocation,
    reset: RESET_INDIVIDUAL_PREFERENCES_STATE,
  },
};

function start(
  page: Page,
  changes: Record<string, unknown> = {},
  user?: Parameters<typeof makeLegacyStore>[0],
) {
  const answers = { ...preferenceAnswers(), ...changes };
  const sent = serve(answers);
  const store = makeLegacyStore(user);
  return {
    compare: (location: LegacyLocation | typeof NO_LOCATION) => store.dispatch(PAGES[page].compare(location)),
    dispatch: store.dispatch,
    mend: () => Object.assign(answers, preferenceAnswers()),
    pickOffice: (office: LegacyLocation) =>
      store.dispatch(set_location({ catering: office, pantrio: office })),
    read: <Value>(select: (state: LegacyState, page: Page) => Value) => select(store.getState(), page),
    /** The requests since the last call. */
    takeRequests: () => sent.splice(0).map(({ request }) => request),
    setUp: () => store.dispatch(PAGES[page].setUp()),
  };
}

describe.each(['individualPreferences', 'groupPreferences'] as const)('%s', (page) => {
  test('if a comparison fails, the page keeps its own figures, and the next set-up loads it again', async () => {
    const { compare, mend, read, setUp } = start(page, {
      [officeRequest(CANAL, 'top_vendors')]: refusal(500),
      [officeRequest(CANAL, 'top_tags?category=4')]: noNetwork,
    });
    const statuses = () =>
      [selectPartners, selectTags, selectComparedPartners, selectComparedTags].map(
        (select) => read<{ status: string } | null>(select)?.status,
      );
    await setUp();
    await compare(CANAL);
    expect(statuses()).toEqual(['ready', 'ready', 'failed', 'failed']);
    expect(read((state) => state.dashboard.APP.errors)).toHaveLength(2);

    mend();
    const again = setUp();
    expect(statuses()).not.toContain('failed');
    await again;
    expect(statuses()).toEqual(['ready', 'ready', 'ready', 'ready']);
  });

  test('only the last of two comparisons counts, even if the first answers later', async () => {
    const late = heldAnswer();
    const { compare, read, takeRequests } = start(page, {
      [officeRequest(HARBOR, 'top_vendors')]: late.answer,
    });
    const first = compare(HARBOR);
    await compare(CANAL);
    late.send([makePartner(9)]);
    await first;
    expect(read(selectComparedPartners)?.value).toMatchObject([{ avg_savorix_score: 50 }]);

    takeRequests();
    await compare({ ...NO_LOCATION });
    expect([read(selectComparedPartners), read(selectComparedTags), takeRequests()]).toEqual([
      null,
      null,
      [],
    ]);
  });

  test.each([
    ['office', set_location({ pantrio: CANAL })],
    ['product', set_product_context('catering')],
  ])('another %s ends the comparison', async (_name, change) => {
    const { compare, dispatch, read, setUp } = start(page);
    await setUp();
    await compare(CANAL);
    dispatch(change);
    await setUp();
    expect(read(selectPage).selectedLocation).toEqual(NO_LOCATION);
  });

  test('after its reset, the answers still to come are dropped', async () => {
    const { dispatch, read, setUp } = start(page);
    const initial = read(selectPage);
    const loading = setUp();
    dispatch(PAGES[page].reset());
    await loading;
    expect(read(selectPage)).toEqual(initial);
  });
});

describe('the personal page', () => {
  test("the user's tags don't wait for the offices', and one failed office doesn't stop the others", async () => {
    const harbor = heldAnswer();
    const asked = heldAnswer();
    const { compare, read, setUp } = start('individualPreferences', {
      [officeRequest(HARBOR, 'top_tags?category=7')]: () => {
        asked.send(null);
        return harbor.answer;
      },
    });
    const loading = setUp();
    await asked.answer;
    await compare(CANAL);
    expect([read(selectTags).status, read(selectComparedTags)?.status]).toEqual(['ready', 'loading']);

    harbor.send(refusal(500));
    await loading;
    expect(read(selectComparedTags)?.status).toBe('ready');
  });

  test('only the newer of two set-ups counts, and the older one sends no further requests', async () => {
    const late = heldAnswer();
    const { mend, read, setUp, takeRequests } = start('individualPreferences', {
      [userTagsRequest(7)]: late.answer,
    });
    const older = setUp();
    await new Promise(setImmediate);
    mend();
    await setUp();
    takeRequests();
    late.send({ results: [] });
    await older;
    expect(read(selectTags).value?.taste).toHaveLength(3);
    expect(takeRequests()).toEqual([]);
  });
});

describe('the location page', () => {
  test("data that has loaded for an office isn't requested again", async () => {
    const { compare, setUp, takeRequests } = start('groupPreferences');
    await setUp();
    expect(takeRequests()).toHaveLength(10);
    await compare(CANAL);
    expect(takeRequests()).toHaveLength(6);
    await compare(CANAL);
    await setUp();
    expect(takeRequests()).toEqual([COMPANY_REQUEST, officeRequest(HARBOR, 'location_info')]);
  });

  test('a second set-up waits for the running request for partners', async () => {
    const { read, setUp, takeRequests } = start('groupPreferences');
    await Promise.all([setUp(), setUp()]);
    expect(takeRequests().filter((request) => request.includes('top_vendors'))).toHaveLength(1);
    expect(read(selectPartners).status).toBe('ready');
  });

  test("an office never gets another one's information", async () => {
    const late = heldAnswer();
    const { pickOffice, read, setUp } = start('groupPreferences', {
      [officeRequest(CANAL, 'location_info')]: late.answer,
    });
    await setUp();
    pickOffice(CANAL);
    const loading = setUp();
    expect(read(selectLocationInfo).status).toBe('loading');

    pickOffice(HARBOR);
    late.send({ results: { survey_completion_pct: 50 } });
    await loading;
    expect(read(selectLocationInfo).value?.survey_completion_pct).toBe(80);
  });

  test.each([
    [false, 0],
    [true, 2],
  ])(
    'at a restricted company, administrator: %s asks for %d lists of allergens',
    async (is_company_admin, count) => {
      const { compare, setUp, takeRequests } = start(
        'groupPreferences',
        {},
        { company: { restrictDashboardData: true }, profile: { is_company_admin } },
      );
      await setUp();
      await compare(CANAL);
      expect(takeRequests().filter((request) => request.includes('allergen'))).toHaveLength(count);
    },
  );

  test("the company's id is a number, and its offices are named by their labels", async () => {
    serve({
      [COMPANY_REQUEST]: { id: '31', name: 'Fernhill', locations: [{ id: 1, label: 'Mill', name: 'HQ' }] },
    });
    expect(await get_company_details({ cookies: null }, 31)).toEqual({
      id: 31,
      name: 'Fernhill',
      locations: [{ id: 1, label: 'Mill', name: 'Mill' }],
    });
  });
});
