// The time of the tests goes on in small steps, and only while a test waits: on a busy machine nothing comes too late. A test
// or a whole file can take a clock of its own.
const startClock = () =>
  jest.useFakeTimers({ advanceTimers: true, doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });

startClock();
beforeEach(() => {
  const isFaked = Object.hasOwn(setTimeout, 'clock');
  // With the clock of a whole file, the timers that the last test left would go on.
  if (isFaked) jest.clearAllTimers();
  else startClock();
});
