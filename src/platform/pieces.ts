export interface TextStorage {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
}

// A character takes up to three bytes, and an entry holds about 2,048.
const PIECE_LENGTH = 600;

const pieceKey = (key: string, version: string, index: number) => `${key}.${version}.${index}`;

interface Head {
  version: string;
  count: number;
}

function parseHead(head: string | null): Head | null {
  const [, version, count] = /^([ab]):(\d+)$/.exec(head ?? '') ?? [];
  return version ? { version, count: Number(count) } : null;
}

/**
 * The entry under `key` lists the current pieces. New pieces are written beside the old ones and this entry last, so an
 * interrupted write leaves the old text readable.
 */
export async function writeInPieces(storage: TextStorage, key: string, value: string): Promise<void> {
  const old = await findOld(storage, key);
  const version = old?.version === 'a' ? 'b' : 'a';
  const count = Math.max(1, Math.ceil(value.length / PIECE_LENGTH));
  for (let index = 0; index < count; index += 1) {
    const piece = value.slice(index * PIECE_LENGTH, (index + 1) * PIECE_LENGTH);
    await storage.set(pieceKey(key, version, index), piece);
  }
  await storage.set(key, `${version}:${count}`);
  if (old) await removeOld(storage, key, old);
}

export async function readInPieces(storage: TextStorage, key: string): Promise<string | null> {
  const head = parseHead(await storage.get(key));
  if (!head) return null;
  let text = '';
  for (let index = 0; index < head.count; index += 1) {
    const piece = await storage.get(pieceKey(key, head.version, index));
    if (piece === null) throw new Error(`A piece of the stored "${key}" is missing`);
    text += piece;
  }
  return text;
}

export async function removePieces(storage: TextStorage, key: string): Promise<void> {
  const head = await findOld(storage, key);
  await storage.remove(key);
  if (head) await removeOld(storage, key, head);
}

/** Old pieces can be unreadable, because the system lost their key. That must not prevent saving a new text. */
async function findOld(storage: TextStorage, key: string): Promise<Head | null> {
  return parseHead(await storage.get(key).catch(() => null));
}

async function removeOld(storage: TextStorage, key: string, head: Head): Promise<void> {
  for (let index = 0; index < head.count; index += 1) {
    await storage.remove(pieceKey(key, head.version, index));
  }
}
