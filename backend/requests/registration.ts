import type { Route } from '../http/router';
import { fields, ok, openRoute, refuse, text } from '../http/router';
import { googleAccount } from '../pages/google';
import type { Company } from '../world/places';
import { companies, locations } from '../world/places';

function companyByCode(code: unknown): Company | undefined {
  return companies.find((company) => company.code.toLowerCase() === text(code).trim().toLowerCase());
}

function officesOf(company: Company | undefined) {
  return locations
    .filter((location) => location.companyId === company?.id)
    .map(({ id, name, companyId }) => ({ id, name, company_id: companyId }));
}

const unknownCode = refuse(400, { errors: ['This company code is not valid.'] });
const accountExists = refuse(400, { errors: ['Account exists.'] });

export const registrationRoutes: Route[] = [
  openRoute('POST /cateringsurvey/invite_user_survey', ({ world, body }) => {
    const { email, registration_code } = fields(body);
    if (!companyByCode(registration_code)) return unknownCode;
    const isKnown = world.accounts.some((account) => account.email === text(email).trim().toLowerCase());
    return isKnown ? accountExists : ok({ data: { email } });
  }),
  openRoute('POST /cateringsurvey/addresses_from_registration_code', ({ world, body }) => {
    const { google_id_token, registration_code } = fields(body);
    const company = companyByCode(registration_code);
    if (!company) return unknownCode;
    const email = googleAccount(text(google_id_token));
    return world.accounts.some((account) => account.email === email) ? accountExists : ok(officesOf(company));
  }),
  openRoute('GET /cateringsurvey/company_locations/', ({ query }) =>
    ok(officesOf(companies.find((company) => company.key === query.get('mg')))),
  ),
  openRoute('GET /cateringsurvey/api/company/', ({ query }) => {
    const company =
      companies.find((candidate) => candidate.key === query.get('mg')) ?? companyByCode(query.get('rc'));
    return ok(company ? [{ use_restricted_view: company.restrictsData }] : []);
  }),
];
