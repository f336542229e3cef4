import type { Account } from './accounts';
import { blankAccount } from './accounts';
import type { Company } from './places';
import { companies, locationOf } from './places';
import { nextId } from './world';
import type { World } from './world';

/** Returns the link of the invitation mail, without the application's address. */
export function invite(world: World, email: string, company: Company): string {
  world.invited.add(email);
  return `/catering_survey#/new?u=${encodeURIComponent(Buffer.from(email).toString('base64'))}&id=${company.key}`;
}

/** How a new person with this address signs in. */
export function signInOfNewcomer(email: string): Account['signIn'] {
  const domain = email.split('@').at(-1) ?? '';
  const company = companies.find(({ emailDomains }) => emailDomains.includes(domain));
  return company?.hasSignInPage ? 'company page' : 'password';
}

/** Creates the account of a new person, with one office and nothing filled in. */
export function register(
  world: World,
  { email, name, password }: Pick<Account, 'email' | 'name' | 'password'>,
  locationId: number,
): Account | undefined {
  const location = locationOf(locationId);
  if (!location) return undefined;
  const account: Account = {
    ...blankAccount,
    id: nextId(world),
    profileId: nextId(world),
    email,
    name,
    password,
    signIn: signInOfNewcomer(email),
    settings: { ...blankAccount.settings },
    homeLocationId: locationId,
    memberships: [
      {
        locationId,
        companyId: location.companyId,
        companyPersonId: nextId(world),
        isGuest: false,
        mayOrderAsGuest: true,
        isAdministrator: false,
      },
    ],
  };
  world.accounts.push(account);
  return account;
}
