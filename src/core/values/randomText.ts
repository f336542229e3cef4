import { getSecureRandomBytes } from '@/platform/random';

const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789!@#$%^&*() -_=+';

/** Bytes from this value on are skipped: they would make the first characters more likely than the others. */
const FAIR_BYTES = 256 - (256 % ALPHABET.length);

export function getRandomString(length: number): string {
  let text = '';
  while (text.length < length) {
    for (const byte of getSecureRandomBytes(length - text.length)) {
      if (byte < FAIR_BYTES) text += ALPHABET[byte % ALPHABET.length];
    }
  }
  return text;
}
