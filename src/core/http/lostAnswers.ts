/**
 * A change is done, refused or unconfirmed: the answer of an unconfirmed one was lost, came too late or can't be read,
 * so nobody knows whether the server has made it. The user is told in the same words everywhere, and what is on the
 * screen loads again. See `onUnconfirmedChange`.
 */

export const CHANGE_UNCONFIRMED = "We couldn't confirm your last change. Please check it.";

export const isLostAnswer = (error: unknown): boolean =>
  typeof error === 'object' && error !== null && 'code' in error && error.code === 'unconfirmed';

const listeners = new Set<() => void>();

/** Calls `listener` whenever a change stays unconfirmed. Returns the function that ends this. */
export function onUnconfirmedChange(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Failures that `createOnce` looks into before anybody is told. */
const inQuestion = new WeakSet<object>();

/** The failure of an unconfirmed change. Whoever catches it has nothing to tell the user: that happens here. */
export function lostAnswer(): Error {
  const error = Object.assign(new Error(CHANGE_UNCONFIRMED), {
    code: 'unconfirmed',
    doNotNotifySentry: true,
  });
  // In the next task: its catchers come first.
  setTimeout(() => {
    if (!inQuestion.has(error)) for (const listener of listeners) listener();
  });
  return error;
}

interface Creation<Stored> {
  /** Names the thing, of which the user has one at most. */
  key: string;
  create: () => Promise<Stored>;
  /** Asks the server for the thing. */
  find: () => Promise<Stored | null | undefined>;
  /** Makes a stored thing what `create` would have made. */
  change: (stored: Stored) => Promise<Stored>;
}

/** The things that may exist, although their creation got no answer. */
const unknown = new Set<string>();

/**
 * Creates a thing, unless an earlier creation without an answer has done so already: then it changes that one. A
 * creation whose own answer is lost succeeds if the thing turns up.
 */
export async function createOnce<Stored>({ change, create, find, key }: Creation<Stored>): Promise<Stored> {
  if (unknown.has(key)) {
    const stored = await find();
    unknown.delete(key);
    if (stored) return change(stored);
  }
  try {
    return await create();
  } catch (error) {
    if (!isLostAnswer(error)) throw error;
    inQuestion.add(error as Error);
    unknown.add(key);
    const stored = await find().catch(() => undefined);
    if (!stored) throw lostAnswer();
    unknown.delete(key);
    return stored;
  }
}
