import { type Backend, startBackend } from './backend';
import { API_PORT, APPLICATION_PORT, requireFreePorts, WEB_PORT } from './http/ports';

/**
 * Starts the local backend at the addresses that a "local" build expects. For phones, `LOCAL_BACKEND_HOST` adds an
 * address of this machine.
 */
export async function startLocalBackend(): Promise<Backend> {
  await requireFreePorts({
    [API_PORT]: "the local backend's API",
    [WEB_PORT]: "the local backend's web host",
  });
  return startBackend({
    apiPort: API_PORT,
    networkHost: process.env.LOCAL_BACKEND_HOST,
    sendInvitation: (email, link) =>
      console.log(`Invitation for ${email}: http://localhost:${APPLICATION_PORT}${link}`),
    webPort: WEB_PORT,
  });
}
