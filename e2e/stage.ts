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
];

/** What the stand-in's switches under `/dev` take: see backend/README.md. */
export type TurnSwitch = (name: string, settings?: object) => Promise<unknown>;

/**
 * The browser build with a stand-in backend of its own. All ports are free ones: the browser finds the services where
 * the build expects them, and a stand-in that a developer has running there is left alone.
 */
export async function openStage(build = path.join(__dirname, '../dist/web')) {
  const site = await serveBuild(build);
  const backend = await startBackend({ apiPort: 0, webPort: 0 });
  const turn: TurnSwitch = async (name, settings = {}) => {
    const response = await fetch(`http://127.0.0.1:${backend.apiPort}/dev/${name}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(settings),
    });
    if (!response.ok) throw new Error(`/dev/${name} answered ${response.status}: ${await response.text()}`);
    return response.json();
  };
  const rules = [
    `MAP localhost:4001 127.0.0.1:${backend.apiPort}`,
    `MAP localhost:8011 127.0.0.1:${backend.webPort}`,
  ];
  return {
    address: site.address,
    browserArguments: [...BROWSER_ARGUMENTS, `--host-resolver-rules=${rules.join(',')}`],
    turn,
    close: async () => {
      site.close();
      await backend.close();
    },
  };
}
