import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';

import { DATE, startCalendar } from '@/dashboard/data/testing/calendar';
import { updateViewByMenus } from '@/dashboard/state/user/userSlice';
import { useViewBySelectionState } from './useViewBySelectionState';

test('a selection applies only once it is saved, and follows a change of the view made elsewhere', async () => {
  const { calendar, sent, store } = startCalendar({
    answers: { 'PATCH /api/v5/dashboard/me/': {} },
    profile: { dash3ViewMenuBy: 'daily_locations' },
  });
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result } = renderHook(useViewBySelectionState, { wrapper });

  act(() => result.current.setSelectedViewByMenus('schedule'));
  act(() => result.current.handleCancel());
  expect(result.current.selectedViewByMenus).toBe('locations');
  expect(sent).toHaveLength(0);

  act(() => result.current.setSelectedViewByMenus('schedule'));
  await act(async () => result.current.handleSave());
  expect(result.current.menusViewType).toBe('schedule');
  expect(calendar().filters.date).toBe(DATE);

  await act(() => store.dispatch(updateViewByMenus({ viewMenusType: 'locations' })));
  expect(result.current.selectedViewByMenus).toBe('locations');
});
