import { ALLOW_ALL_EMAILS, validateCompanyEmailAddress } from './companyEmailRules';

const domains = ['acme.example', 'labs.example'];
const WRONG_DOMAIN = /^Must be a valid work email domain/;
const NONE = /^$/;

test.each([
  [' ', domains, /^Email cannot be empty/],
  ['bob, eve@acme.example', domains, /^Only one email/],
  ['bob@acme', domains, /^Must be a valid email format/],
  [' bob@labs.example ', domains, NONE],
  ['bob@LABS.example', domains, WRONG_DOMAIN],
  ['bob@mail.labs.example', domains, WRONG_DOMAIN],
  ['bob@labsXexample.com', ['labs.example.com'], WRONG_DOMAIN],
  ['bob@anywhere.example', [ALLOW_ALL_EMAILS], NONE],
])('"%s" at %j: %s', (emailAddress, companyEmailDomains, message) => {
  const { errorMessage } = validateCompanyEmailAddress({ companyEmailDomains, emailAddress, required: true });
  expect(errorMessage).toMatch(message);
});
