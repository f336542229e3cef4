import { restartApplication } from '@/platform/restart';
import { followClock } from '../http/catchUp';
import { clearLocalStorage } from '../session/storage';

/** For tests in which the user returns and the app may restart. Each test begins with its own fake clock. */
export function followRestarts(): void {
  let stopClock: () => void;
  beforeEach(async () => {
    jest.useFakeTimers();
    jest.mocked(restartApplication).mockClear();
    await clearLocalStorage();
    stopClock = followClock();
  });
  afterEach(() => {
    stopClock();
    jest.useRealTimers();
  });
}
