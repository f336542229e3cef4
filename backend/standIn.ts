import { type Backend, startBackend } from './backend';
import { API_PORT, APPLICATION_PORT, requireFreePorts, WEB_PORT } from './http/ports';

/**
 * Starts the stand-in at the addresses that a "local" build expects. For phones, `STAND_IN_HOST` adds an address of
 * this machine.
 */
export async function startStandIn(): Promise<Backend> {
  await requireFreePorts({ [API_PORT]: "the stand-in's API", [WEB_PORT]: "the stand-in's web host" });
  return startBackend({
    apiPort: API_PORT,
    networkHost: process.env.STAND_IN_HOST,
    sendInvitation: (email, link) =>
      console.log(`Invitation for ${email}: http://localhost:${APPLICATION_PORT}${link}`),
    webPort: WEB_PORT,
  });
}
