import { logout } from '../session/logout';
import { getCookies } from '../session/storage';
import { build_query, get, post, readAnswer, throw_resp_error } from './http';
import { hasUnansweredSince, markRequests } from './unansweredRequests';

jest.mock('../session/logout', () => ({ logout: jest.fn(async () => undefined) }));
jest.mock('../session/storage', () => ({ getCookies: jest.fn() }));

const fetchMock = jest.fn<Promise<Response>, [string, RequestInit]>();
globalThis.fetch = fetchMock as typeof fetch;
const sentHeaders = () => fetchMock.mock.lastCall?.[1].headers;

beforeEach(() => {
  jest.useFakeTimers();
  jest.mocked(getCookies).mockResolvedValue({ sso_session: 'stored' });
  fetchMock.mockReset();
  fetchMock.mockResolvedValue(new Response('{}'));
});

test.each([
  ['no options', undefined, 'Token stored', 1],
  ['the given session', { cookies: { sso_session: 'given' } }, 'Token given', 0],
  ['a given session without a token', { cookies: {} }, undefined, 0],
  ['no session yet', { cookies: null }, 'Token stored', 1],
])('%s decides the token, and whether the slow storage is read', async (_, options, authorization, reads) => {
  await get('/x', options);
  expect(getCookies).toHaveBeenCalledTimes(reads);
  expect(sentHeaders()).toEqual({
    Accept: 'application/json',
    'Content-Type': 'application/json',
    'X-Requested-With': 'XMLHttpRequest',
    ...(authorization ? { Authorization: authorization } : {}),
  });
});

test('an empty record is sent as the body, and without a record there is none', async () => {
  await post('/x', {});
  expect(fetchMock.mock.lastCall?.[1].body).toBe('{}');
  await post('/x');
  expect(fetchMock.mock.lastCall?.[1]).not.toHaveProperty('body');
});

test.each([
  [401, 1],
  [403, 1],
  [500, 0],
])('status %i signs out %i times and always fails', async (status, times) => {
  const response = new Response('<html>', { status, statusText: 'Oh' });
  await expect(throw_resp_error(response, 'could not load')).rejects.toMatchObject({
    name: 'could not load',
    stack: String(status),
    message: `\`\` failed with status code: ${status} Oh.`,
  });
  expect(logout).toHaveBeenCalledTimes(times);
});

test('a request without an answer counts as unanswered, an aborted one does not', async () => {
  const start = markRequests();
  const controller = new AbortController();
  controller.abort();
  fetchMock.mockRejectedValue(new Error('no network'));
  await expect(get('/x', {}, controller.signal)).rejects.toThrow();
  expect(hasUnansweredSince(start)).toBe(false);
  await expect(get('/x')).rejects.toThrow();
  expect(hasUnansweredSince(start)).toBe(true);
  expect(hasUnansweredSince(markRequests())).toBe(false);
});

test.each([
  ['breaks off', (body: ReadableStreamDefaultController) => body.error(new TypeError('no network'))],
  ['ends, but is no JSON', (body: ReadableStreamDefaultController) => body.close()],
])('a body that %s leaves its request unanswered', async (_, start) => {
  const mark = markRequests();
  fetchMock.mockResolvedValue(new Response(new ReadableStream({ start })));
  await expect(readAnswer(await get('/x'))).rejects.toThrow();
  expect(hasUnansweredSince(mark)).toBe(true);
});

describe('after thirty seconds', () => {
  const lateHead = () =>
    new Promise<Response>((resolve) => setTimeout(() => resolve(new Response(new ReadableStream())), 20_000));

  test.each([
    ['without an answer', () => new Promise<Response>(() => {})],
    ['whose body stalls', lateHead],
  ])('a request %s is given up as unanswered, and not sent again', async (_, answer) => {
    const mark = markRequests();
    const newerRequest = new AbortController();
    const onFailure = jest.fn();
    fetchMock.mockImplementation(answer);
    get('/x', {}, newerRequest.signal).then(readAnswer).catch(onFailure);
    await jest.advanceTimersByTimeAsync(29_999);
    expect(onFailure).not.toHaveBeenCalled();
    await jest.advanceTimersByTimeAsync(1);
    expect(onFailure).toHaveBeenCalledWith(new TypeError('Network request timed out'));
    expect(fetchMock.mock.calls.map(([, { signal }]) => signal?.aborted)).toEqual([true]);
    expect(hasUnansweredSince(mark)).toBe(true);
  });
});

test.each([
  ['start=2026-03-09&end=2026-06-14', 0],
  ['start=2026-03-10&end=2026-03-10', 1],
])("the long list of many weeks' meals gets minutes (%s: given up %i times)", async (days, times) => {
  const onFailure = jest.fn();
  fetchMock.mockImplementation(() => new Promise<Response>(() => {}));
  get(`/api/v4/pantrio/meals?${days}&address_id=412`).catch(onFailure);
  await jest.advanceTimersByTimeAsync(110_000);
  expect(onFailure).toHaveBeenCalledTimes(times);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(onFailure).toHaveBeenCalledTimes(1);
});

test('query values are encoded, commas between ids stay', () => {
  expect(build_query({ location_id: '12,34', meal_type: 'Happy Hour', date: null })).toBe(
    '?location_id=12,34&meal_type=Happy%20Hour',
  );
});
