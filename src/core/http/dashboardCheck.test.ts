import { getUserEnabledDashboardForMobile } from './dashboardCheck';

jest.useFakeTimers();

const lost = () => Promise.reject(new TypeError('Network request failed'));
const status =
  (code: number, seconds = 0) =>
  async () => {
    if (seconds > 0) await new Promise((resolve) => setTimeout(resolve, seconds * 1000));
    return new Response('true', { status: code });
  };

test.each([
  ['one failure', [status(503), status(200)], true, [0, 1.5]],
  ['too many requests, and too slow ones', [status(429), status(408), status(200)], true, [0, 1.5, 3]],
  ['an outage', [status(500), status(502), status(503), status(200)], undefined, [0, 1.5, 3]],
  ['a slow outage', [status(504, 10), status(200)], undefined, [0]],
  ['a refusal', [status(403), status(200)], false, [0]],
  ['no network', [lost, status(200)], 'lost', [0]],
  ['a network that goes meanwhile', [status(503), lost, status(200)], 'lost', [0, 1.5]],
])(
  'the check for the interface is repeated only while the backend fails quickly: %s',
  async (_, answers, outcome, times) => {
    const queue = [...answers];
    const sent: number[] = [];
    const start = Date.now();
    globalThis.fetch = () => {
      sent.push((Date.now() - start) / 1000);
      return queue.shift()!();
    };
    const answer = getUserEnabledDashboardForMobile({ cookies: {} }).catch(() => 'lost');
    await jest.advanceTimersByTimeAsync(30_000);
    expect({ outcome: await answer, sent }).toEqual({ outcome, sent: times });
  },
);
