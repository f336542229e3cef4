import { whenInSight } from '@/platform/absence';

/**
 * A change is done, refused or unconfirmed: the answer of an unconfirmed one was lost, came too late or can't be read,
 * so nobody knows whether the server has made it. The user is told in the same words everywhere, and what is on the
 * screen loads again. See `onUnconfirmedChange`.
 */

export const CHANGE_UNCONFIRMED = "We couldn't confirm your last change. Please check it.";

export const isLostAnswer = (error: unknown): error is Error & { isSilent: boolean } =>
  typeof error === 'object' && error !== null && 'code' in error && error.code === 'unconfirmed';

const listeners = new Set<() => void>();

/** Calls `listener` whenever a change stays unconfirmed. Returns the function that ends this. */
export function onUnconfirmedChange(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

function tell(): void {
  for (const listener of listeners) listener();
}

/** The failure of an unconfirmed change. Whoever catches it has nothing to tell the user: that happens here. */
export function lostAnswer(): Error {
  const error = Object.assign(new Error(CHANGE_UNCONFIRMED), {
    code: 'unconfirmed',
    doNotNotifySentry: true,
    /** Nobody is told. */
    isSilent: false,
  });
  // In the next task: its catchers come first.
  setTimeout(() => {
    if (!error.isSilent) whenInSight(tell);
  });
  return error;
}

/** For a change that is being sent. Without an answer it fails with `lostAnswer`, unless its caller has cancelled it. */
export async function confirmChange(sending: Promise<Response>, signal?: AbortSignal): Promise<Response> {
  const response = await sending.catch((error: unknown) => {
    throw signal?.aborted ? error : lostAnswer();
  });
  // With these a gateway says that it has lost the answer.
  if (response.status === 502 || response.status === 504) throw lostAnswer();
  return response;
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

/** For a request that may have created more than one thing: the next creation of each looks first. */
export const mayExist = (key: string): void => void unknown.add(key);

async function createUnlessStored<Stored>({ change, create, find, key }: Creation<Stored>): Promise<Stored> {
  if (unknown.has(key)) {
    const stored = await find().catch(() => {
      throw lostAnswer();
    });
    if (stored) {
      const changed = await change(stored);
      // Only now: after a failed change the thing is still there.
      unknown.delete(key);
      return changed;
    }
    unknown.delete(key);
  }
  try {
    return await create();
  } catch (error) {
    if (!isLostAnswer(error)) throw error;
    error.isSilent = true;
    unknown.add(key);
    const stored = await find().catch(() => undefined);
    if (!stored) throw lostAnswer();
    unknown.delete(key);
    return stored;
  }
}

/** The latest creation of each thing, while it runs. It ends with the thing, if that exists by then. */
const underWay = new Map<string, Promise<unknown>>();

/**
 * Creates a thing, unless an earlier creation has done so already, or may have without an answer: then it changes that
 * one. A creation whose own answer is lost succeeds if the thing turns up.
 */
export async function createOnce<Stored>(creation: Creation<Stored>): Promise<Stored> {
  const { change, key } = creation;
  const earlier = underWay.get(key) as Promise<Stored | undefined> | undefined;
  const saving = earlier
    ? earlier.then((stored) => (stored ? change(stored) : createUnlessStored(creation)))
    : createUnlessStored(creation);
  const stored = saving.catch(() => earlier);
  underWay.set(key, stored);
  try {
    return await saving;
  } finally {
    if (underWay.get(key) === stored) underWay.delete(key);
  }
}
