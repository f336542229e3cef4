import { needsNewStart, noteNewStart } from '@/core/newStart';
import { serve } from '@/dashboard/state/testing/server';
import { CANAL, HARBOR, makeLegacyStore, makeLocation } from '../testing/makeLegacyStore';
import { checkOffices, init_user_catering_data } from './userOperations';

const FOUNDRY = makeLocation(437, 'Foundry Hall');
const KNOWN = [HARBOR.id, CANAL.id, FOUNDRY.id];
/** This office has neither Pantrio nor catering. */
const DEPOT = 460;

test.each([
  ['has moved', [418], undefined, true],
  ['has registered as a guest elsewhere', [...KNOWN, 449], KNOWN, true],
  ['has chosen another company on the web', KNOWN, [FOUNDRY.id, 438], false],
  ['has an office without meals', [...KNOWN, DEPOT], KNOWN, false],
  ['has no office, which is an error', [], KNOWN, false],
])('a user who %s', async (_, assigned, ofChosenCompany = assigned, isDue) => {
  noteNewStart();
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
  const { dispatch } = makeLegacyStore({ locations: [HARBOR, CANAL, FOUNDRY] });
  await dispatch(checkOffices());
  expect(needsNewStart()).toBe(isDue);

  // An opened meal stores the new offices, but the chosen one stays.
  noteNewStart();
  await dispatch(init_user_catering_data());
  expect(needsNewStart()).toBe(isDue);
});
