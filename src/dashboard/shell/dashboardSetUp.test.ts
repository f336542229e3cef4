import { logout } from '@/core/session/logout';
import { setCookiesInLocalStorage } from '@/core/session/storage';
import { fetchLocationUserMealServices } from '@/dashboard/data/calendar/calendarLoading';
import { selectCalendarFilterDate } from '@/dashboard/data/calendar/calendarSelectors';
import { wireAccount, wireProfile } from '@/dashboard/state/testing/makers';
import { refusal, serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import { selectUser } from '@/dashboard/state/user/userSelectors';
import { credentials } from '@/platform/credentials';
import { V3MobileDashboardAppSetUp } from './dashboardSetUp';

jest.mock('@/core/session/logout');
jest.mock('@/platform/errorReporting');
jest.mock('@/signin/registerDevice', () => ({ registerDevice: async () => undefined }));

test('a session that can be read only at the second try is kept', async () => {
  jest.useFakeTimers();
  await setCookiesInLocalStorage({ sso_session: 'key' });
  jest.spyOn(credentials, 'get').mockRejectedValueOnce(new Error('User interaction is not allowed'));
  serve({ 'GET /me': wireAccount(), 'GET /api/v5/dashboard/me/': wireProfile() });
  const store = makeStore();
  void store.dispatch(V3MobileDashboardAppSetUp());
  await jest.advanceTimersByTimeAsync(3_000);
  expect(selectUser(store.getState())).toMatchObject({ cookies: { sso_session: 'key' }, id: 501 });
  expect(logout).not.toHaveBeenCalled();
});

test('a schedule that comes behind the first screen opens the first office day', async () => {
  jest.useFakeTimers({ now: new Date(2026, 2, 10, 8) });
  await setCookiesInLocalStorage({ sso_session: 'key' });
  const schedules = [refusal(500), refusal(500), { id: 9, work_days: [], out_of_office_days: [] }];
  const week = { startDate: '2026-03-09', endDate: '2026-03-15', useUserSchedule: true };
  serve({
    'GET /me': wireAccount(),
    'GET /api/v5/dashboard/me/': wireProfile({ my_schedule: 9, dash3_view_menu_by: 'daily_schedule' }),
    'GET /api/v5/dashboard/user_schedule/9': () => schedules.shift(),
    'GET /api/v5/dashboard/location_user_meal_services/?start_date=2026-03-09&end_date=2026-03-15&use_user_schedule=true':
      { '2026-03-12': { scheduled_location: ['lunch'] } },
  });
  const store = makeStore();
  void store.dispatch(V3MobileDashboardAppSetUp());
  await jest.advanceTimersByTimeAsync(5_000);
  await store.dispatch(fetchLocationUserMealServices(week));
  expect(selectCalendarFilterDate(store.getState())).toBe('2026-03-10');
  await jest.advanceTimersByTimeAsync(5_000);
  expect(selectCalendarFilterDate(store.getState())).toBe('2026-03-12');
});
