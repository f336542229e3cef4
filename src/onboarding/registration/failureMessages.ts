/*
 * Turns a failed request into text for the registration screens. Both functions read the failure
 * through `readRefusal` and fall back to `GENERAL_FAILURE` when the answer holds no plain text.
 */
import { readRefusal } from '@/signin/refusal';

export const GENERAL_FAILURE = 'Something went wrong. Try again later.';

const isText = (value: unknown): value is string => typeof value === 'string' && value.trim() !== '';

/** The backend's reasons for refusing an address or a company code. Never empty. */
export function describeRefusedCode(failure: unknown): string[] {
  const { answer, errors } = readRefusal(failure);
  // A single text and a list both become a list: 'Account exists.' gives ['Account exists.'].
  // Without `errors` the whole answer is tried, so an object ends up as an entry that is no text.
  const texts: unknown[] = [errors ?? answer].flat();
  // One unusable entry discards the whole list. The length is checked because `every` is true for
  // an empty one.
  return texts.length > 0 && texts.every(isText) ? texts : [GENERAL_FAILURE];
}

export interface AccountFailure {
  errorMessage: string;
  isLoginLinkVisible: boolean;
}

export function describeRefusedAccount(failure: unknown): AccountFailure {
  const { errors } = readRefusal(failure);
  const { detail } = readRefusal(Array.isArray(errors) ? errors[0] : undefined);
  if (!isText(detail)) return { errorMessage: GENERAL_FAILURE, isLoginLinkVisible: false };
  return detail.includes('user with this email already exists')
    ? { errorMessage: 'An account already exists using this email address.', isLoginLinkVisible: true }
    : { errorMessage: detail, isLoginLinkVisible: false };
}
