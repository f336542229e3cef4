import { restartApplication } from '@/platform/restart';
import { followClock } from '../http/catchUp';
import { clearLocalStorage } from '../session/storage';

/** For tests in which somebody comes back and the application may restart: each begins with a faked clock of its own. */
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
