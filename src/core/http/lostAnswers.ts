import { whenInSight } from '@/platform/absence';

/**
 * A change ends as saved, refused or unconfirmed. It is unconfirmed if its answer was lost, came too late or can't be
 * read: then nobody knows whether the backend has saved it. The app says so in the same words everywhere, and the
 * screens load again. See `onUnconfirmedChange`.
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

/** The error of an unconfirmed change. It tells the user by itself, so code that catches it shows no message. */
export function lostAnswer(): Error {
  const error = Object.assign(new Error(CHANGE_UNCONFIRMED), {
    code: 'unconfirmed',
    doNotNotifySentry: true,
    /** Code that catches the error can set this. Then the user sees no message. */
    isSilent: false,
  });
  // Wait a moment, so that the code that catches the error can set `isSilent` first.
  setTimeout(() => {
    // Wait once more, because a return on another day first replaces all screens. The new ones must hear of it.
    if (!error.isSilent) whenInSight(() => setTimeout(tell));
  });
  return error;
}

/**
 * Waits for the answer to a change. Without one it throws `lostAnswer`, unless the caller has cancelled the request.
 */
export async function confirmChange(sending: Promise<Response>, signal?: AbortSignal): Promise<Response> {
  const response = await sending.catch((error: unknown) => {
    throw signal?.aborted ? error : lostAnswer();
  });
  // A gateway sends these statuses if the backend's answer didn't reach it.
  if (response.status === 502 || response.status === 504) throw lostAnswer();
  return response;
}

interface Creation<Stored> {
  /** Identifies the thing. The user can have only one with this key. */
  key: string;
  create: () => Promise<Stored>;
  /** Asks the backend for the thing. */
  find: () => Promise<Stored | null | undefined>;
  /** Changes the existing thing into what `create` would have created. */
  change: (stored: Stored) => Promise<Stored>;
}

/** The keys of things that may exist, although the answer to their creation was lost. */
const unknown = new Set<string>();

/** For tests, which share this module. */
export const forgetCreations = (): void => unknown.clear();

/**
 * For a request that may have created several things: the next `createOnce` with this key first checks whether its
 * thing exists.
 */
export const mayExist = (key: string): void => void unknown.add(key);

async function createUnlessStored<Stored>({ change, create, find, key }: Creation<Stored>): Promise<Stored> {
  if (unknown.has(key)) {
    const stored = await find().catch(() => {
      throw lostAnswer();
    });
    if (stored) {
      const changed = await change(stored);
      // Not earlier: if the change fails, the thing still exists.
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

/** The running creation of each key. It resolves to the thing, or to undefined if there is none. */
const underWay = new Map<string, Promise<unknown>>();

/**
 * Creates a thing that must not exist twice. If an earlier call has created it, or may have, this changes the existing
 * thing instead. If the answer is lost, this looks for the thing, and succeeds if it exists.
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
