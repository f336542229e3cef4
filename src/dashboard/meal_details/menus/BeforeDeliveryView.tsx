import { StyleSheet, View } from 'react-native';

import type { MealOfDetails } from '@/dashboard/data/meal_details/mealDetailsFormatters';
import { ShowingFilteredItemsTooltip } from '@/dashboard/menu/filters/ShowingFilteredItemsTooltip';
import { ITEM_CATEGORY_TYPES } from '@/dashboard/state/constants/menuConstants';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { useBeforeDeliveryViewState } from '../useMealDetailsFilterState';
import { MenuItemsAccordion } from './MenuItemsAccordion';
import { useAccordionCloseMap } from './useAccordionCloseMap';

const CATEGORIES = [ITEM_CATEGORY_TYPES.ENTREES, ITEM_CATEGORY_TYPES.SIDES];

/** The dishes of all partners that pass the filters, as entrees and sides. */
export function BeforeDeliveryView({ meals }: { meals: MealOfDetails[] }) {
  const { filteredItemCategory, totalItemCategoryCount } = useBeforeDeliveryViewState({ meals });
  const { isExpanded, toggle } = useAccordionCloseMap<string>();
  return CATEGORIES.filter((category) => totalItemCategoryCount[category] > 0).map((category, index) => (
    <MenuItemsAccordion
      headerContent={
        <AccordionHeader
          availableCount={filteredItemCategory[category].length}
          itemCategory={category}
          totalCount={totalItemCategoryCount[category]}
        />
      }
      isExpanded={isExpanded(category)}
      isLeading={index === 0}
      items={filteredItemCategory[category]}
      key={category}
      label={category}
      onExpand={() => toggle(category)}
    />
  ));
}

interface AccordionHeaderProps {
  availableCount: number;
  itemCategory: string;
  totalCount: number;
}

const AccordionHeader = ({ availableCount, itemCategory, totalCount }: AccordionHeaderProps) => (
  <View style={styles.header}>
    <Text accessibilityRole="header" style={styles.title}>
      {itemCategory}
    </Text>
    <Text style={styles.showing}>
      SHOWING: <Text style={styles.count}>{availableCount}</Text>/{totalCount}
    </Text>
    <ShowingFilteredItemsTooltip />
  </View>
);

const styles = StyleSheet.create({
  header: { alignItems: 'center', columnGap: 4, flexDirection: 'row', minHeight: 48, paddingLeft: 6 },
  title: { ...textStyles.subtitle, marginRight: 8 },
  showing: { ...textStyles.captionLabel, color: colors.secondary.s600 },
  count: { ...textStyles.strong, color: colors.secondary.s900 },
});
