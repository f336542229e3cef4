import { ArrowRight } from 'phosphor-react-native/src/icons/ArrowRight';
import { useMemo, useRef } from 'react';
import { type FlatList, StyleSheet, View } from 'react-native';

import { triggerVibration } from '../../ui/haptics';
import { OvButton } from '../../ui/OvButton';
import { isNormalScreen } from '../../ui/sizing';
import { Text } from '../../ui/Text';
import { colors, fontFamilies, fontSizes } from '../../ui/theme';
import { useTrackAnalytics } from '../common/useTrackAnalytics';
import { MenuItemCardList } from '../menu/MenuItemCardList';
import { useFilterMenuItems, useItemListFilters } from '../menu/useFilterMenuItems';
import { V3_TRACKING_EVENTS } from '../state/analyticsEvents';
import type { MenuItem, ProductType } from '../state/records';
import { ItemAvailabilityPills } from './ItemAvailabilityPills';
import { cardStyles } from './mealServiceCardStyles';
import { NoMealService } from './NoMealService';

interface MealServiceMenuProps {
  activeProductType?: ProductType | null;
  handleViewFullMenuClick: () => void;
  /** All dishes of the product type, sorted. */
  items: MenuItem[];
}

/** The dishes of a meal service, as far as the filters leave them. */
export function MealServiceMenu({ activeProductType, handleViewFullMenuClick, items }: MealServiceMenuProps) {
  const list = useRef<FlatList<MenuItem>>(null);
  const filterMenuItems = useFilterMenuItems();
  const filteredItems = useMemo(() => filterMenuItems({ items }), [filterMenuItems, items]);
  const { itemListFilter, itemlistFilteredItems, setItemListFilter } = useItemListFilters({
    items: filteredItems,
  });
  return (
    <>
      <View style={cardStyles.menuRow}>
        <ItemAvailabilityPills
          allItems={items}
          itemListFilter={itemListFilter}
          itemlistFilteredItems={itemlistFilteredItems}
          setItemListFilter={setItemListFilter}
        />
        <ViewFullMenu handleViewFullMenuClick={handleViewFullMenuClick} />
      </View>
      {itemlistFilteredItems.length > 0 && activeProductType ? (
        <MenuItemCardList
          activeProductType={activeProductType}
          filteredItems={itemlistFilteredItems}
          ref={list}
        />
      ) : (
        <NoMealService message="No matches found. Try adjusting your filters." width={240} />
      )}
    </>
  );
}

function ViewFullMenu({ handleViewFullMenuClick }: Pick<MealServiceMenuProps, 'handleViewFullMenuClick'>) {
  const track = useTrackAnalytics();
  const open = () => {
    triggerVibration();
    void track(V3_TRACKING_EVENTS.calendar.clicksViewFullMenu);
    handleViewFullMenuClick();
  };
  return (
    <OvButton
      accessibilityLabel="View Full Menu"
      childrenContainerStyle={styles.viewFullMenu}
      hitSlop={{ bottom: 12, left: 8, right: 10, top: 12 }}
      onClick={open}
      style={styles.viewFullMenuButton}
    >
      <Text style={styles.viewFullMenuLabel}>View Full Menu</Text>
      {isNormalScreen && <ArrowRight color={colors.primary.p700} size={12} weight="bold" />}
    </OvButton>
  );
}

const styles = StyleSheet.create({
  // Stays at the end of the row, also of a second one, when there are hundreds of dishes to count.
  viewFullMenuButton: { marginLeft: 'auto' },
  viewFullMenu: { alignItems: 'center', columnGap: 3, flexDirection: 'row' },
  viewFullMenuLabel: {
    color: colors.primary.p700,
    fontFamily: fontFamilies.MetricMedium,
    fontSize: isNormalScreen ? fontSizes.small : fontSizes.xsmall,
  },
});
