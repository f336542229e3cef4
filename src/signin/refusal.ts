/** What the backend says about a refused request, under the names of its answer. */
export interface Refusal {
  status?: unknown;
  detail?: unknown;
  errors?: unknown;
}

const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null;

/** An error that carries the backend's own words, so that a screen can show or test them. */
export function createRefusal(answer: unknown): Error & Refusal {
  return Object.assign(new Error('The backend refused the request'), isRecord(answer) ? answer : {});
}

/** Whatever was caught, as something whose parts can be looked at. */
export function readRefusal(failure: unknown): Refusal {
  return isRecord(failure) ? failure : {};
}
