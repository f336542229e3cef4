/*
 * Plays the identity providers for the local backend: instead of a password form, each page lists
 * accounts to choose from. A choice on the Microsoft, Rippling or company page leads to
 * /auth/sso/complete with the email in the query, and that route opens the session and sets its
 * cookies. The Google page opens no session itself; its choices carry a message with an identity
 * token instead.
 */
import type { Route } from '../http/router';
import { html, openRoute } from '../http/router';
import type { Account } from '../world/accounts';
import { STRANGER } from '../world/people';
import { openSession, sessionCookies } from '../world/sessions';
import type { World } from '../world/world';
import { googleToken } from './google';
import type { Choice } from './page';
import { page } from './page';

function signedInBy(world: World, way: Account['signIn']): Pick<Account, 'name' | 'email'>[] {
  return world.accounts.filter((account) => account.signIn === way);
}

/** "jo.march@fernhill.example" is Jo March. */
function invitee(email: string): Pick<Account, 'name' | 'email'> {
  // Dots, underscores, pluses and hyphens all separate words, so "ana-lee+test" before the at sign
  // becomes "Ana Lee Test".
  const words = email.replace(/@.*/, '').split(/[._+-]/);
  return { email, name: words.map((word) => word.charAt(0).toUpperCase() + word.slice(1)).join(' ') };
}

function leadingToSession({ name, email }: Pick<Account, 'name' | 'email'>): Choice {
  // Without the encoding, a plus sign in the email would be read back from the query as a space,
  // and no account would match.
  return { name, email, href: `/auth/sso/complete?email=${encodeURIComponent(email)}` };
}

function providerPage(provider: 'Microsoft' | 'Rippling') {
  return openRoute(`GET /auth/sso/${provider.toLowerCase()}/authorize`, ({ world }) =>
    html(
      page('Choose an account', `${provider}, played by the local backend`, [
        ...signedInBy(world, provider).map(leadingToSession),
        leadingToSession(STRANGER),
      ]),
    ),
  );
}

export const signInPages: Route[] = [
  providerPage('Microsoft'),
  providerPage('Rippling'),
  openRoute('GET /auth/sso/company', ({ world, query }) => {
    const asked = signedInBy(world, 'company page').filter((account) => account.email === query.get('email'));
    // An email that no company-page account has is treated like a missing one: the whole list is
    // offered.
    const accounts = asked.length > 0 ? asked : signedInBy(world, 'company page');
    return html(page('Continue to Orvane', "Your company's sign-in page", accounts.map(leadingToSession)));
  }),
  openRoute('GET /auth/sso/complete', ({ world, query }) => {
    const account = world.accounts.find((candidate) => candidate.email === query.get('email'));
    // Returns before openSession, so an unknown email gets a page but no cookies.
    if (!account) return html(page('This account is not registered with Orvane.', 'Sign-in failed'));
    const cookies = openSession(world, account);
    return html(page("You're signed in.", `Welcome, ${account.name}`, [], cookies), {
      'Set-Cookie': sessionCookies.map(
        (name) => `${name}=${encodeURIComponent(cookies[name])}; Path=/; SameSite=Lax`,
      ),
    });
  }),
  openRoute('GET /dev/google', ({ world }) => {
    const accounts = [
      ...[...world.invited].map(invitee),
      ...signedInBy(world, 'Google'),
      ...signedInBy(world, 'password').slice(0, 2),
      STRANGER,
    ];
    const choices = accounts.map(({ name, email }) => ({
      name,
      email,
      message: { source: 'orvane-google', idToken: googleToken(email), email, name },
    }));
    return html(page('Choose an account', 'Google, played by the local backend', choices));
  }),
];
