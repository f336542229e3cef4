import { needsNewStart, noteNewStart } from '@/core/newStart';
import { makeLocation } from '@/dashboard/state/testing/dishes';
import { makeUser, wireLocation, wireProfile } from '@/dashboard/state/testing/makers';
import { serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { reloadProfile } from './reloadProfile';

test.each([
  ['the same offices', [13, 12], false],
  ['another office', [12, 14], true],
])('a profile with %s', async (_, offices, isDue) => {
  noteNewStart();
  const assignedLocations = [12, 13].map((locationId) => makeLocation({ locationId }));
  const assigned_locations = offices.map((location_id) => wireLocation({ location_id }));
  serve({ 'GET /api/v5/dashboard/me/': wireProfile({ assigned_locations }) });
  await makeStore({ user: makeUser({ assignedLocations }) }).dispatch(reloadProfile);
  expect(needsNewStart()).toBe(isDue);
});
