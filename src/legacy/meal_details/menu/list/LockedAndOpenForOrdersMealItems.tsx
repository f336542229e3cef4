import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { categorize_meal_items } from '../../../menuItemKinds';
import type { PantrioItem, PantrioMeal } from '../../../state/pantrio/pantrioRecords';
import { SectionHeader } from '../../../widgets/headers';
import { MealItemRow } from './MealItemRow';

const SECTIONS = [
  { kind: 'entrees', title: 'Entrees' },
  { kind: 'sides', title: 'Sides' },
  { kind: 'other', title: 'Other' },
] as const;

interface MealItemsProps {
  filteredMealItems: PantrioItem[];
  meal: PantrioMeal;
}

/** The menu: by kind while the meal takes orders, otherwise as one list. */
export function LockedAndOpenForOrdersMealItems({ filteredMealItems, meal }: MealItemsProps) {
  if (!meal.isOpenForOrders) return <Rows items={filteredMealItems} meal={meal} />;
  const all = categorize_meal_items(meal.items);
  const shown = categorize_meal_items(filteredMealItems);
  return SECTIONS.map(({ kind, title }) => (
    <MealItemSection items={shown[kind]} key={kind} meal={meal} title={title} totalItems={all[kind].length} />
  ));
}

interface RowsProps {
  items: PantrioItem[];
  meal: PantrioMeal;
}

function MealItemSection({
  items,
  meal,
  title,
  totalItems,
}: RowsProps & { title: string; totalItems: number }) {
  if (totalItems === 0) return null;
  return (
    <>
      <View style={styles.header}>
        <SectionHeader>{title}</SectionHeader>
        {items.length !== totalItems && (
          <Text style={styles.count}>
            showing <Text style={textStyles.bold}>{items.length}</Text> of{' '}
            <Text style={textStyles.bold}>{totalItems}</Text>
          </Text>
        )}
      </View>
      <Rows items={items} meal={meal} />
    </>
  );
}

const Rows = ({ items, meal }: RowsProps) =>
  items.map((item) => <MealItemRow item={item} key={item.id} meal={meal} />);

const styles = StyleSheet.create({
  header: { alignItems: 'baseline', columnGap: 10, flexDirection: 'row' },
  count: { color: colors.medium_slate },
});
