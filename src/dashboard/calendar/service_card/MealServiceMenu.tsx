import { useRef } from 'react';
import { type FlatList, Platform, View } from 'react-native';

import { selectCalendarMealRatingsIsLoading } from '@/dashboard/data/calendar/calendarSelectors';
import { MenuItemCardList } from '@/dashboard/menu/card/MenuItemCardList';
import type { ItemListFilter } from '@/dashboard/menu/filters/useFilterMenuItems';
import { MealServiceRatingsFooter } from '@/dashboard/menu/rating/MealServiceRatingsFooter';
import { ITEM_CATEGORY_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { MenuItem, ProductType } from '@/dashboard/state/records';
import { isEntree } from '@/dashboard/state/rules/menuItems';
import { useV3Selector } from '@/dashboard/state/v3State';
import { NoMealService } from '../NoMealService';
import { ItemAvailabilityPills } from './ItemAvailabilityPills';
import { cardStyles } from './mealServiceCardStyles';
import { ViewFullMenu } from './ViewFullMenu';

interface MealServiceMenuProps {
  activeProductType?: ProductType | null;
  /** All dishes of the product type. */
  allItems: MenuItem[];
  handleViewFullMenuClick: () => void;
  /** The meal's time hasn't come yet. */
  isAhead: boolean;
  itemListFilter: ItemListFilter | null;
  /** The dishes to show. */
  itemlistFilteredItems: MenuItem[];
  setItemListFilter: (filter: ItemListFilter | null) => void;
}

const { ENTREES } = ITEM_CATEGORY_TYPES;

/** The dishes of a meal service that match the filters. */
export function MealServiceMenu({
  activeProductType,
  allItems,
  handleViewFullMenuClick,
  isAhead,
  itemListFilter,
  itemlistFilteredItems,
  setItemListFilter,
}: MealServiceMenuProps) {
  const list = useRef<FlatList<MenuItem>>(null);
  const chooseKind = (kind: ItemListFilter | null) => {
    // Scrolls back first: Android stays blank when a list becomes too short for its scroll position.
    if (Platform.OS === 'android' && kind === ENTREES && itemlistFilteredItems.some(isEntree)) {
      list.current?.scrollToOffset({ animated: false, offset: 0 });
    }
    setItemListFilter(kind);
  };
  return (
    <>
      <View style={cardStyles.menuRow}>
        <ItemAvailabilityPills
          allItems={allItems}
          itemListFilter={itemListFilter}
          itemlistFilteredItems={itemlistFilteredItems}
          setItemListFilter={chooseKind}
        />
        <ViewFullMenu handleViewFullMenuClick={handleViewFullMenuClick} />
      </View>
      {itemlistFilteredItems.length > 0 && activeProductType ? (
        <MenuItemCardList
          activeProductType={activeProductType}
          filteredItems={itemlistFilteredItems}
          // With a new key, the list starts at its first dish when the product type changes.
          key={activeProductType}
          ref={list}
        />
      ) : (
        <NoMealService message="No matches found. Try adjusting your filters." />
      )}
      {isAhead && activeProductType && (
        <Footer filteredItems={itemlistFilteredItems} productType={activeProductType} />
      )}
    </>
  );
}

/** Keeps its place while the ratings load, so that the cards below don't jump. */
function Footer({ filteredItems, productType }: { filteredItems: MenuItem[]; productType: ProductType }) {
  const isRatingsLoading = useV3Selector(selectCalendarMealRatingsIsLoading);
  const isVisible = filteredItems.length > 0;
  return (
    <View style={isVisible && cardStyles.footer}>
      <MealServiceRatingsFooter
        filteredItems={filteredItems}
        isRatingsLoading={isRatingsLoading}
        isVisible={isVisible}
        productType={productType}
      />
    </View>
  );
}
