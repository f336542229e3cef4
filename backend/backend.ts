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
import { legacyOrderRoutes } from './requests/legacyOrders';
import { mealServiceRoutes } from './requests/mealServices';
import { orderRoutes } from './requests/orders';
import { profileRoutes } from './requests/profile';
import { ratingRoutes } from './requests/ratings';
import { registrationRoutes } from './requests/registration';
import { sessionRoutes } from './requests/session';
import { userOrderRoutes } from './requests/userOrders';
import { createClock, moveClockTo } from './world/clock';
import { addHistory } from './world/history';
import type { World } from './world/world';
import { createWorld } from './world/world';

export interface Backend {
  apiPort: number;
  webPort: number;
  close: () => Promise<void>;
}

function populatedWorld(startsAt?: DateTime): World {
  const clock = createClock();
  if (startsAt) moveClockTo(clock, startsAt);
  const world = createWorld(clock);
  addHistory(world);
  return world;
}

/** Starts both of the operator's services over one world. Port 0 takes any free one. */
export async function startBackend({ apiPort = 4001, webPort = 8011 } = {}): Promise<Backend> {
  let world = populatedWorld();
  const log: LogEntry[] = [];
  const switches: Switches = { list: [] };
  const controls = devRoutes({
    switches,
    log,
    // Whoever is signed in stays so: the people keep their ids.
    resetWorld: (startsAt) => {
      world = { ...populatedWorld(startsAt), sessionsEnded: world.sessionsEnded };
      switches.list = [];
    },
  });
  const api: Site = {
    world: () => world,
    routes: [
      ...sessionRoutes,
      ...profileRoutes,
      ...invitationRoutes,
      ...mealServiceRoutes,
      ...orderRoutes,
      ...legacyOrderRoutes,
      ...ratingRoutes,
      ...userOrderRoutes,
      ...cardRoutes,
      ...chargeRoutes,
      ...administrationRoutes,
      ...registrationRoutes,
      ...signInPages,
      ...pictureRoutes,
      ...controls,
    ],
    switches,
    log,
  };
  const web: Site = { ...api, routes: [openRoute('GET /logout', () => html('Signed out.'))] };
  const apiServer = await listen(api, apiPort);
  const webServer = await listen(web, webPort);
  return {
    apiPort: apiServer.port,
    webPort: webServer.port,
    close: async () => {
      await Promise.all([apiServer.close(), webServer.close()]);
    },
  };
}
