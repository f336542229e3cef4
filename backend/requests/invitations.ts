/*
 * Answers the requests for inviting a colleague: a text to send, and a check whether an address
 * could be invited. The check goes from the company to the form of the address, its domain and the
 * existing accounts, and the first failure decides the answer.
 */
import type { Call, Route } from '../http/router';
import { fields, ok, refuse, route, text } from '../http/router';
import { companiesOf } from '../world/accounts';

const refusal = (code: string) => refuse(400, { results: { code } });

/** No mail is sent. The older interface sends no company id, which means the person's first company. */
function invite({ world, person, body }: Call) {
  const { company_id: companyId, recipient } = fields(body);
  // An unknown company id finds nothing and ends in the same refusal as a company without
  // invitations.
  const company = companiesOf(person).find(({ id }) => companyId === undefined || id === companyId);
  if (!company?.allowsInvites) return refuse(400, { detail: 'You cannot invite anybody to this company.' });

  const email = text(recipient).trim().toLowerCase();
  // Captures what follows the single "@", which needs a dot inside. The text is already in lower
  // case, because the comparisons below are exact.
  const domain = /^[^\s@]+@([^\s@]+\.[^\s@]+)$/.exec(email)?.[1];
  if (!domain) return refusal('malformed_email');
  if (!company.emailDomains.includes(domain)) return refusal('invalid_domain');
  if (world.accounts.some((account) => account.email === email)) return refusal('invalid_recipient');
  return ok({ results: {} });
}

export const invitationRoutes: Route[] = [
  route('GET /api/v4/invite_colleague/templates', ({ person }) =>
    ok({
      results: {
        invite_to_register: `Hi! I order my lunch at work with Orvane, and it's good. Join me, and we can eat together. ${person.name}`,
      },
    }),
  ),
  route('POST /api/v4/invite_colleague/register', invite),
];
