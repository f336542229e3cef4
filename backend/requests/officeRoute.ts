/*
 * Builds a GET route about one office: it finds the office by the id in the path and calls the
 * given answer only if it belongs to one of the person's companies.
 */
import type { Call, Reply } from '../http/router';
import { notFound, route } from '../http/router';
import { companiesOf } from '../world/accounts';
import type { Location } from '../world/places';
import { locationOf } from '../world/places';

/** A person may ask about every office of their companies. */
export const officeRoute = (name: string, answer: (call: Call, office: Location) => Reply) =>
  route(`GET /api/v4/company_address/:id/${name}`, (call) => {
    const office = locationOf(Number(call.params[0]));
    return office && companiesOf(call.person).some(({ id }) => id === office.companyId)
      ? answer(call, office)
      : notFound;
  });
