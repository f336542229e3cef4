import { LMO_PROXY_USER_NAME } from '@/core/enums';
import {
  type AdminPickupCodeUser,
  isUnorderedBox,
  type PickupCodeRow,
  type PickupCodeUserSuggestion,
} from '@/dashboard/data/pickup_codes/adminPickupCodesFormatters';

/** `locationName` is that of the person's first box. */
export type BoxOwner = PickupCodeUserSuggestion & Pick<PickupCodeRow, 'locationName'>;

/**
 * The people whom the boxes belong to: one for each address, and without an address for each name. All last-minute boxes
 * that nobody ordered count as one person.
 */
export function getUniqueUsers(rows: readonly PickupCodeRow[]): BoxOwner[] {
  const users = new Map<string, BoxOwner>();
  for (const row of rows) {
    const { eaterName, locationName, pickupCode, userEmail, userName } = row;
    const isUnordered = isUnorderedBox(row);
    const key = isUnordered ? LMO_PROXY_USER_NAME : userEmail || userName || eaterName;
    const user = users.get(key);
    if (user) {
      user.searchString += ` ${pickupCode}`;
      if (!user.searchString.includes(eaterName)) user.searchString += ` ${eaterName}`;
    } else {
      users.set(key, {
        eaterName,
        locationName,
        searchString: [key, pickupCode, userName, eaterName].join(' '),
        userEmail,
        userName: isUnordered ? LMO_PROXY_USER_NAME : userName || eaterName,
      });
    }
  }
  return [...users.values()];
}

const normalize = (text: string) => text.trim().toLowerCase();

/** Finds people by any part of their address, their name, a code of theirs or a name on one of their boxes. */
export function findUsers(users: readonly BoxOwner[], searchText: string) {
  const text = normalize(searchText);
  return text === '' ? [] : users.filter(({ searchString }) => searchString.toLowerCase().includes(text));
}

/**
 * The meal to show for a chosen person: the one with the box whose whole code was searched for, or else the earliest.
 */
export function findMealToShow({ meals }: AdminPickupCodeUser, searchText: string) {
  const isSought = ({ pickupCode }: PickupCodeRow) => pickupCode.toLowerCase() === normalize(searchText);
  const meal = meals.find(([, boxes]) => boxes.some(isSought)) ?? meals[0];
  return meal ? [meal] : [];
}
