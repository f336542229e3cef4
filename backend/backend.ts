import { listen } from './http/server';
import type { LogEntry, Site } from './http/server';
import { html, openRoute } from './http/router';
import { pictureRoutes } from './pictures/pictures';
import { cardRoutes } from './requests/card';
import { mealServiceRoutes } from './requests/mealServices';
import { orderRoutes } from './requests/orders';
import { profileRoutes } from './requests/profile';
import { sessionRoutes } from './requests/session';
import { createWorld } from './world/world';

export interface Backend {
  apiPort: number;
  webPort: number;
  close: () => Promise<void>;
}

/** Starts both of the operator's services over one world. Port 0 takes any free one. */
export async function startBackend({ apiPort = 4001, webPort = 8011 } = {}): Promise<Backend> {
  const world = createWorld();
  const log: LogEntry[] = [];
  const switches = { list: [] };
  const api: Site = {
    world: () => world,
    routes: [
      ...sessionRoutes,
      ...profileRoutes,
      ...mealServiceRoutes,
      ...orderRoutes,
      ...cardRoutes,
      ...pictureRoutes,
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
