import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';

import { PREFERENCE_PROFILE_REMINDER_MODAL_LAST_SEEN_KEY } from '@/dashboard/state/constants/menuConstants';
import { localStorageHelper } from '@/dashboard/state/overlays/onceADay';
import { makeUser } from '@/dashboard/state/testing/makers';
import { makeStore } from '@/dashboard/state/testing/store';
import { usePreferenceProfileReminderModalState } from './usePreferenceProfileReminderModalState';

// Until the reminder is closed, the app asks for no ratings.
test('the reminder comes on the day on which it is due', async () => {
  jest.useFakeTimers({ now: new Date(2026, 2, 10, 12) });
  await localStorageHelper.set(PREFERENCE_PROFILE_REMINDER_MODAL_LAST_SEEN_KEY, '2026-03-03');
  const store = makeStore({ user: makeUser({ hasCompletedSurvey: false }) });
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const start = async () => {
    const { result } = renderHook(usePreferenceProfileReminderModalState, { wrapper });
    await act(() => jest.advanceTimersByTimeAsync(100));
    return result.current.isVisible;
  };
  expect(await start()).toBe(false);
  jest.setSystemTime(new Date(2026, 2, 11, 12));
  expect(await start()).toBe(true);
  jest.useRealTimers();
});
