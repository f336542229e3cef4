import { getRandomString } from './randomText';

const mockDrawn: number[][] = [];
jest.mock('@/platform/random', () => ({
  getSecureRandomBytes: (count: number) => Uint8Array.from(mockDrawn.shift() ?? []).slice(0, count),
}));

it('turns random bytes into characters, each as likely as the others', () => {
  // 77 characters fit three times into a byte: 231 and above are skipped.
  mockDrawn.push([0, 76, 230, 231, 255], [77, 68]);
  expect(getRandomString(5)).toBe('A++A&');
  expect(getRandomString(0)).toBe('');
});
