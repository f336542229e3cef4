import { AppState, type AppStateStatus } from 'react-native';

import { markOutdated, onReturn } from '../absence';

// As the root view does with old data. Most tests don't have one.
onReturn(markOutdated);

/** Lets the application go to the background, the clock move on, and the user come back. For faked clocks. */
export function beAway(minutes: number): void {
  const enter = (state: AppStateStatus) => {
    for (const [, listener] of jest.mocked(AppState).addEventListener.mock.calls) listener(state);
  };
  enter('background');
  jest.setSystemTime(Date.now() + minutes * 60_000);
  enter('active');
}
