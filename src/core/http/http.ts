import { config } from '../config';
import { logout } from '../session/logout';
import type { SessionCookies } from '../session/storage';
import { startTimeLimit } from '../timeLimit';
import { dropEarlyAnswers, takeEarlyAnswer } from './earlyRequests';
import { getHeaders } from './headers';
import { confirmChange, lostAnswer } from './lostAnswers';
import { noteRequest, noteUnanswered, type SentRequest, watch } from './unansweredRequests';

export interface RequestOptions {
  /** Used instead of the stored session, even if it has no token. */
  cookies?: SessionCookies | null;
}

export interface ResponseError extends Error {
  /** The status code as text: see `statusOf`. */
  stack: string;
}

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

export function build_url(path: string): string {
  return config.apiUrlBase + path;
}

/** `?name=value&...` without the absent values. Values are encoded; the commas between ids stay. */
export function build_query(values: Record<string, string | number | boolean | null | undefined>): string {
  const pairs = Object.entries(values)
    .filter(([, value]) => value !== null && value !== undefined)
    .map(([name, value]) => `${name}=${encodeQueryValue(String(value))}`);
  return pairs.length > 0 ? `?${pairs.join('&')}` : '';
}

function encodeQueryValue(value: string): string {
  return encodeURIComponent(value).replaceAll('%2C', ',');
}

/** The request of each response. `readBody` needs it, because the time limit also covers the body. */
const requestOf = new WeakMap<Response, SentRequest>();

export function makeRequest(
  url: string,
  method: Method,
  options?: RequestOptions,
  body?: unknown,
  signal?: AbortSignal,
  isChange = false,
): Promise<Response> {
  const request = noteRequest({ isChange, limit: startTimeLimit(url, signal), signal });
  return watch(request, async () => {
    const headers = await getHeaders(options);
    const earlyAnswer = method === 'GET' ? takeEarlyAnswer(url, headers) : undefined;
    // Without an early answer, await nothing here, so that requests leave in the order in which they are made.
    const response =
      (earlyAnswer && (await earlyAnswer)) ??
      (await fetch(url, {
        credentials: 'omit',
        headers,
        method,
        signal: request.limit.signal,
        ...(body ? { body: JSON.stringify(body) } : {}),
      }));
    requestOf.set(response, request);
    // A gateway sends these statuses if the backend gives no answer.
    if (response.status >= 502 && response.status <= 504) noteUnanswered(request);
    return response;
  });
}

/**
 * Throws if a web page came instead of the answer, such as the sign-in page of an office's proxy. The content type
 * isn't enough to tell, because the backend also calls an empty answer "text/html".
 */
export async function refuseWebPage(response: Response): Promise<Response> {
  const request = requestOf.get(response);
  if (!request || !response.headers.get('Content-Type')?.includes('html')) return response;
  await watch(request, async () => {
    // The caller may still read the response itself.
    const text = await response.clone().text();
    if (text.trimStart().startsWith('<')) throw new SyntaxError('A web page came in place of the answer');
  });
  return response;
}

function change(...[url, method, options, body, signal]: Parameters<typeof makeRequest>): Promise<Response> {
  dropEarlyAnswers();
  const sending = makeRequest(url, method, options, body, signal, true).then((response) => {
    // The record is already gone, which is what the caller wants.
    if (method === 'DELETE' && response.status === 404) return new Response(null, { status: 204 });
    return response.ok ? refuseWebPage(response) : response;
  });
  return confirmChange(sending, signal);
}

/**
 * Reads the body, whatever the status. Use this instead of `response.json()`: the body arrives after the status, so it
 * can still get lost or come too late.
 */
export async function readBody<Body = unknown>(response: Response): Promise<Body> {
  const request = requestOf.get(response);
  try {
    return await (request ? watch(request, () => response.json()) : response.json());
  } catch (error) {
    throw request?.isChange && response.ok && !request.signal?.aborted ? lostAnswer() : error;
  }
}

/**
 * Whether the backend has refused the request. 408 (too slow) and 429 (too many requests) say nothing about the request
 * itself.
 */
export const isRefusal = (status: number): boolean =>
  status >= 400 && status < 500 && status !== 408 && status !== 429;

export const get = (url: string, options?: RequestOptions, signal?: AbortSignal) =>
  makeRequest(url, 'GET', options, undefined, signal);

/** A POST that saves nothing that a screen shows, such as a calculation or a sign-in. */
export const ask = (url: string, body?: unknown, options?: RequestOptions) =>
  makeRequest(url, 'POST', options, body);

export const post = (url: string, body?: unknown, options?: RequestOptions) =>
  change(url, 'POST', options, body);

export const put = (url: string, body?: unknown, options?: RequestOptions, signal?: AbortSignal) =>
  change(url, 'PUT', options, body, signal);

export const patch = (url: string, body?: unknown, options?: RequestOptions, signal?: AbortSignal) =>
  change(url, 'PATCH', options, body, signal);

export const remove = (url: string, options?: RequestOptions) => change(url, 'DELETE', options);

export function responseError(response: Response, context?: string): ResponseError {
  const message = `\`${response.url}\` failed with status code: ${response.status} ${response.statusText}.`;
  return Object.assign(new Error(message), {
    ...(context ? { name: context } : {}),
    stack: String(response.status),
  });
}

/** The status of a `responseError`. NaN for any other failure, such as one without an answer. */
export const statusOf = (error: unknown): number => Number((error instanceof Error && error.stack) || NaN);

/**
 * The body of a successful answer. After a failure it throws an error with `context` as its name. The caller chooses
 * the type.
 */
export async function readAnswer<Body = unknown>(response: Response, context?: string): Promise<Body> {
  if (!response.ok) await throw_resp_error(response, context);
  return readBody<Body>(response);
}

/** Throws the error of a failed response. When the session was refused, the user is signed out first. */
export async function throw_resp_error(response: Response, context?: string): Promise<never> {
  const error = responseError(response, context);
  if (response.status === 401 || response.status === 403) await logout('the backend refused the session');
  throw error;
}
