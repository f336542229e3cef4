import { navigationRef } from '@/core/navigation/navigation';
import { followRestarts } from '@/core/testing/followRestarts';
import { serve } from '@/dashboard/state/testing/server';
import { restartApplication } from '@/platform/restart';
import { beAway } from '@/platform/testing/beAway';
import { init_user_catering_data } from '../state/app/userOperations';
import { changeOrderModal } from '../state/pantrio/order/orderModalSlice';
import { CANAL, HARBOR, makeLegacyStore, makeLocation } from '../state/testing/makeLegacyStore';
import { makePantrioOrderLine } from '../state/testing/pantrioMakers';
import { followMove } from './followMove';

jest.mock('@/platform/restart');

followRestarts();

const FOUNDRY = makeLocation(437, 'Foundry Hall');
/** This office has neither Pantrio nor catering. */
const DEPOT = 460;

/** The user has chosen Harbor Street and returns to the calendar. Their profile now contains these offices. */
function comeBack(assigned: number[], ofChosenCompany = assigned) {
  const store = makeLegacyStore({ locations: [HARBOR, CANAL, FOUNDRY] });
  const name = 'PantrioCalendar';
  jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({ key: name, name });
  const served = { is_catering_location: true, is_pantrio_location: true };
  serve({
    'GET /api/v4/catering/me': {
      results: {
        all_assigned_locations: assigned.map((location_id) => ({
          ...(location_id !== DEPOT && served),
          company_name: 'Fernhill',
          location_id,
          location_name: `Office ${location_id}`,
        })),
        company: {
          id: 31,
          locations: ofChosenCompany.map((id) => ({ ...served, id, label: `Office ${id}` })),
        },
      },
    },
  });
  beAway(6);
  return store;
}

const KNOWN = [HARBOR.id, CANAL.id, FOUNDRY.id];

test.each([
  ['has moved', [418], undefined, 1],
  ['has registered as a guest elsewhere', [...KNOWN, 449], KNOWN, 1],
  ['has chosen another company on the web', KNOWN, [FOUNDRY.id, 438], 0],
  ['has an office without meals', [...KNOWN, DEPOT], KNOWN, 0],
])('a user who returns and %s', async (_, assigned, ofChosenCompany, restarts) => {
  await comeBack(assigned, ofChosenCompany).dispatch(followMove());
  expect(restartApplication).toHaveBeenCalledTimes(restarts);
});

test("the chosen office stays even if a meal's page has loaded the new offices", async () => {
  const store = comeBack([418]);
  await store.dispatch(init_user_catering_data());
  await store.dispatch(followMove());
  expect(restartApplication).toHaveBeenCalled();
});

const edited = { inProgressOrder: [makePantrioOrderLine()], mealId: 12, order: [], totalsLoadId: 'shown' };

test.each([
  ['an unsaved order below the page', 'PantrioCalendar', edited],
  ['a form', 'MyAccount', {}],
] as const)('%s delays the restart', async (_, name, modal) => {
  const store = comeBack([418]);
  jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({ key: name, name });
  store.dispatch(changeOrderModal(modal));
  await store.dispatch(followMove());
  expect(restartApplication).not.toHaveBeenCalled();
});
