import { useState } from 'react';

import { usePageSelector } from '@/dashboard/common/usePageContext';
import { ITEM_CATEGORY_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { MenuItem } from '@/dashboard/state/records';
import { isEntree, isSide } from '@/dashboard/state/rules/menuItems';
import { type FilterMenuItems, selectMenuItemFilter } from './menuItemFilters';

/** The page's filter. The function changes only when its result could, so it can be a dependency. */
export const useFilterMenuItems = (): FilterMenuItems => usePageSelector(selectMenuItemFilter);

export type ItemListFilter = typeof ITEM_CATEGORY_TYPES.ENTREES | typeof ITEM_CATEGORY_TYPES.SIDES;

const noItems: MenuItem[] = [];

/** Selects between entrees and sides in one meal service, after the page's filter. */
export function useItemListFilters({ items = noItems }: { items?: MenuItem[] }) {
  const [itemListFilter, setItemListFilter] = useState<ItemListFilter | null>(null);
  const itemlistFilteredItems = itemListFilter
    ? items.filter(itemListFilter === ITEM_CATEGORY_TYPES.ENTREES ? isEntree : isSide)
    : items;
  return { itemListFilter, itemlistFilteredItems, setItemListFilter };
}
