/*
 * Builds a world with its history and serves it over HTTP through two sites, one for the API and
 * one for the web host. Both sites share the world getter, the switches and the log, so a reset or
 * a new switch takes effect on both at once. The loopback servers start first, because the
 * optional network servers reuse the ports they were given.
 */
import type { DateTime } from 'luxon';

import { html, openRoute } from './http/router';
import { listen } from './http/server';
import type { LogEntry, Site } from './http/server';
import type { Switches } from './http/switches';
import { signInPages } from './pages/signInPages';
import { pictureRoutes } from './pictures/pictures';
import { administrationRoutes } from './requests/administration';
import { cardRoutes } from './requests/card';
import { chargeRoutes } from './requests/charges';
import { devRoutes } from './requests/dev';
import { invitationRoutes } from './requests/invitations';
import { cateringRoutes } from './requests/legacy/catering';
import { legacyOrderRoutes } from './requests/legacy/orders';
import { overviewRoutes } from './requests/legacy/overview';
import { pantrioRoutes } from './requests/legacy/pantrio';
import { legacyRatingRoutes } from './requests/legacy/ratings';
import { subsidyRoutes } from './requests/legacy/subsidies';
import { mealServiceRoutes } from './requests/mealServices';
import { notificationRoutes } from './requests/notifications';
import { orderRoutes } from './requests/orders';
import { profileRoutes } from './requests/profile';
import { ratingRoutes } from './requests/ratings';
import { registrationRoutes, type SendInvitation } from './requests/registration';
import { sessionRoutes } from './requests/session';
import { surveyRoutes } from './requests/survey';
import { tasteProfileRoutes } from './requests/tasteProfile';
import { userOrderRoutes } from './requests/userOrders';
import { createClock, moveClockTo } from './world/clock';
import { addHistory } from './world/history';
import type { World } from './world/world';
import { createWorld } from './world/world';

export interface Backend {
  /**
   * The port really bound, so a request for 0 comes back as the number that was picked.
   */
  apiPort: number;
  webPort: number;
  close: () => Promise<void>;
}

function populatedWorld(startsAt?: DateTime): World {
  const clock = createClock();
  // The clock is set before the world is created and its history added, so both start out from the
  // requested time.
  if (startsAt) moveClockTo(clock, startsAt);
  const world = createWorld(clock);
  addHistory(world);
  return world;
}

interface Settings {
  /** 0 takes any free port. */
  apiPort: number;
  webPort: number;
  /**
   * An address to listen on besides loopback. There the switches are missing, because anybody in the network could use
   * them.
   */
  networkHost?: string;
  sendInvitation?: SendInvitation;
}

/** Starts the API and the web host, which share one world. */
export async function startBackend({
  apiPort,
  networkHost,
  sendInvitation,
  webPort,
}: Settings): Promise<Backend> {
  let world = populatedWorld();
  const log: LogEntry[] = [];
  const switches: Switches = { list: [] };
  const controls = devRoutes({
    switches,
    log,
    // The people keep their ids, so everybody stays signed in.
    resetWorld: (startsAt) => {
      // The right side is evaluated first, so sessionsEnded still comes from the old world.
      // Replacing the variable is enough, because the sites ask for the world through a function.
      world = { ...populatedWorld(startsAt), sessionsEnded: world.sessionsEnded };
      // Only the list is replaced: the sites hold the Switches object itself and would not see a
      // new one.
      switches.list = [];
    },
  });
  const api: Site = {
    world: () => world,
    routes: [
      ...sessionRoutes,
      ...profileRoutes,
      ...invitationRoutes,
      ...notificationRoutes,
      ...mealServiceRoutes,
      ...orderRoutes,
      ...pantrioRoutes,
      ...cateringRoutes,
      ...legacyOrderRoutes,
      ...subsidyRoutes,
      ...legacyRatingRoutes,
      ...overviewRoutes,
      ...ratingRoutes,
      ...surveyRoutes,
      ...tasteProfileRoutes,
      ...userOrderRoutes,
      ...cardRoutes,
      ...chargeRoutes,
      ...administrationRoutes,
      ...registrationRoutes(sendInvitation),
      ...signInPages,
      ...pictureRoutes,
    ],
    switches,
    log,
  };
  const web: Site = { ...api, routes: [openRoute('GET /logout', () => html('Signed out.'))] };
  // The controls join this loopback site alone. They come last, and the first matching route wins.
  const apiServer = await listen({ ...api, routes: [...api.routes, ...controls] }, apiPort);
  const webServer = await listen(web, webPort);
  // Network servers are pushed onto this array later, and close reads it when called, so it stops
  // those as well.
  const servers = [apiServer, webServer];
  const close = async () => {
    await Promise.all(servers.map((server) => server.close()));
  };
  if (networkHost) {
    try {
      // Takes the bound port, not the requested one: with 0, a second call could pick a different
      // number.
      servers.push(await listen(api, apiServer.port, networkHost));
      servers.push(await listen(web, webServer.port, networkHost));
    } catch (error) {
      // By now the loopback servers run, and perhaps the API's network server too. Without this
      // the caller would get an error and no way to free the ports.
      await close();
      throw new Error(
        `The local backend can't listen on ${networkHost}. Is that this machine's address in the network? (${String(error)})`,
      );
    }
  }
  return { apiPort: apiServer.port, webPort: webServer.port, close };
}
