import { logout } from '../session/logout';
import { getStartPaths, setCookiesInLocalStorage, setStartPaths } from '../session/storage';
import { repeatLastStart } from './earlyRequests';
import { build_url, get, post, readAnswer } from './http';
import { hasUnansweredSince, markRequests } from './unansweredRequests';

jest.mock('../session/logout', () => ({ logout: jest.fn() }));

/** The requests that were sent, each as its session and path. The answers are numbered. */
const asked: string[] = [];
const serve = async (url: string, { headers, method = 'GET' }: RequestInit = {}) => {
  const { Authorization } = (headers ?? {}) as Record<string, string>;
  asked.push(`${Authorization?.slice('Token '.length)} ${method} ${url.slice(build_url('').length)}`);
  return new Response(String(asked.length));
};
const fetchMock = jest.fn(serve);
globalThis.fetch = fetchMock as unknown as typeof fetch;

const maya = { cookies: { sso_session: 'maya' } };
const load = async (path: string, options = maya) => readAnswer(await get(build_url(path), options));
const endStart = () => jest.advanceTimersByTimeAsync(10_000);

/** The last start asked for the menus, as this one does. */
async function startAgain(): Promise<void> {
  await setStartPaths(['/menus']);
  await repeatLastStart();
}

beforeEach(async () => {
  jest.useFakeTimers({ now: new Date(2026, 2, 10, 8) });
  await setCookiesInLocalStorage(maya.cookies);
  asked.length = 0;
});

afterEach(async () => {
  await endStart();
  jest.useRealTimers();
});

test('a start sends the requests of the last one together, and each answer serves one request', async () => {
  await repeatLastStart();
  await load('/me');
  await load('/menus?date=2026-03-10&location_id=1,2');
  await load('/week?start_date=2026-03-10&all=true');
  await endStart();
  asked.length = 0;

  jest.setSystemTime(new Date(2026, 2, 11, 8));
  await repeatLastStart();
  const together = [
    'maya GET /me',
    'maya GET /menus?date=2026-03-11&location_id=1,2',
    'maya GET /week?start_date=2026-03-10&all=true',
  ];
  expect(asked).toEqual(together);
  expect(await load('/menus?date=2026-03-11&location_id=1,2')).toBe(2);
  expect(await load('/me')).toBe(1);
  expect(asked).toEqual(together);
  expect(await load('/me')).toBe(4);
});

test('a start that the phone interrupted overnight still tells the next one what to ask', async () => {
  await repeatLastStart();
  await load('/menus?date=2026-03-10');
  jest.setSystemTime(new Date(2026, 2, 11, 8));
  await endStart();
  expect(await getStartPaths()).toEqual(['/menus?date=today']);
});

test.each([
  ['of another session', 'renewed', async () => {}],
  ['from before a change', 'maya', () => post(build_url('/orders'), {}, maya)],
  ['of some seconds ago', 'maya', async () => jest.setSystemTime(Date.now() + 10_001)],
])('an answer %s is not used', async (_, session, happen) => {
  await startAgain();
  await happen();
  const count = asked.length;
  expect(await load('/menus', { cookies: { sso_session: session } })).toBe(count + 1);
});

test.each([
  ['fails', async () => new Response('Oh', { status: 500 })],
  ['is refused', async () => new Response('No', { status: 401 })],
  ['gets no answer', () => Promise.reject(new TypeError('no network'))],
])('after an early request that %s, the app sends its own', async (_, answer) => {
  const mark = markRequests();
  fetchMock.mockImplementationOnce(answer);
  await startAgain();
  expect(await load('/menus')).toBe(1);
  expect(hasUnansweredSince(mark)).toBe(false);
  expect(logout).not.toHaveBeenCalled();
});

test('requests that change something, or may contain what the user typed, are not stored', async () => {
  await repeatLastStart();
  await post(build_url('/orders'), {}, maya);
  await load('/users?filter[email]=nina');
  await load('/users?name=nina');
  await load('/users/nina%40fernhill.example');
  await load('/menus');
  await endStart();
  expect(await getStartPaths()).toEqual(['/menus']);
});

test('whoever looks through many days at once does not slow down the next start', async () => {
  await repeatLastStart();
  for (let day = 10; day < 40; day += 1) await load(`/menus/${day}`);
  await endStart();
  const kept = await getStartPaths();
  expect([kept?.[0], kept?.length]).toEqual(['/menus/10', 20]);
});
