import { EyeIcon } from 'phosphor-react-native/src/icons/Eye';
import { LockSimpleIcon } from 'phosphor-react-native/src/icons/LockSimple';
import { StyleSheet, View } from 'react-native';

import { Image } from '@/ui/pictures/CachedImage';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { addOpacityToColor, textStyles } from '@/ui/theme/theme';
import { MealOptionPill } from '../../../ordering/status/MealOptionPill';
import type { PantrioMeal } from '../../../state/pantrio/pantrioRecords';

export const VENDOR_IMAGE_SIZE = 90;

/** The partner's picture, with the meal's state and its option number. */
export function VendorImage({ meal }: { meal: PantrioMeal }) {
  return (
    <View style={styles.block}>
      <Image source={{ uri: meal.vendor.image ?? '' }} style={styles.picture} width={300} />
      <MealStatusPill meal={meal} />
      <MealOptionPill containerStyle={styles.option} mealType={meal.mealType} number={meal.optionNumber} />
    </View>
  );
}

function MealStatusPill({
  meal: { isOpenForLastMinOrders, isOpenForOrders, isSample },
}: {
  meal: PantrioMeal;
}) {
  if (isOpenForLastMinOrders) {
    return (
      <View style={[styles.pill, styles.lastMinute]}>
        <Text style={styles.lastMinuteText}>Last min</Text>
      </View>
    );
  }
  if (isOpenForOrders) return null;
  const Icon = isSample ? EyeIcon : LockSimpleIcon;
  return (
    <View
      accessibilityLabel={isSample ? 'Sample meal' : 'Closed for orders'}
      accessibilityRole="image"
      accessible
      style={[styles.pill, styles.circle, isSample && styles.sample]}
    >
      <Icon color={colors.dark_charcoal} size={12} weight="fill" />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { borderRadius: 8, overflow: 'hidden' },
  picture: { height: VENDOR_IMAGE_SIZE, width: VENDOR_IMAGE_SIZE },
  pill: {
    alignItems: 'center',
    borderRadius: 10,
    justifyContent: 'center',
    left: '5%',
    position: 'absolute',
    top: 4,
  },
  circle: { backgroundColor: colors.bgUnshaded, height: 20, width: 20 },
  sample: { backgroundColor: colors.electric_lav },
  lastMinute: { backgroundColor: '#FF0000', height: 16, width: '90%' },
  lastMinuteText: { ...textStyles.bold, color: colors.bgUnshaded, fontSize: 11, lineHeight: 14 },
  option: {
    backgroundColor: addOpacityToColor(colors.dark_charcoal, 0.72),
    bottom: 0,
    left: 0,
    padding: 3,
    position: 'absolute',
    right: 0,
  },
});
