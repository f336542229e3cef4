import type { Account } from './accounts';
import { defaultSettings } from './accounts';
import { locationOf } from './places';
import { nextId } from './world';
import type { World } from './world';

/** Somebody new: no card, no survey, no schedule, and one office. */
export function register(
  world: World,
  { email, name, password }: Pick<Account, 'email' | 'name' | 'password'>,
  locationId: number,
): Account | undefined {
  const location = locationOf(locationId);
  if (!location) return undefined;
  const account: Account = {
    id: nextId(world),
    profileId: nextId(world),
    email,
    name,
    password,
    signIn: 'password',
    isStaff: false,
    usesNewInterface: true,
    dashboardVisited: false,
    anonymizeData: false,
    guestSubsidy: null,
    hasCompletedSurvey: false,
    hasCompletedDietarySetup: false,
    restrictionTags: [],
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
    settings: { ...defaultSettings(), order_place_popup_viewed: false },
    schedule: null,
    scheduleCreatedOn: null,
    card: null,
    isRegular: false,
  };
  world.accounts.push(account);
  return account;
}
