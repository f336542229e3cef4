import { config } from '../config';
import { getCookies, getStartPaths, setStartPaths } from '../session/storage';
import { startTimeLimit } from '../timeLimit';
import { DATE_FORMATS, getToday } from '../values/dates';
import { getHeaders } from './headers';

/**
 * Nearly every start asks for the same things, one after the other, because each answer says what to ask next. So a
 * start first sends the requests of the last one, all at once, and each answer waits here for the request that it
 * belongs to. What goes wrong with them has no effect: then that request is sent as if there were none of this.
 */

/** How long a start lasts. Afterwards no early answer is used. */
const START_MS = 10_000;
/** The first screen needs about a dozen. Behind them come the menus of other days that the user has looked at meanwhile. */
const MOST_REQUESTS = 20;

/** An address with nothing but ids, days and flags is kept for the next start. Another may hold what somebody typed. */
const HOLDS_NO_TEXT = /^[\w/-]+([?&]\w+=([\d,-]+|true|false))*$/;

interface Start {
  /** Its session, as requests name it. */
  authorization: string;
  /** A phone stops the timers of an application that isn't in front, so the timer alone would end it too late. */
  endsAt: number;
  /** What it has asked for. */
  paths: Set<string>;
  answers: Map<string, Promise<Response | undefined>>;
}

/** Absent when nobody was signed in. */
let start: Start | undefined;

/** Most starts are the first of their day, and ask for that day. */
const changeDay = (path: string, from: string, to: string) =>
  path.replace(new RegExp(`\\bdate=${from}`), `date=${to}`);
const getDay = () => getToday(DATE_FORMATS.YYYYMMDD);

async function send(path: string, headers: Record<string, string>): Promise<Response | undefined> {
  const url = config.apiUrlBase + path;
  const limit = startTimeLimit(url);
  const request = fetch(url, { credentials: 'omit', headers, signal: limit.signal });
  const response = await limit.within(request).catch(() => undefined);
  return response?.ok ? response : undefined;
}

/** To be called before anything else asks for something. The next start repeats what this one asks for. */
export async function repeatLastStart(): Promise<void> {
  const [cookies, lastPaths] = await Promise.all([getCookies(), getStartPaths()]);
  const headers = await getHeaders({ cookies: cookies ?? {} });
  if (!headers.Authorization) return;
  const repeated = new Set(lastPaths?.map((path) => changeDay(path, 'today', getDay())));
  const answers = new Map([...repeated].map((path) => [path, send(path, headers)]));
  const paths = new Set<string>();
  start = { answers, authorization: headers.Authorization, endsAt: Date.now() + START_MS, paths };
  setTimeout(() => {
    answers.clear();
    const kept = [...paths].filter((path) => HOLDS_NO_TEXT.test(path)).slice(0, MOST_REQUESTS);
    void setStartPaths(kept.map((path) => changeDay(path, getDay(), 'today')));
  }, START_MS);
}

/** The answer to the same request of the same session, if that was sent early and has succeeded. It serves only once. */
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

/** A change makes worthless what was asked before it. */
export const dropEarlyAnswers = (): void => start?.answers.clear();
