/*
 * Runs the piecewise storage against an in-memory map that refuses oversized entries and can be
 * told to fail after some writes. The tests cover replacing and removing texts, unreadable entries
 * and interrupted writes.
 */
import { readInPieces, removePieces, writeInPieces } from './pieces';

function memory(limit = 2048) {
  const entries = new Map<string, string>();
  let writesLeft = Infinity;
  return {
    entries,
    failAfter: (writes: number) => {
      writesLeft = writes;
    },
    get: async (key: string) => entries.get(key) ?? null,
    set: async (key: string, value: string) => {
      // Counts bytes, not characters, so pieces that are too long for multi-byte text fail here.
      if (Buffer.byteLength(value) > limit || writesLeft <= 0) throw new Error('refused');
      writesLeft -= 1;
      entries.set(key, value);
    },
    remove: async (key: string) => {
      entries.delete(key);
    },
  };
}

/**
 * 4,000 characters but 10,000 bytes: seven pieces, of which a full one takes 1,500 bytes.
 */
const long = 'ü€'.repeat(2000);

test('a long text comes back whole, and nothing stays after its removal', async () => {
  const storage = memory();
  await writeInPieces(storage, 'cookies', long);
  await writeInPieces(storage, 'cookies', 'short');
  expect(await readInPieces(storage, 'cookies')).toBe('short');
  // The versions alternate: this third text goes under "a" again, whose seven earlier pieces the
  // second write removed.
  await writeInPieces(storage, 'cookies', long);
  expect(await readInPieces(storage, 'cookies')).toBe(long);
  await removePieces(storage, 'cookies');
  expect(storage.entries.size).toBe(0);
});

test('a text that the system can no longer decrypt makes way for the next one', async () => {
  const storage = memory();
  await writeInPieces(storage, 'cookies', 'lost');
  // Only reading fails; writes and removals still reach the same entries.
  const broken = { ...storage, get: () => Promise.reject(new Error('no key')) };
  await writeInPieces(broken, 'cookies', 'new');
  expect(await readInPieces(storage, 'cookies')).toBe('new');
  await removePieces(broken, 'cookies');
  expect(await readInPieces(storage, 'cookies')).toBeNull();
});

test('a write that breaks off leaves the old text', async () => {
  const storage = memory();
  await writeInPieces(storage, 'cookies', 'old');
  // Two of the seven pieces get stored and the third is refused, before the head entry could point
  // to them.
  storage.failAfter(2);
  await expect(writeInPieces(storage, 'cookies', long)).rejects.toThrow();
  expect(await readInPieces(storage, 'cookies')).toBe('old');
});
