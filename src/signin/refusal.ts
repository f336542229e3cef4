/** The fields of a refused request's answer. */
export interface Refusal {
  status?: unknown;
  detail?: unknown;
  errors?: unknown;
}

const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null;

/** An error with the backend's message, for screens to show or check. */
export function createRefusal(answer: unknown): Error & Refusal {
  return Object.assign(new Error('The backend refused the request'), isRecord(answer) ? answer : {});
}

/** A caught value as an object whose fields can be read. */
export function readRefusal(failure: unknown): Refusal {
  return isRecord(failure) ? failure : {};
}
