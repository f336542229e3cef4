import { config } from '../config';
import { getCookies, getStartPaths, setStartPaths } from '../session/storage';
import { startTimeLimit } from '../timeLimit';
import { DATE_FORMATS, getToday } from '../values/dates';
import { getHeaders } from './headers';

/**
 * Nearly every start asks for the same data, one request after the other, because each answer says what to ask next. To
 * save time, a start first sends all requests of the last start at once. Each answer waits here until the app asks for
 * it. If an early request fails, the app sends its own as usual.
 */

/** How long a start lasts. Afterwards no early answer is used. */
const START_MS = 10_000;
/**
 * The first screen needs about a dozen. Behind them come the menus of other days that the user has looked at meanwhile.
 */
const MOST_REQUESTS = 20;

/**
 * Only addresses with nothing but ids, days and flags are stored for the next start. Others may contain what the user
 * typed.
 */
const HOLDS_NO_TEXT = /^[\w/-]+([?&]\w+=([\d,-]+|true|false))*$/;

interface Start {
  /** The `Authorization` header of its requests. */
  authorization: string;
  /** Checked besides the timer, because a phone stops the timers of an app in the background. */
  endsAt: number;
  /** The paths that the app has asked for since this start. */
  paths: Set<string>;
  answers: Map<string, Promise<Response | undefined>>;
}

/** Absent when nobody was signed in. */
let start: Start | undefined;

/** Stored paths contain "today" in place of the date, because the next start is usually on another day. */
const changeDay = (path: string, from: string, to: string) =>
  path.replace(new RegExp(`\\bdate=${from}`), `date=${to}`);

async function send(path: string, headers: Record<string, string>): Promise<Response | undefined> {
  const url = config.apiUrlBase + path;
  const limit = startTimeLimit(url);
  const request = fetch(url, { credentials: 'omit', headers, signal: limit.signal });
  const response = await limit.within(request).catch(() => undefined);
  return response?.ok ? response : undefined;
}

/**
 * Call this before any other request. Sends the requests of the last start, and notes those of this one for the next.
 */
export async function repeatLastStart(): Promise<void> {
  const [cookies, lastPaths] = await Promise.all([getCookies(), getStartPaths()]);
  const headers = await getHeaders({ cookies: cookies ?? {} });
  if (!headers.Authorization) return;
  const day = getToday(DATE_FORMATS.YYYYMMDD);
  const repeated = new Set(lastPaths?.map((path) => changeDay(path, 'today', day)));
  const answers = new Map([...repeated].map((path) => [path, send(path, headers)]));
  const paths = new Set<string>();
  start = { answers, authorization: headers.Authorization, endsAt: Date.now() + START_MS, paths };
  // If the user leaves earlier, a phone runs this only on their return, which may be on another day.
  setTimeout(() => {
    answers.clear();
    const kept = [...paths].filter((path) => HOLDS_NO_TEXT.test(path)).slice(0, MOST_REQUESTS);
    void setStartPaths(kept.map((path) => changeDay(path, day, 'today')));
  }, START_MS);
}

/** The early answer to the same request of the same session, if there is one. Each answer is used only once. */
export function takeEarlyAnswer(
  url: string,
  { Authorization }: Record<string, string>,
): Promise<Response | undefined> | undefined {
  if (!start || Authorization !== start.authorization || Date.now() > start.endsAt) return undefined;
  const { answers, paths } = start;
  const path = url.slice(config.apiUrlBase.length);
  paths.add(path);
  const answer = answers.get(path);
  answers.delete(path);
  return answer;
}

/** After a change, earlier answers may be outdated. */
export const dropEarlyAnswers = (): void => start?.answers.clear();
