// A process takes its timers with it when it ends. A test file doesn't, and the application always has some that wait:
// they kept Jest's workers from ending.
const { clearTimeout, setTimeout } = globalThis;
const timers = new Set();
globalThis.setTimeout = Object.assign((callback, delay, ...values) => {
  const started = setTimeout(() => callback(...values), delay);
  timers.add(started);
  return started;
}, setTimeout);
afterAll(() => timers.forEach(clearTimeout));

// Node's own gives objects with other constructors than the test's, and `deep_equals` would call equal answers different.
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
