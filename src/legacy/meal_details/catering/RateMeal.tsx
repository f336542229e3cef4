import { Fragment } from 'react';
import { StyleSheet } from 'react-native';

import { useClock } from '@/dashboard/common/useClock';
import { Card } from '@/ui/surfaces/LegacyCard';
import { categorize_meal_items, categorizeMealItemsByBaseItemAndWeight } from '../../menuItemKinds';
import type { CateringMealDetail } from '../../state/catering/cateringRecords';
import { SectionHeader } from '../../widgets/headers';
import { RateMealDetailRow } from './RateMealDetailRow';

/** The meal's dishes by kind. */
export function RateMeal({ meal }: { meal: CateringMealDetail }) {
  const isServed = useClock(() => Date.parse(meal.time) <= Date.now());
  const { entrees, sides, other } = categorize_meal_items(meal.items);
  return Object.entries({ Entrees: entrees, Sides: sides, Other: other })
    .filter(([, dishes]) => dishes.length > 0)
    .map(([title, dishes]) => (
      <Fragment key={title}>
        <SectionHeader>{title}</SectionHeader>
        <Card style={styles.card}>
          {categorizeMealItemsByBaseItemAndWeight(dishes).map((item, index) => (
            <RateMealDetailRow index={index} isServed={isServed} item={item} key={item.id} mealId={meal.id} />
          ))}
        </Card>
      </Fragment>
    ));
}

const styles = StyleSheet.create({ card: { overflow: 'hidden' } });
