import { makeLocation } from '@/dashboard/state/testing/dishes';
import { makeUser } from '@/dashboard/state/testing/makers';
import { makeStore } from '@/dashboard/state/testing/store';

export const SCHEDULES = '/api/v5/dashboard/user_schedule';
export const SCHEDULE = `${SCHEDULES}/9`;

/** Ann's offices are the Harbour Office (12) and the Mill (13). */
export const makeScheduleStore = (profile: Parameters<typeof makeUser>[0]) =>
  makeStore({
    user: makeUser({
      assignedLocations: [
        makeLocation({ isPrimaryLocation: false }),
        makeLocation({ isPrimaryLocation: false, locationId: 13, locationNameToDisplay: 'Mill' }),
      ],
      ...profile,
    }),
  });

export const wireDay = (
  day: number,
  location: number | null,
  start: string | null = null,
  end: string | null = null,
) => ({
  day_of_week: day,
  end_time: end,
  location_id: location,
  start_time: start,
});

export const wireSchedule = (fields: object = {}) => ({
  default_product_view: 'pantrio',
  id: 9,
  out_of_office_days: [],
  primary_location_id: 12,
  work_days: [wireDay(2, 12)],
  ...fields,
});
