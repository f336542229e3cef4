import { ScrollView, StyleSheet, View } from 'react-native';

import { byNameCaseInsensitive, sortPure } from '@/core/values/comparators';
import { OvButton } from '@/ui/buttons/OvButton';
import { OvModal } from '@/ui/overlays/OvModal';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { categorize_meal_items } from '../../../menuItemKinds';
import type { HybridCateringMeal } from '../../../state/pantrio/order/orderModalSlice';
import { formatTimeWithTimezone } from '../../../widgets/dateFormatters';

interface CateringHybridMealWarningModalProps {
  buttonHandler: () => void;
  /** Null if there is nothing to warn about. */
  cateringMeal: HybridCateringMeal | null;
  mealType: string;
}

/** Warns that somebody who orders from this menu gives up the buffet of the same meal service. */
export function CateringHybridMealWarningModal({
  buttonHandler,
  cateringMeal,
  mealType,
}: CateringHybridMealWarningModalProps) {
  return (
    <OvModal
      alignItems="stretch"
      animationType="fade"
      closeOnOutsideClick={buttonHandler}
      isVisible={!!cateringMeal && !!mealType}
      onBackdropPress={buttonHandler}
      onClose={buttonHandler}
      title="Hot Meal Buffet Option"
      titleFontSize={20}
    >
      {cateringMeal && <Buffet meal={cateringMeal} mealType={mealType} />}
      <OvButton height={44} label="Ok" onClick={buttonHandler} style={styles.button} variant="primary" />
    </OvModal>
  );
}

function Buffet({ meal, mealType }: { meal: HybridCateringMeal; mealType: string }) {
  const { entrees, other, sides } = categorize_meal_items(meal.items);
  const day = formatTimeWithTimezone(meal.time, meal.timezone.timeZone, 'MM/DD/YY');
  return (
    <ScrollView contentContainerStyle={styles.content} tabIndex={0}>
      <Text style={styles.text}>
        For your {mealType} on <Text style={textStyles.bold}>{day}</Text>, you have the option of having the
        hot meal buffet listed below instead of a Pantrio Meal.
      </Text>
      <Text style={styles.text}>
        Proceeding with a Pantrio meal will remove you from the buffet option availability. If no Pantrio meal
        is placed then a portion of the buffet will be ordered for you automatically.
      </Text>
      <View style={styles.buffet}>
        <Text numberOfLines={4} style={textStyles.paragraph}>
          <Text style={styles.name}>{meal.name}</Text> from{' '}
          <Text style={styles.name}>{meal.vendor.name}</Text>
        </Text>
        <View style={styles.columns}>
          <MenuSection items={entrees} title="Entrees" />
          <MenuSection items={[...sides, ...other]} title="Sides / Other" />
        </View>
      </View>
    </ScrollView>
  );
}

function MenuSection({ items, title }: { items: HybridCateringMeal['items']; title: string }) {
  if (items.length === 0) return null;
  return (
    <View style={styles.column}>
      <Text accessibilityRole="header" style={textStyles.strong}>
        {title}
      </Text>
      {sortPure(items, byNameCaseInsensitive).map(({ id, name }) => (
        <View key={id} style={styles.item}>
          <Text aria-hidden>•</Text>
          <Text numberOfLines={2} style={styles.itemName}>
            {name}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { rowGap: 12 },
  text: { lineHeight: 20 },
  buffet: { backgroundColor: colors.tannish, borderRadius: 12, padding: 12, rowGap: 10 },
  name: { ...textStyles.paragraph, ...textStyles.bold },
  // On a narrow phone, the columns are below each other, so that the names aren't cut off.
  columns: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  column: { flexBasis: 120, flexGrow: 1, rowGap: 6 },
  item: { columnGap: 4, flexDirection: 'row' },
  itemName: { flex: 1 },
  button: { backgroundColor: colors.brand_base, marginTop: 16 },
});
