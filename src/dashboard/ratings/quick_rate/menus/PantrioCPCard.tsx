import { StyleSheet, View } from 'react-native';

import type { ItemFeedback, MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { Text } from '@/ui/Text';
import { colors, shadows, textStyles } from '@/ui/theme/theme';
import { MealExperience } from '../../meal_experience/MealExperience';
import { RequiredMark } from '../../meal_experience/RequiredMark';
import { useMealExperienceState } from '../../meal_experience/useMealExperienceState';
import { DishRow } from '../dishes/DishRow';
import { PartnerHeader } from './PartnerHeader';

/** A menu that the user ordered from: its faces and the ordered dishes. */
export function PantrioCPCard({ menu }: { menu: MealFeedback }) {
  const { handleMealExperienceChange, orderedItems, showMealExperienceWarning } = useMealExperienceState({
    mealFeedback: menu,
  });
  return (
    <View>
      <PartnerHeader menu={menu} />
      <View style={styles.card}>
        <MealExperience
          mealFeedback={menu}
          onMealExperienceChange={handleMealExperienceChange}
          showPopoverWarnings={showMealExperienceWarning}
        />
        {orderedItems.length > 0 && <OrderedItems items={orderedItems} vendorName={menu.vendorName} />}
      </View>
    </View>
  );
}

function OrderedItems({ items, vendorName }: { items: ItemFeedback[]; vendorName: string }) {
  return (
    <>
      <Text style={styles.heading}>
        ORDERED ITEMS ( <Text style={styles.count}>{items.length}</Text> ) <RequiredMark text="*Required" />
      </Text>
      {items.map((item) => (
        <DishRow item={item} key={item.menuItem} vendorName={vendorName} />
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  card: { backgroundColor: colors.background.b0, borderRadius: 10, paddingBottom: 6, ...shadows.rest },
  heading: {
    ...textStyles.captionStrong,
    color: colors.secondary.s600,
    letterSpacing: 0.5,
    paddingBottom: 4,
    paddingHorizontal: 12,
    paddingTop: 10,
  },
  count: { color: colors.secondary.s900 },
});
