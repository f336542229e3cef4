import path from 'node:path';

import { startBackend } from '../backend/backend';
import { serveBuild } from './static';

/** Tuesday morning in Los Angeles. At Harbor Street lunch is at noon, and the kitchen still takes orders for it. */
export const MORNING = '2026-03-10T08:00:00-07:00';

export const PHONE = {
  hasTouch: true,
  isMobile: true,
  timezoneId: 'America/Los_Angeles',
  viewport: { height: 812, width: 375 },
};

export const BROWSER_ARGUMENTS = [
  '--disable-quic',
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
  '--no-first-run',
  // Without this, a headless browser rounds the letters' widths, and texts that just fit would be cut off.
  '--font-render-hinting=none',
];

/** What the local backend's switches under `/dev` take, or how they stand: see backend/README.md. */
export type TurnSwitch = (name: string, settings?: object) => Promise<unknown>;

/**
 * Starts a local backend on free ports, so that one which a developer is running isn't disturbed. With the returned
 * arguments, a browser finds it at the addresses that the builds contain.
 */
export async function openServices() {
  const backend = await startBackend({ apiPort: 0, webPort: 0 });
  const api = `127.0.0.1:${backend.apiPort}`;
  const turn: TurnSwitch = async (name, settings) => {
    const change = {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(settings),
    };
    const response = await fetch(`http://${api}/dev/${name}`, settings && change);
    if (!response.ok) throw new Error(`/dev/${name} answered ${response.status}: ${await response.text()}`);
    return response.json();
  };
  const places = { 'localhost:4001': api, 'localhost:8011': `127.0.0.1:${backend.webPort}` };
  const rules = Object.entries(places).map(([name, place]) => `MAP ${name} ${place}`);
  return {
    browserArguments: [...BROWSER_ARGUMENTS, `--host-resolver-rules=${rules.join(',')}`],
    places,
    turn,
    close: backend.close,
  };
}

/** Serves the browser build, together with a local backend of its own. */
export async function openStage(build = path.join(__dirname, '../dist/web')) {
  const site = await serveBuild(build);
  const services = await openServices();
  return {
    ...services,
    address: site.address,
    close: async () => {
      site.close();
      await services.close();
    },
  };
}
