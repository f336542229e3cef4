/*
 * Turns a site, meaning routes, a world, switches and a log, into an HTTP server. A request is
 * read whole, logged, checked against the switches, answered by the first route that fits, and
 * then sent, delayed, garbled or dropped as its switch says. Preflights and the backend's own
 * paths skip the log and the switches. An error on the way ends as a 500, or as a broken
 * connection if the headers are already out.
 */
import http from 'node:http';
import type { AddressInfo } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';

import type { Account } from '../world/accounts';
import { blankAccount } from '../world/accounts';
import { accountOfSession } from '../world/sessions';
import type { World } from '../world/world';
import type { Reply, Route } from './router';
import type { Switches } from './switches';
import { switchFor } from './switches';

export interface LogEntry {
  method: string;
  path: string;
  query: string;
  /**
   * Parsed JSON, the raw text if it isn't JSON, or null if nothing was sent.
   */
  body: unknown;
  /**
   * Stays 0 until the reply is known and any delay is over, and for good if the handler throws.
   */
  status: number;
  person: string | null;
}

export interface Site {
  world: () => World;
  routes: Route[];
  switches: Switches;
  log: LogEntry[];
}

const LOG_LENGTH = 2000;

function corsHeaders(request: http.IncomingMessage): Record<string, string> {
  const { origin } = request.headers;
  return { 'Access-Control-Allow-Origin': origin ?? '*', Vary: 'Origin' };
}

const preflightHeaders = {
  'Access-Control-Allow-Headers': 'Authorization, Content-Type, X-CSRFToken, X-Requested-With, Accept',
  'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE',
  'Access-Control-Max-Age': '600',
};

async function readBody(request: http.IncomingMessage): Promise<unknown> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) if (Buffer.isBuffer(chunk)) chunks.push(chunk);
  // Joined before decoding, so a character whose bytes are split between two chunks survives.
  const content = Buffer.concat(chunks).toString('utf8');
  if (!content) return null;
  try {
    const parsed: unknown = JSON.parse(content);
    return parsed;
  } catch {
    return content;
  }
}

function personOf(world: World, request: http.IncomingMessage): Account | undefined {
  const token = /^Token (.+)$/.exec(request.headers.authorization ?? '')?.[1];
  return accountOfSession(world, token ?? '');
}

async function answer(site: Site, request: http.IncomingMessage, url: URL, body: unknown): Promise<Reply> {
  // Method and path must both fit, and the order of the routes decides between several fits. This
  // comes before the session check, so an unknown path gives 404 even without a token.
  const match = site.routes
    .filter((route) => route.method === request.method)
    .map((route) => ({ route, params: route.pattern.exec(url.pathname) }))
    .find(({ params }) => params !== null);
  if (!match)
    return { status: 404, body: { detail: `The local backend has no ${request.method} ${url.pathname}` } };
  const world = site.world();
  const person = personOf(world, request);
  if (!match.route.isOpen && !person) return { status: 401, body: { detail: 'Invalid token.' } };
  // The first element of the match is the whole path, so it is cut off. Decoding after matching
  // lets a segment contain an encoded slash: "a%2Fb" arrives as "a/b".
  return match.route.handle({
    world,
    person: person ?? blankAccount,
    params: (match.params ?? []).slice(1).map(decodeURIComponent),
    query: url.searchParams,
    body,
    origin: url.origin,
    accepts: request.headers.accept ?? '',
  });
}

function send(request: http.IncomingMessage, response: http.ServerResponse, reply: Reply): void {
  const type = reply.type ?? 'application/json';
  // A reply with its own type is already in its final form. Other bodies become JSON, except
  // buffers and missing ones.
  const content =
    reply.body === undefined || Buffer.isBuffer(reply.body) || reply.type
      ? reply.body
      : JSON.stringify(reply.body);
  response.writeHead(reply.status, { ...corsHeaders(request), 'Content-Type': type, ...reply.headers });
  response.end(content);
}

async function serve(
  site: Site,
  request: http.IncomingMessage,
  response: http.ServerResponse,
): Promise<void> {
  if (request.method === 'OPTIONS') {
    response.writeHead(204, { ...corsHeaders(request), ...preflightHeaders }).end();
    return;
  }
  // The Host header supplies the origin, so links made from it lead back to the address that the
  // caller used.
  const url = new URL(request.url ?? '/', `http://${request.headers.host ?? 'localhost'}`);
  const body = await readBody(request);
  const entry: LogEntry = {
    method: request.method ?? '',
    path: url.pathname,
    query: url.search,
    body,
    status: 0,
    person: personOf(site.world(), request)?.email ?? null,
  };
  const isOwn = url.pathname.startsWith('/dev') || url.pathname.startsWith('/image/');
  if (!isOwn) site.log.push(entry);
  // Cuts the oldest entries in place, because other sites hold the same array.
  if (site.log.length > LOG_LENGTH) site.log.splice(0, site.log.length - LOG_LENGTH);
  // Uses up one of the switch's times, so it must run just once per request.
  const turned = isOwn ? undefined : switchFor(site.switches, entry);
  // Computed when the request arrives, so that a delayed answer is outdated.
  const reply = turned?.reply ?? (await answer(site, request, url, body));
  // An unreferenced timer doesn't keep the process alive.
  if (turned?.delay) await sleep(turned.delay, undefined, { ref: false });
  entry.status = reply.status;
  // Unless the switch brings its own reply, the handler has already run: a dropped order is stored
  // although the caller sees a failure.
  if (turned?.drop) response.destroy();
  else
    send(
      request,
      response,
      turned?.garble ? { ...reply, type: 'application/json', body: '{"garbled": ' } : reply,
    );
}

export async function listen(
  site: Site,
  port: number,
  host = '127.0.0.1',
): Promise<{ port: number; close: () => Promise<void> }> {
  const server = http.createServer((request, response) => {
    serve(site, request, response).catch((error: unknown) => {
      console.error(`${request.method} ${request.url} broke the local backend:`, error);
      if (response.headersSent) response.destroy();
      else send(request, response, { status: 500, body: { detail: String(error) } });
    });
  });
  // Use each connection only once. If a used one breaks off, browsers repeat the request by themselves, so a dropped
  // answer would order twice.
  server.maxRequestsPerSocket = 1;
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, host, resolve);
  });
  // With port 0, only the server knows the number it got.
  const address: AddressInfo | string | null = server.address();
  return {
    port: typeof address === 'object' && address ? address.port : port,
    close: () =>
      new Promise((resolve) => {
        server.close(() => resolve());
        // Otherwise close would wait for open requests, delayed ones included.
        server.closeAllConnections();
      }),
  };
}
