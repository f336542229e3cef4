/*
 * Checks that an address counts only with a name before the exact domain, so that lookalike,
 * longer and missing ones fail.
 */
import { ORVANE_DOMAIN } from '../constants/menuConstants';
import { isOrvaneUser } from './staff';

test.each([
  [`ann@${ORVANE_DOMAIN}`, true],
  [`@${ORVANE_DOMAIN}`, false],
  [`ann@${ORVANE_DOMAIN.replace('.', 'x')}`, false],
  [`ann@${ORVANE_DOMAIN}.elsewhere`, false],
  [`ann@not${ORVANE_DOMAIN}`, false],
  [null, false],
])('%s belongs to the operator: %s', (email, isStaff) => {
  expect(isOrvaneUser(email)).toBe(isStaff);
});
