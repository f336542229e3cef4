import { startBackend } from './backend';
import type { Backend } from './backend';

// Tuesday morning in Los Angeles. At Harbor Street lunch is at noon, and the kitchen still takes orders for it.
const MORNING = '2026-03-10T08:00:00-07:00';
export const TODAY = '2026-03-10';
export const [CURRY, RAMEN] = [2101, 2201];

let backend: Backend;

/** One local backend for a test file, reset before each test. */
export function runBackend(): void {
  beforeAll(async () => {
    backend = await startBackend({ apiPort: 0, webPort: 0 });
  });
  afterAll(() => backend.close());
  beforeEach(() => ask('POST', '/dev/reset', { body: { now: MORNING } }));
}

export const address = (path: string) => `http://127.0.0.1:${backend.apiPort}${path}`;

interface Asked {
  body?: unknown;
  token?: string;
}

export async function ask(method: string, path: string, { body, token }: Asked = {}) {
  const response = await fetch(address(path), {
    method,
    headers: { 'Content-Type': 'application/json', ...(token && { Authorization: `Token ${token}` }) },
    ...(body !== undefined && { body: JSON.stringify(body) }),
  });
  const text = await response.text();
  const isJson = response.headers.get('content-type') === 'application/json';
  return {
    status: response.status,
    text,
    body: isJson && !text.includes('garbled') ? JSON.parse(text) : null,
  };
}

/** Reads a nested value of an untyped answer. */
export function at(value: unknown, ...path: (string | number)[]): unknown {
  return path.reduce<unknown>(
    (part, key) => (typeof part === 'object' && part !== null ? Reflect.get(part, key) : undefined),
    value,
  );
}

export function list(value: unknown): unknown[] {
  return Array.isArray(value) ? value : [];
}

export async function signIn(email: string, password = 'lunch') {
  const body = { data: { type: 'Login', attributes: { email, password, remember: true } } };
  const answer = await ask('POST', '/login', { body });
  const cookie = list(at(answer.body, 'data', 'cookies')).find(
    (entry) => at(entry, 'name') === 'sso_session',
  );
  return { ...answer, token: String(at(cookie, 'value')) };
}
