import { act, renderHook } from '@testing-library/react-native';
import { useEffectEvent, useLayoutEffect } from 'react';

import '@/core/http/catchUp';
import { get } from '@/core/http/http';
import { useReload } from './useReload';

test('a first load that gets no answer is repeated by itself', async () => {
  jest.useFakeTimers();
  globalThis.fetch = () => Promise.reject(new TypeError('Network request failed'));
  const load = jest.fn(() => void get('/menus').catch(() => undefined));
  renderHook(() => {
    const noteLoad = useReload(true, load);
    const start = useEffectEvent(() => {
      noteLoad();
      load();
    });
    useLayoutEffect(() => start(), []);
  });
  await act(() => jest.advanceTimersByTimeAsync(6_000));
  expect(load).toHaveBeenCalledTimes(2);
});
