import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { NoMealService } from '@/dashboard/calendar/NoMealService';
import type { MenuItem } from '@/dashboard/state/records';
import { Accordion } from '@/ui/surfaces/Accordion';
import { MenuItemContainer } from './MenuItemContainer';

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
  return (
    <Accordion
      {...accordion}
      chevronLabel={label}
      expandedIconContainerStyle={styles.chevron}
      hasControlsInHeader
      style={styles.accordion}
      useExpandedFlex={false}
    >
      {items.length === 0 ? (
        <NoMealService message="No matches found. Try adjusting your filters." />
      ) : (
        <MenuItemContainer isLeading={isLeading} items={items} />
      )}
    </Accordion>
  );
}

const styles = StyleSheet.create({
  accordion: {
    marginBottom: 8,
    paddingHorizontal: 10,
    paddingVertical: 2,
  },
  // Beside the header's last lines, so that what stands above them has the whole width.
  chevron: { bottom: 2, padding: 12, position: 'absolute', right: -6 },
});
