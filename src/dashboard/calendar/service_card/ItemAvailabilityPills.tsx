import { StyleSheet, View } from 'react-native';

import { ShowingFilteredItemsTooltip } from '@/dashboard/menu/filters/ShowingFilteredItemsTooltip';
import { ShowingItemsPill } from '@/dashboard/menu/filters/ShowingItemsPill';
import type { ItemListFilter } from '@/dashboard/menu/filters/useFilterMenuItems';
import { ITEM_CATEGORY_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { MenuItem } from '@/dashboard/state/records';
import { Pill } from '@/ui/surfaces/Pill';
import { colors } from '@/ui/theme/theme';
import { getMealServiceItemsState } from './mealServiceItems';

interface ItemAvailabilityPillsProps {
  allItems: MenuItem[];
  itemListFilter: ItemListFilter | null;
  itemlistFilteredItems: MenuItem[];
  setItemListFilter: (filter: ItemListFilter | null) => void;
}

const { ENTREES, SIDES } = ITEM_CATEGORY_TYPES;

/** The numbers of entrees and sides; pressing one lists only that kind. */
export function ItemAvailabilityPills({
  allItems,
  itemListFilter,
  itemlistFilteredItems,
  setItemListFilter,
}: ItemAvailabilityPillsProps) {
  const total = getMealServiceItemsState(allItems);
  const showing = getMealServiceItemsState(itemlistFilteredItems);
  const kinds = [
    { count: total.entreesCount, kind: ENTREES, showingCount: showing.entreesCount },
    { count: total.sidesCount, kind: SIDES, showingCount: showing.sidesCount },
  ].filter(({ count }) => count > 0);
  return (
    <View style={styles.row}>
      {kinds.map(({ count, kind, showingCount }) => {
        const isChosen = kind === itemListFilter;
        return (
          <Pill
            accessibilityLabel={`${showingCount}/${count} ${kind.toLowerCase()}, show only these`}
            aria-selected={isChosen}
            height={24}
            key={kind}
            onClick={() => setItemListFilter(isChosen ? null : kind)}
            style={[styles.pill, isChosen && styles.chosen]}
          >
            <ShowingItemsPill count={count} showingCount={showingCount} title={kind} />
          </Pill>
        );
      })}
      <ShowingFilteredItemsTooltip />
    </View>
  );
}

const styles = StyleSheet.create({
  // Aligns the counts with the texts above them.
  row: { alignItems: 'center', columnGap: 2, flexDirection: 'row', marginLeft: -3.5 },
  pill: { borderColor: colors.background.b0, borderWidth: 1.5 },
  chosen: { borderColor: colors.secondary.s900 },
});
