import { startBackend } from './backend';

startBackend().then(
  () => console.log('The stand-in answers on http://localhost:4001 and http://localhost:8011'),
  (error: unknown) => {
    console.error(error);
    process.exitCode = 1;
  },
);
