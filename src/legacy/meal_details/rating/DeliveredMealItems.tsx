/*
 * Splits the dishes of the open meal into ordered and not ordered ones and draws a row for each,
 * with the team's feedback below once this meal has ratings. The meal and the order come from the
 * same part of the store. `areThereMealItemRatingsForMeal` also goes to each row, where it takes
 * part in choosing the rating to show.
 */
import { StyleSheet, View } from 'react-native';

import { selectOrderModal } from '../../state/pantrio/pantrioSelectors';
import { useLegacySelector } from '../../state/store';
import { SectionHeader } from '../../widgets/headers';
import { CARD_GAP } from '../../widgets/spacing';
import { DeliveredMealItem } from './DeliveredMealItem';
import { TeamFeedback } from './TeamFeedback';

interface DeliveredMealItemsProps {
  areThereMealItemRatingsForMeal: boolean;
}

/** The dishes of the open Pantrio meal, with their ratings. The page around it must contain the comment sheet. */
export function DeliveredMealItems({ areThereMealItemRatingsForMeal }: DeliveredMealItemsProps) {
  const meal = useLegacySelector((state) => selectOrderModal(state).meal);
  const order = useLegacySelector((state) => selectOrderModal(state).inProgressOrder);
  if (!meal) return null;

  // A line with the quantity 0 doesn't make its dish an ordered one. With 1 of dish 1 and 0 of
  // dish 2, the set holds only 1.
  const orderedIds = new Set(order.filter(({ quantity }) => quantity > 0).map(({ itemId }) => itemId));
  const section = (title: string, isOrdered: boolean) => {
    // Keeps the meal's order of dishes within a section. An empty section loses its title too.
    const items = meal.items.filter(({ id }) => orderedIds.has(id) === isOrdered);
    return (
      items.length > 0 && (
        <>
          <SectionHeader>{title}</SectionHeader>
          {items.map((item) => (
            <DeliveredMealItem
              areThereMealItemRatingsForMeal={areThereMealItemRatingsForMeal}
              isOrdered={isOrdered}
              item={item}
              key={item.id}
              mealId={meal.id}
            />
          ))}
        </>
      )
    );
  };
  return (
    <View style={styles.block}>
      {section('Items Ordered', true)}
      {section('Items Not Ordered', false)}
      {areThereMealItemRatingsForMeal && <TeamFeedback entries={meal.teamFeedback} />}
    </View>
  );
}

const styles = StyleSheet.create({ block: { rowGap: CARD_GAP } });
