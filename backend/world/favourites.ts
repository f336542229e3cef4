/*
 * Finds what an account has marked as a favourite, a vendor or a single menu item; the first match
 * counts, and undefined means there is none.
 */
import type { Account } from './accounts';
import type { Favourite, World } from './world';

export function mealFavourite(world: World, account: Account, vendor: number): Favourite | undefined {
  return world.favourites.find(
    (favourite) => favourite.accountId === account.id && favourite.vendor === vendor,
  );
}

export function itemFavourite(world: World, account: Account, item: number): Favourite | undefined {
  return world.favourites.find(
    (favourite) => favourite.accountId === account.id && favourite.menu_item === item,
  );
}
