import type { Account } from '../world/accounts';
import type { World } from '../world/world';

/** What a request handler gets. `person` is the one whose token came with the request. */
export interface Call {
  world: World;
  person: Account;
  params: string[];
  query: URLSearchParams;
  body: unknown;
  /** The address under which the caller reached the local backend, for links and pictures. */
  origin: string;
  accepts: string;
}

export interface Reply {
  status: number;
  body?: unknown;
  type?: string;
  headers?: Record<string, string | string[]>;
}

export interface Route {
  method: string;
  pattern: RegExp;
  /** A route without a session, whose `person` is an empty account. */
  isOpen: boolean;
  handle: (call: Call) => Reply | Promise<Reply>;
}

type Handle = Route['handle'];

/** Paths are exact; a segment like `:id` matches anything but a slash, `*` all the rest. */
export function route(request: string, handle: Handle, isOpen = false): Route {
  const [method = '', path = ''] = request.split(' ');
  const pattern = path.replaceAll('.', '\\.').replace(/:\w+/g, '([^/]+)').replace('*', '(.+)');
  return { method, pattern: new RegExp(`^${pattern}$`), isOpen, handle };
}

export function openRoute(request: string, handle: Handle): Route {
  return route(request, handle, true);
}

export function ok(body: unknown = {}): Reply {
  return { status: 200, body };
}

export function created(body: unknown): Reply {
  return { status: 201, body };
}

export function refuse(status: number, body: unknown): Reply {
  return { status, body };
}

export function html(body: string, headers?: Reply['headers']): Reply {
  return { status: 200, body, type: 'text/html; charset=utf-8', ...(headers && { headers }) };
}

export const notFound = refuse(404, { detail: 'Not found.' });

export type Fields = Record<string, unknown>;

export function isRecord(value: unknown): value is Fields {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** A request's body is untrusted: anything but an object counts as an empty one. */
export function fields(value: unknown): Fields {
  return isRecord(value) ? value : {};
}

export function text(value: unknown): string {
  return typeof value === 'string' ? value : '';
}

export function numbers(value: unknown): number[] {
  const list: unknown[] = Array.isArray(value) ? value : text(value).split(',').filter(Boolean);
  return list.map(Number).filter((id) => Number.isFinite(id));
}
