import { cleanBreadcrumb, cleanException } from './breadcrumbs';

const BARE = 'https://api.orvane.example/survey';
const ADDRESS = `${BARE}?email=ann@acme.example&key=s3cret`;

test.each([
  ['a request', { data: { status_code: 200, url: ADDRESS } }, { data: { status_code: 200, url: BARE } }],
  ['a native request', { data: { 'http.query': 'key=s3cret', url: BARE } }, { data: { url: BARE } }],
  ['a change of screen', { data: { to: '/invite/?key=s3cret' } }, { data: { to: '/invite/' } }],
  [
    'a logged line',
    { data: { arguments: [ADDRESS] }, message: `\`${ADDRESS}\` failed. Why?` },
    { data: { arguments: [BARE] }, message: `\`${BARE}\` failed. Why?` },
  ],
])('the breadcrumb of %s loses its query', (_, breadcrumb, expected) => {
  expect(cleanBreadcrumb(breadcrumb)).toEqual(expected);
});

test("an exception's text loses the queries of its addresses", () => {
  const exception = { type: 'Error', value: `\`${ADDRESS}\` failed with status code: 500.` };
  expect(cleanException(exception)).toEqual({
    type: 'Error',
    value: `\`${BARE}\` failed with status code: 500.`,
  });
});
