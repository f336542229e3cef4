import type { Account } from './accounts';
import { blankAccount } from './accounts';
import { locationOf } from './places';
import { nextId } from './world';
import type { World } from './world';

/** The new person belongs to one office and has still to fill in everything. */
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
    settings: { ...blankAccount.settings },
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
