import { config } from '../config';
import { logout } from '../session/logout';
import type { SessionCookies } from '../session/storage';
import { startTimeLimit } from '../timeLimit';
import { dropEarlyAnswers, takeEarlyAnswer } from './earlyRequests';
import { getHeaders } from './headers';
import { confirmChange, lostAnswer } from './lostAnswers';
import { noteRequest, noteUnanswered, type SentRequest, watch } from './unansweredRequests';

export interface RequestOptions {
  /** When present, this session's token is used, even if it is empty. */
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

/** A request's time and its outcome include the body, which callers read later. */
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
    // Without one nothing is awaited, so that requests leave in the order in which they are made.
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
    // With these a gateway answers in place of the services.
    if (response.status >= 502 && response.status <= 504) noteUnanswered(request);
    return response;
  });
}

/**
 * Fails for a web page in place of the answer, such as the sign-in page of an office's proxy. Its type alone doesn't tell:
 * services call an empty answer "text/html", too.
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
    // Deleting what is gone succeeds.
    if (method === 'DELETE' && response.status === 404) return new Response(null, { status: 204 });
    return response.ok ? refuseWebPage(response) : response;
  });
  return confirmChange(sending, signal);
}

/**
 * The body, whatever the status. It arrives after the status, so the network can still be lost, or the time be over, in
 * between. No other code reads a body, but for `refuseWebPage`.
 */
export async function readBody<Body = unknown>(response: Response): Promise<Body> {
  const request = requestOf.get(response);
  try {
    return await (request ? watch(request, () => response.json()) : response.json());
  } catch (error) {
    throw request?.isChange && response.ok && !request.signal?.aborted ? lostAnswer() : error;
  }
}

/** Whether the service has said no. One that was asked too slowly or too often (408, 429) hasn't looked at the question. */
export const isRefusal = (status: number): boolean =>
  status >= 400 && status < 500 && status !== 408 && status !== 429;

export const get = (url: string, options?: RequestOptions, signal?: AbortSignal) =>
  makeRequest(url, 'GET', options, undefined, signal);

/** A POST that changes nothing on the server, or nothing that the screen shows: a calculation, a sign-in. */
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

/** The body of an answer. A failed one throws its error, which names the context. The caller chooses the type. */
export async function readAnswer<Body = unknown>(response: Response, context?: string): Promise<Body> {
  if (!response.ok) await throw_resp_error(response, context);
  return readBody<Body>(response);
}

/** Throws the error of a failed response. When the session was refused, the user is signed out first. */
export async function throw_resp_error(response: Response, context?: string): Promise<never> {
  const error = responseError(response, context);
  if (response.status === 401 || response.status === 403) await logout('a service refused the session');
  throw error;
}
