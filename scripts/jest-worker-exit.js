// Jest gives a worker 500 ms to end. On a busy machine Node needs longer than that to free the heap of the views' tests.
// This skips the freeing. It hides no leak: while a timer or a socket is left, "exit" doesn't come and Jest complains.
process.on('exit', (code) => process.exit(code));
