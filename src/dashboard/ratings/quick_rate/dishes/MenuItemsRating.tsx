import type { ReactNode } from 'react';
import { FlatList, type ListRenderItemInfo, type ScrollViewProps, StyleSheet, View } from 'react-native';

import { selectQuickRateModalMealRatings } from '@/dashboard/data/quick_rate/ratingsSlice';
import { useV3Selector } from '@/dashboard/state/v3State';
import { FieldScrollView } from '@/ui/fields/FieldScrollView';
import { LoadingOverlay } from '@/ui/overlays/LoadingOverlay';
import { colors } from '@/ui/theme/theme';
import { DishFilterBar } from './DishFilterBar';
import { DishRow } from './DishRow';
import { type ListedDish, useMenuItemsFromFeedback } from './useMenuItemsFromFeedback';

interface MenuItemsRatingProps {
  /** Scrolls away above the dishes. */
  children: ReactNode;
  dishes: ListedDish[];
  /** The list starts at its top when this changes; the filter stays. */
  listKey?: number;
}

// A dish can occur in two menus of one list.
const getKey = ({ item }: ListedDish) => `${item.scheduledMeal} ${item.menuItem}`;
const renderRow = ({ item: dish }: ListRenderItemInfo<ListedDish>) => <DishRow {...dish} />;
const renderScrollView = (props: ScrollViewProps) => <FieldScrollView {...props} />;

/** Dishes with their thumbs, under the dietary filter and "Like All". Only the rows near the screen are drawn. */
export function MenuItemsRating({ children, dishes, listKey }: MenuItemsRatingProps) {
  const list = useMenuItemsFromFeedback(dishes);
  const isRefetching = useV3Selector((state) => selectQuickRateModalMealRatings(state).isRefetching);
  return (
    <>
      <FlatList
        contentContainerStyle={styles.list}
        data={list.items}
        initialNumToRender={7}
        key={listKey}
        keyExtractor={getKey}
        ListFooterComponent={<View style={styles.end} />}
        ListHeaderComponent={
          <>
            {children}
            <DishFilterBar list={list} />
          </>
        }
        // Android's default takes the focus from a field in the header.
        removeClippedSubviews={false}
        renderItem={renderRow}
        renderScrollComponent={renderScrollView}
        showsVerticalScrollIndicator={false}
        windowSize={5}
      />
      <LoadingOverlay isVisible={list.isLiking || isRefetching} label="Saving your ratings" />
    </>
  );
}

const styles = StyleSheet.create({
  list: { padding: 10 },
  end: {
    backgroundColor: colors.background.b0,
    borderBottomLeftRadius: 10,
    borderBottomRightRadius: 10,
    height: 10,
  },
});
