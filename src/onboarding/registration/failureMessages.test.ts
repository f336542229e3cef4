/*
 * Feeds refusals with differently shaped bodies to the two describers and checks the texts that a
 * user would read, including the fallback for bodies without usable text.
 */
import { createRefusal } from '@/signin/refusal';
import { describeRefusedAccount, describeRefusedCode, GENERAL_FAILURE } from './failureMessages';

test.each([
  [{ errors: 'Unknown code' }, ['Unknown code']],
  [{ errors: ['One.', 'Two.'] }, ['One.', 'Two.']],
  ['Account exists.', ['Account exists.']],
  [['Account exists.'], ['Account exists.']],
  [{ errors: [{ detail: 'A record' }] }, [GENERAL_FAILURE]],
  [{ errors: [] }, [GENERAL_FAILURE]],
  [{ detail: 'No errors' }, [GENERAL_FAILURE]],
  ['', [GENERAL_FAILURE]],
  [null, [GENERAL_FAILURE]],
])('a code refused with %j reads %j', (answer, texts) => {
  expect(describeRefusedCode(createRefusal(answer))).toEqual(texts);
});

// Only the first entry counts: the second case has two details and expects the first. The login
// link is expected for the "already exists" wording alone, which is also replaced by the app's own
// sentence.
test.each([
  [
    [{ detail: 'A user with this email already exists.' }],
    'An account already exists using this email address.',
    true,
  ],
  [[{ detail: 'This office is closed.' }, { detail: 'Second' }], 'This office is closed.', false],
  [[{ detail: { email: 'A record' } }], GENERAL_FAILURE, false],
  [undefined, GENERAL_FAILURE, false],
])('an account refused with %j reads "%s"', (errors, errorMessage, isLoginLinkVisible) => {
  expect(describeRefusedAccount(createRefusal({ errors }))).toEqual({ errorMessage, isLoginLinkVisible });
});
