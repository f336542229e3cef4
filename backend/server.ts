import { startStandIn } from './standIn';

startStandIn().then(
  ({ apiPort, webPort }) =>
    console.log(
      `The stand-in answers on http://localhost:${apiPort} and http://localhost:${webPort}. See backend/README.md.`,
    ),
  (error: unknown) => {
    console.error(error instanceof Error ? error.message : error);
    process.exitCode = 1;
  },
);
