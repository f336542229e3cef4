import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';

import { useActiveProductType, useIsAfterDeliveryView } from '@/dashboard/common/usePageContext';
import { CpAndCuisineFilters } from '@/dashboard/menu/filters/CpAndCuisineFilters';
import { MealServiceRatingsFooter } from '@/dashboard/menu/rating/MealServiceRatingsFooter';
import { RATINGS_FOOTER_HEIGHT } from '@/dashboard/menu/rating/RatingsFooterContent';
import { colors } from '@/ui/theme/theme';
import type { MenuEntries } from './menus/AfterDeliveryView';
import { CPTagFilters } from './menus/CPTagFilters';
import { useMealDetailsFilterState } from './useMealDetailsFilterState';

interface FilterBarProps {
  itemRefs: MenuEntries;
  onBarLayout: (event: LayoutChangeEvent) => void;
}

/** Stays at the top of the page while the menus scroll beneath it. */
export function FilterBar({ itemRefs, onBarLayout }: FilterBarProps) {
  const isAfterDelivery = useIsAfterDeliveryView();
  return (
    <View onLayout={onBarLayout} style={styles.bar}>
      {isAfterDelivery ? <CPTagFilters itemRefs={itemRefs} /> : <CpAndCuisineFilters />}
      <RatingsFooter />
    </View>
  );
}

function RatingsFooter() {
  const { filteredItems, isAfterDelivery, isRatingsLoading } = useMealDetailsFilterState();
  const productType = useActiveProductType();
  if (!productType || isAfterDelivery || filteredItems.length === 0) return null;
  return (
    <View style={styles.footer}>
      <MealServiceRatingsFooter
        filteredItems={filteredItems}
        isMealDetails
        isRatingsLoading={isRatingsLoading}
        isVisible
        productType={productType}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { backgroundColor: colors.background.b50, paddingVertical: 8, rowGap: 4 },
  // Keeps its place while the ratings load, so that the dishes below don't jump.
  footer: { height: RATINGS_FOOTER_HEIGHT, paddingHorizontal: 10 },
});
