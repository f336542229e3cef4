import { generateCookiesObject, isOwnPage } from './sessionCookies';

jest.mock('@/core/config', () => ({
  config: {
    apiUrlBase: 'https://api.orvane.example',
    hostUrlBase: 'http://app.orvane.example:3000',
    ovBaseUrl: 'https://internal.orvane.example',
  },
}));

test.each([
  ['https://api.orvane.example/auth/done?next=1', true],
  ['https://api.orvane.example:443/', true],
  ['http://app.orvane.example:3000/v3-dashboard', true],
  ['https://internal.orvane.example', true],
  ['http://api.orvane.example/', false],
  ['https://api.orvane.example:8443/', false],
  ['https://app.orvane.example/', false],
  ['https://api.orvane.example.evil.example/', false],
  ['https://api.orvane.example@evil.example/', false],
  ['https://evil.example\\@api.orvane.example/', false],
  ['https://evil.example/?https://api.orvane.example/', false],
  ['https://evil.example#https://api.orvane.example/', false],
  ['https://sub.api.orvane.example/', false],
  ['data:text/html,https://api.orvane.example/', false],
  ['about:blank', false],
  ['', false],
])('a session from %s is taken: %s', (address, isTaken) => {
  expect(isOwnPage(address)).toBe(isTaken);
});

const entries = [
  'csrftoken',
  'token',
  'sso_session',
  'mangled_id',
  'is_vendor',
  'ov_user',
  'sso_session',
].map((name, index) => ({ name, value: String(index) }));

test('a session has its five cookies, the first of each name, or is none at all', () => {
  expect(generateCookiesObject(entries)).toEqual({
    token: '1',
    sso_session: '2',
    mangled_id: '3',
    is_vendor: '4',
    ov_user: '5',
  });
  expect(() => generateCookiesObject(entries.filter(({ name }) => name !== 'mangled_id'))).toThrow(
    'mangled_id',
  );
});
