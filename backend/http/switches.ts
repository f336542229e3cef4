import type { Reply } from './router';
import { fields, text } from './router';
import type { LogEntry } from './server';

/** Delays, fails or drops requests whose address contains `path`: the next `times` of them, or all. */
export interface Switch {
  path: string;
  method: string;
  /** The email address of the person whose requests are concerned. Empty means everybody. */
  person: string;
  times: number;
  delay: number;
  drop: boolean;
  garble: boolean;
  reply?: Reply;
}

export interface Switches {
  list: Switch[];
}

export function readSwitch(value: unknown): Switch {
  const { path, method, person, times, delay, drop, garble, status, json, html } = fields(value);
  const isReplaced = status !== undefined || json !== undefined || html !== undefined;
  const reply: Reply = {
    status: typeof status === 'number' ? status : 200,
    ...(typeof html === 'string' ? { body: html, type: 'text/html' } : { body: json ?? {} }),
  };
  return {
    path: text(path),
    method: text(method).toUpperCase(),
    person: text(person),
    times: times === 'always' ? Infinity : typeof times === 'number' ? times : 1,
    delay: typeof delay === 'number' ? delay : 0,
    drop: drop === true,
    garble: garble === true,
    ...(isReplaced && { reply }),
  };
}

/** The oldest matching switch. Counts this use. */
export function switchFor(switches: Switches, request: LogEntry): Switch | undefined {
  const address = decodeURIComponent(request.path + request.query);
  const found = switches.list.find(
    ({ path, method, person }) =>
      address.includes(path) &&
      (!method || method === request.method) &&
      (!person || person === request.person),
  );
  if (found) {
    found.times -= 1;
    if (found.times <= 0) switches.list = switches.list.filter((candidate) => candidate !== found);
  }
  return found;
}
