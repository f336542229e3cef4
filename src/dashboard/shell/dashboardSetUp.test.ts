import { logout } from '@/core/session/logout';
import { setCookiesInLocalStorage } from '@/core/session/storage';
import { wireAccount, wireProfile } from '@/dashboard/state/testing/makers';
import { serve } from '@/dashboard/state/testing/server';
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
