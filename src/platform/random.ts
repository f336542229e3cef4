import { getRandomValues } from 'expo-crypto';

/** Bytes that nobody can guess, drawn by the system's secure generator on phones and in browsers. */
export const getSecureRandomBytes = (count: number): Uint8Array => getRandomValues(new Uint8Array(count));
