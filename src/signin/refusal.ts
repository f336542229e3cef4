/** The fields of a refused request's answer. */
export interface Refusal {
  status?: unknown;
  detail?: unknown;
  errors?: unknown;
  /** The answer itself, when it is a text or a list and so has no fields. */
  answer?: unknown;
}

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** An error with the backend's message, for screens to show or check. */
export function createRefusal(answer: unknown): Error & Refusal {
  return Object.assign(new Error('The backend refused the request'), isRecord(answer) ? answer : { answer });
}

/** A caught value as an object whose fields can be read. */
export function readRefusal(failure: unknown): Refusal {
  return isRecord(failure) ? failure : {};
}
