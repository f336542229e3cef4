import { useState } from 'react';

import { usePageSelector } from '@/dashboard/common/usePageContext';
import { ITEM_CATEGORY_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { MenuItem } from '@/dashboard/state/records';
import { isEntree, isSide } from '@/dashboard/state/rules/menuItems';
import { type FilterMenuItems, selectMenuItemFilter } from './menuItemFilters';

/** The page's filter. The function changes only when its result could, so it can be a dependency. */
export const useFilterMenuItems = (): FilterMenuItems => usePageSelector(selectMenuItemFilter);

export type ItemListFilter = typeof ITEM_CATEGORY_TYPES.ENTREES | typeof ITEM_CATEGORY_TYPES.SIDES;

/**
 * Selects between entrees and sides in one meal service, after the page's filter. A choice without matching `offered`
 * dishes has no effect, because its pill is hidden.
 */
export function useItemListFilters({ items, offered }: Record<'items' | 'offered', MenuItem[]>) {
  const [chosen, setItemListFilter] = useState<ItemListFilter | null>(null);
  const isOfKind = chosen === ITEM_CATEGORY_TYPES.ENTREES ? isEntree : isSide;
  const itemListFilter = offered.some(isOfKind) ? chosen : null;
  const itemlistFilteredItems = itemListFilter ? items.filter(isOfKind) : items;
  return { itemListFilter, itemlistFilteredItems, setItemListFilter };
}
