import { AppState, Platform } from 'react-native';

import { takeAnswersWhileAway } from './answers';

/** A request that is answered at once. */
class NativeRequest {
  onload = () => {};
  status = 200;
  open() {}
  getAllResponseHeaders() {}
  send() {
    this.onload();
  }
}

function leave(): void {
  AppState.currentState = 'background';
  for (const [, listener] of jest.mocked(AppState).addEventListener.mock.calls) listener('background');
}

(Platform.OS === 'android' ? test : test.skip)(
  'answers reach somebody who has left, although all timers stand still',
  async () => {
    Object.assign(globalThis, {
      // React Native installs its own `fetch` only if there is none.
      fetch: undefined,
      requestIdleCallback: setImmediate,
      setTimeout: jest.fn(() => ({})),
      XMLHttpRequest: NativeRequest,
    });
    takeAnswersWhileAway();
    const { fetch } = require('react-native/Libraries/Network/fetch');
    const answers: string[] = [];
    const ask = (name: string) => void fetch('https://app.orvane.example').then(() => answers.push(name));
    ask('just before');
    await new Promise(setImmediate);
    leave();
    ask('afterwards');
    for (let turn = 0; turn < 3; turn++) await new Promise(setImmediate);
    expect(answers).toEqual(['just before', 'afterwards']);
  },
);
