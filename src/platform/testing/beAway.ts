import { AppState, type AppStateStatus } from 'react-native';

import { markOutdated } from '../absence';

/** Sends the app to the background for so many minutes, and then lets the user return. Needs a fake clock. */
export function beAway(minutes: number): void {
  const enter = (state: AppStateStatus) => {
    for (const [, listener] of jest.mocked(AppState).addEventListener.mock.calls) listener(state);
  };
  enter('background');
  jest.setSystemTime(Date.now() + minutes * 60_000);
  // The root view does this, too, but most tests have none.
  markOutdated();
  enter('active');
}
