// The app always has some waiting timers. They would keep Jest's workers from ending, so this stops them after each
// test file.
const { clearTimeout, setTimeout } = globalThis;
const timers = new Set();
globalThis.setTimeout = Object.assign((callback, delay, ...values) => {
  const started = setTimeout(() => callback(...values), delay);
  timers.add(started);
  return started;
}, setTimeout);
afterAll(() => timers.forEach(clearTimeout));

// Node's own `json` creates objects with other constructors than the test's, and `deep_equals` would find equal answers
// different.
const json = Object.getOwnPropertyDescriptor(Response.prototype, 'json');
Object.defineProperty(Response.prototype, 'json', {
  ...json,
  async value() {
    return JSON.parse(await this.text());
  },
});
afterAll(() => {
  Object.defineProperty(Response.prototype, 'json', json);
});
