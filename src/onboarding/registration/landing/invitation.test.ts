/*
 * Checks which encoded addresses are accepted, and that a damaged or misleading one gives null and
 * doesn't throw.
 */
import { decodeEmailHelper } from './invitation';

// The repeated "jo." makes 240 + 15 = 255 characters, one over the limit.
test.each([
  ['am9AZmVybi5leGFtcGxl', 'jo@fern.example'],
  ['em/Dq0BmZXJuLmV4YW1wbGU=', 'zoë@fern.example'],
  ['am9+QGZlcm4uZXhhbXBsZQ==', 'jo~@fern.example'],
  ['no*base64', null],
  ['/w==', null],
  ['', null],
  // Cut off after "jo@fer".
  ['am9AZmVy', null],
  [btoa('"Your account is locked. Call 555 0100"@fern.example'), null],
  [btoa(' jo@fern.example'), null],
  [btoa(`${'jo.'.repeat(80)}jo@fern.example`), null],
])('the link’s "%s" is %s', (encodedEmail, email) => {
  expect(decodeEmailHelper(encodedEmail)).toBe(email);
});
