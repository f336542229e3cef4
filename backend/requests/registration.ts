/*
 * Answers the calls made while signing up, before there is an account to act for, which is why the
 * handlers use `openRoute` and take no person. Each finds a company by its registration code or
 * its key, then creates an invitation or returns the offices or the view setting. A wrong code is
 * refused, while an unknown key gives an empty list.
 */
import type { Route } from '../http/router';
import { fields, ok, openRoute, refuse, text } from '../http/router';
import { googleAccount } from '../pages/google';
import type { Company } from '../world/places';
import { companies, locations } from '../world/places';
import { invite } from '../world/registration';

function companyByCode(code: unknown): Company | undefined {
  // Case and surrounding spaces don't matter in what was typed: " AbC1 " finds the company with
  // code "abc1".
  return companies.find((company) => company.code.toLowerCase() === text(code).trim().toLowerCase());
}

function officesOf(company: Company | undefined) {
  // Without a company the id is undefined and no office matches, so the result is an empty list,
  // not an error.
  return locations
    .filter((location) => location.companyId === company?.id)
    .map(({ id, name, companyId }) => ({ id, name, company_id: companyId }));
}

const UNKNOWN_CODE = ['This company code is not valid.'];
const ACCOUNT_EXISTS = ['Account exists.'];

/** Called in place of sending the invitation mail. `link` has no host. */
export type SendInvitation = (email: string, link: string) => void;

export const registrationRoutes = (sendInvitation?: SendInvitation): Route[] => [
  openRoute('POST /cateringsurvey/invite_user_survey', ({ world, body }) => {
    const company = companyByCode(fields(body)['registration_code']);
    // The same trimmed, lower-case form is compared with the accounts and used for the invitation.
    // The comparison is exact, so it counts on accounts having lower-case addresses.
    const email = text(fields(body)['email']).trim().toLowerCase();
    if (!company) return refuse(400, { errors: UNKNOWN_CODE });
    if (world.accounts.some((account) => account.email === email))
      return refuse(400, { errors: ACCOUNT_EXISTS });
    const link = invite(world, email, company);
    // Without a sender the invitation is still made, and the caller gets the link from the reply.
    sendInvitation?.(email, link);
    return ok({ data: { email, link } });
  }),
  // Unlike the request above, this one refuses with a bare list.
  openRoute('POST /cateringsurvey/addresses_from_registration_code', ({ world, body }) => {
    const { google_id_token, registration_code } = fields(body);
    const company = companyByCode(registration_code);
    // The code is checked first, so the token is read only for a known company.
    if (!company) return refuse(400, UNKNOWN_CODE);
    const email = googleAccount(text(google_id_token));
    const isKnown = world.accounts.some((account) => account.email === email);
    return isKnown ? refuse(400, ACCOUNT_EXISTS) : ok(officesOf(company));
  }),
  openRoute('GET /cateringsurvey/company_locations/', ({ query }) =>
    ok(officesOf(companies.find((company) => company.key === query.get('mg')))),
  ),
  openRoute('GET /cateringsurvey/api/company/', ({ query }) => {
    // The key goes first, and the code is tried only if no company has that key. The answer is a
    // list with one entry or none.
    const company =
      companies.find((candidate) => candidate.key === query.get('mg')) ?? companyByCode(query.get('rc'));
    return ok(company ? [{ use_restricted_view: company.restrictsData }] : []);
  }),
];
