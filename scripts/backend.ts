import { startLocalBackend } from '../backend/localBackend';
import { failWith, loadSettings } from './common';

loadSettings();
startLocalBackend().then(
  ({ apiPort, webPort }) =>
    console.log(
      `The local backend answers on http://localhost:${apiPort} and http://localhost:${webPort}. See backend/README.md.`,
    ),
  failWith,
);
