import { memo, type ReactNode, use, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { useItemsInViewport } from '@/dashboard/calendar/daily/useItemsInViewport';
import { NoMealService } from '@/dashboard/calendar/NoMealService';
import { PageScrollContext } from '@/dashboard/calendar/pageScroll';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { MenuItem } from '@/dashboard/state/records';
import { Accordion } from '@/ui/surfaces/Accordion';
import { MealItemCard } from './card/MealItemCard';

/** About as many as fit under the page's header. They don't wait for their measurement. */
const LEADING_CARDS = 2;

interface MenuItemsAccordionProps {
  headerContent: ReactNode;
  isExpanded: boolean;
  /** The page's first list. */
  isLeading: boolean;
  items: MenuItem[];
  /** What screen readers call the button that opens and closes the list. */
  label: string;
  onExpand: () => void;
}

/** A list of dishes under a header that folds it away. */
export function MenuItemsAccordion({ isLeading, items, label, ...accordion }: MenuItemsAccordionProps) {
  const { reportMove } = use(PageScrollContext);
  // Browsers report no layout for cards that only change places.
  useEffect(() => reportMove(), [items, reportMove]);
  return (
    <Accordion
      {...accordion}
      chevronLabel={label}
      expandedIconContainerStyle={styles.chevron}
      hasControlsInHeader
      style={styles.accordion}
      useExpandedFlex={false}
    >
      {items.length === 0 && <NoMealService message="No matches found. Try adjusting your filters." />}
      {items.map((item, index) => (
        <CardInViewport
          item={item}
          key={`${item.mealId}_${item.id}`}
          startsVisible={isLeading && index < LEADING_CARDS}
        />
      ))}
    </Accordion>
  );
}

const CardInViewport = memo(function CardInViewport({
  item,
  startsVisible,
}: {
  item: MenuItem;
  startsVisible: boolean;
}) {
  const { isVisibleOnScreen, onLayout, ref } = useItemsInViewport({ startsVisible });
  return (
    <View onLayout={onLayout} ref={ref}>
      <MealItemCard
        isPantrio={item.productType === PRODUCT_TYPES.PANTRIO}
        isVisibleOnScreen={isVisibleOnScreen}
        item={item}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  accordion: {
    marginBottom: 8,
    paddingHorizontal: 10,
    paddingVertical: 2,
  },
  // Beside the header's last lines, so that what stands above them has the whole width.
  chevron: { bottom: 2, padding: 12, position: 'absolute', right: -6 },
});
