import { act, renderHook } from '@testing-library/react-native';

import { startAnalytics } from '@/platform/analytics';
import { logToSecondAnalytics } from '@/platform/secondAnalytics';
import { MixpanelProvider, useTrackAnalytics } from './analytics';

jest.mock('@/platform/analytics');
jest.mock('@/platform/secondAnalytics');
jest.mock('../config', () => ({ ...jest.requireActual('../config'), FIREBASE_ANALYTICS_ENABLED: true }));

test('events name the platform, and the provider starts only one client however often it mounts', async () => {
  const trackWithProperties = jest.fn();
  jest.mocked(startAnalytics).mockResolvedValue({ trackWithProperties });
  renderHook(() => useTrackAnalytics(), { wrapper: MixpanelProvider }).unmount();
  const { result } = renderHook(() => useTrackAnalytics(), { wrapper: MixpanelProvider });
  void result.current('too_early');
  await act(async () => {});
  await result.current('login_user_logged_in', { platform: 'mine', way: 'google' });
  await result.current('');
  expect(trackWithProperties.mock.calls).toEqual([
    ['login_user_logged_in', { platform: 'ios', way: 'google' }],
  ]);
  expect(startAnalytics).toHaveBeenCalledTimes(1);
});

test('the second analytics service works without the first, and gets nothing about the user', async () => {
  const { result } = renderHook(() => useTrackAnalytics());
  await result.current('item_ordered', { quantity: 2 }, { email: 'maya@fernhill.example' });
  expect(logToSecondAnalytics).toHaveBeenLastCalledWith('item_ordered', { quantity: 2, platform: 'ios' });
});
