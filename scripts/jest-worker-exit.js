// Jest gives a worker 500 ms to end. On a busy machine Node needs longer than that to free the heap of the views' tests.
// This skips the freeing. It hides no leak: while a timer or a socket is left, "exit" doesn't come and Jest complains.
process.on('exit', (code) => process.exit(code));
// Otherwise Jest asks a worker that has just ended for its memory, and prints the failure.
process.once('beforeExit', () => process.connected && process.disconnect());
