import { getRandomValues } from 'expo-crypto';

/** Random bytes from the system's secure generator. */
export const getSecureRandomBytes = (count: number): Uint8Array => getRandomValues(new Uint8Array(count));
