/*
 * Signs people in, registers newcomers and reads or changes accounts. The handlers under
 * `openRoute` use no person from the call: a login looks the account up by its email address and
 * passes the result, found or not, to `signInWith`, which opens a session and returns its cookies
 * in the body. Impersonation ends in the same function, so it gives the same kind of answer as a
 * login. Accounts leave through `accountDocument`, which keeps the password out of the answers.
 */
import type { Fields, Reply, Route } from '../http/router';
import { created, fields, ok, openRoute, refuse, route, text } from '../http/router';
import { googleAccount } from '../pages/google';
import type { Account } from '../world/accounts';
import { layOutLunchAgain } from '../world/lateLunch';
import { register, signInOfNewcomer } from '../world/registration';
import { openSession } from '../world/sessions';
import type { World } from '../world/world';

/** These routes use JSON:API: requests have `{data: {type, attributes}}`, answers `{data}` or `{errors}`. */
function attributesOf(body: unknown): Fields {
  return fields(fields(fields(body)['data'])['attributes']);
}

function failure(status: number, detail: string): Reply {
  return refuse(status, { errors: [{ status: String(status), detail }] });
}

function accountByEmail(world: World, email: string): Account | undefined {
  // Only the given address is trimmed and lower-cased, so a stored address must already be in
  // lower case to be found. `POST /users` normalises it in the same way before it registers an
  // account.
  return world.accounts.find((account) => account.email === email.trim().toLowerCase());
}

function accountDocument(account: Account) {
  // The id is sent as a string, as JSON:API demands. Someone who signs in through the company page
  // counts as both SSO and managed user, whereas Microsoft and Rippling set only `isManagedUser`.
  return {
    id: String(account.id),
    type: 'User',
    attributes: {
      email: account.email,
      name: account.name,
      isSsoUser: account.signIn === 'company page',
      isManagedUser: account.signIn !== 'password' && account.signIn !== 'Google',
      dashboardVisited: account.dashboardVisited,
      anonymizeData: account.anonymizeData,
      dashFilterAvailableItemsOnly: account.settings.dash_filter_available_items_only,
      dashFilterMatchesTasteProfile: account.settings.dash_filter_matches_taste_profile,
    },
  };
}

function signInWith(world: World, account: Account | undefined): Reply {
  // Callers hand over the result of their search unchecked, so this line decides the answer for an
  // account that does not exist.
  if (!account) return failure(404, 'Invalid user account');
  const cookies = openSession(world, account);
  return ok({ data: { cookies: Object.entries(cookies).map(([name, value]) => ({ name, value })) } });
}

export const sessionRoutes: Route[] = [
  openRoute('POST /auth/login_method', ({ world, body, origin }) => {
    const email = text(fields(body)['email']).trim().toLowerCase();
    // Ways to sign in that have no entry here, such as a password or Google, give no page and lead
    // to `requires_password` below.
    const pages: Partial<Record<Account['signIn'], string>> = {
      'company page': `/auth/sso/company?email=${encodeURIComponent(email)}`,
      Microsoft: '/auth/sso/microsoft/authorize',
      Rippling: '/auth/sso/rippling/authorize',
    };
    // An unknown address is no error: `signInOfNewcomer` chooses the way to sign in, so that a
    // newcomer is also sent to the right page.
    const page = pages[accountByEmail(world, email)?.signIn ?? signInOfNewcomer(email)];
    return ok(
      page
        ? { login_method: 'sso_redirect', sso_redirect_url: origin + page }
        : { login_method: 'requires_password', sso_redirect_url: null },
    );
  }),
  openRoute('POST /login', ({ world, body }) => {
    const attributes = attributesOf(body);
    // The presence of a Google token decides the branch: the email and password attributes are
    // then not read.
    if (attributes['google_id_token'] !== undefined) {
      return signInWith(world, accountByEmail(world, googleAccount(text(attributes['google_id_token']))));
    }
    const account = accountByEmail(world, text(attributes['email']));
    // An unknown address passes this check and gets the 404 from `signInWith`, while a wrong
    // password gets 400.
    if (account && account.password !== attributes['password']) {
      return failure(400, 'Unable to log in with provided credentials.');
    }
    return signInWith(world, account);
  }),
  openRoute('POST /forgot_password', () => ok({ data: {} })),
  openRoute('POST /users', ({ world, body }) => {
    const { email, name, password } = attributesOf(body);
    // The name may be missing, but the address and the password may not.
    if (!text(email) || !text(password)) return failure(400, 'An email address and a password are needed.');
    if (accountByEmail(world, text(email))) return failure(400, 'A user with this email already exists.');
    const meta = fields(fields(body)['meta']);
    // The office's id comes from `meta`, which stands beside `data` in the body and not among the
    // attributes. If `register` returns no account, the answer is 400.
    const account = register(
      world,
      { email: text(email).trim().toLowerCase(), name: text(name), password: text(password) },
      Number(meta['company_address']),
    );
    return account ? created({ data: accountDocument(account) }) : failure(400, 'This office is not known.');
  }),
  route('GET /me', ({ world, person }) => {
    layOutLunchAgain(world);
    return ok({ data: accountDocument(person) });
  }),
  route('PATCH /me', ({ person, body }) => {
    const { password, dashboardVisited, name } = attributesOf(body);
    // An empty password or name leaves the old one in place. The flag is tested by its type
    // instead, so that `false` is stored too.
    if (text(password)) person.password = text(password);
    if (text(name)) person.name = text(name);
    if (typeof dashboardVisited === 'boolean') person.dashboardVisited = dashboardVisited;
    return ok({ data: accountDocument(person) });
  }),
  route('GET /users', ({ world, person, query }) => {
    // People who are not staff get the answer of a page that does not exist, not a 403.
    if (!person.isStaff) return failure(404, 'Not found.');
    const part = (query.get('filter[email__icontains]') ?? '').toLowerCase();
    const found = world.accounts.filter((account) => account.email.includes(part));
    return ok({ data: found.map(accountDocument) });
  }),
  route('POST /impersonate', ({ world, person, body }) => {
    if (!person.isStaff) return failure(404, 'Not found.');
    // A missing `userId` becomes NaN, which equals no id, so the search finds nothing and the
    // answer is 404.
    const id = Number(attributesOf(body)['userId']);
    return signInWith(
      world,
      world.accounts.find((account) => account.id === id),
    );
  }),
  route('GET /api/v5/dashboard/uses_mobile_dashboard_3', ({ person }) => ok(person.usesNewInterface)),
  route('POST /api/v4/notification/user_registration', () => ok({ results: {} })),
];
