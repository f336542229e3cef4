import { startStandIn } from '../backend/standIn';
import { failWith, loadSettings } from './common';

loadSettings();
startStandIn().then(
  ({ apiPort, webPort }) =>
    console.log(
      `The stand-in answers on http://localhost:${apiPort} and http://localhost:${webPort}. See backend/README.md.`,
    ),
  failWith,
);
